namespace Korvanta.Core;

/// <summary>For whatever has no package of its own.</summary>
public sealed class AppLogger : LoggerSingleton<AppLogger>
{
    public AppLogger() => SetLoggerName("App");
}
