namespace Korvanta.Kem.RuntimeDataProtection.Internal;

/// <summary>The logger of the masked values.</summary>
public sealed class Logger : LoggerSingleton<Logger>
{
    public Logger() => SetLoggerName("Package.RuntimeDataProtection");
}
