using System.Diagnostics;

namespace Korvanta.RandomPlay;

/// <summary>The same player on many days, each in a game of its own: only what was saved goes on.</summary>
static class Days
{
    public static int Live(List<string> words, int days)
    {
        var data = words.Contains("--data") ? null : Directory.CreateTempSubdirectory("korvanta-days-");
        var faults = 0;
        for (var day = 0; day < days; day++)
        {
            List<string> all = ["--regular", .. words, "--seed", $"{day + 1}", "--later", $"{24 * day}"];
            if (data != null) all.AddRange(["--data", data.FullName]);
            using var game = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, all) { RedirectStandardOutput = true })!;
            var lines = game.StandardOutput.ReadToEnd().Split('\n');
            game.WaitForExit();
            Console.WriteLine($"Day {day + 1}: {Array.Find(lines, line => line.StartsWith("Came to"))?[8..] ?? "nothing is known"}");
            if (game.ExitCode == 0) continue;
            faults++;
            foreach (var line in lines.TakeWhile(line => !line.Contains(" places: "))) Console.WriteLine(line);
        }
        data?.Delete(recursive: true);
        Console.WriteLine(faults == 0 ? "No day brought a fault" : $"{faults} days brought faults");
        return faults == 0 ? 0 : 1;
    }
}
