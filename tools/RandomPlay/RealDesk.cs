using System.Diagnostics;
using Engine;

namespace Korvanta.RandomPlay;

/// <summary>The real window, pushed around from outside by xdotool. Minimising needs a window manager.</summary>
sealed class RealDesk : IDesk
{
    readonly string title = $"Korvanta at random {Environment.ProcessId}";

    public void Run(Action ready)
    {
        Window.Title = title;
        Window.Open(nameof(Desktop.Boot), ready);
    }

    public void End() => Window.Close();
    public void Resize(int width, int height) => Tell("windowsize", $"{width}", $"{height}");
    public void Minimise(float seconds) => Tell("windowminimize", "%1", "sleep", $"{seconds}", "windowmap", "%1");

    void Tell(params string[] deeds) => Process.Start("xdotool", ["search", "--name", $"^{title}$", .. deeds])?.Dispose();
}
