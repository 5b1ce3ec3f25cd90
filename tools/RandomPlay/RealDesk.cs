using System.Diagnostics;
using Engine;

namespace Korvanta.RandomPlay;

/// <summary>The real window, pushed around from outside by xdotool. Minimising needs a window manager.</summary>
sealed class RealDesk : IDesk
{
    readonly string title = $"Korvanta at random {Environment.ProcessId}";
    readonly Stopwatch clock = Stopwatch.StartNew();
    double backAt;

    public void Run(Action ready)
    {
        Window.Title = title;
        using var timer = new Timer(_ => BringBack(), null, 1000, 1000);
        Window.Open(nameof(Desktop.Boot), ready);
    }

    public void End() => Window.Close();
    public void Resize(int width, int height) => Tell("windowsize", $"{width}", $"{height}");

    public void Minimise(float seconds)
    {
        Volatile.Write(ref backAt, clock.Elapsed.TotalSeconds + seconds);
        Tell("windowminimize");
    }

    // From a timer: a minimised game runs no frames.
    void BringBack()
    {
        if (Loop.IsPaused && clock.Elapsed.TotalSeconds > Volatile.Read(ref backAt)) Tell("windowactivate");
    }

    void Tell(params string[] deeds) => Process.Start("xdotool", ["search", "--name", $"^{title}$", .. deeds])?.Dispose();
}
