namespace Korvanta.Server.Chat;

/// <summary>What players write, as others get to see it: without control letters, and no higher than a few lines.</summary>
static class Writing
{
    const int MostLines = 4;

    public static string Tidy(string text)
    {
        var lines = 1;
        return string.Concat(text.ReplaceLineEndings("\n").Select(letter =>
            !char.IsControl(letter) || letter == '\n' && ++lines <= MostLines ? letter : ' '));
    }
}
