namespace Korvanta.Kem.Diagnostics;

/// <summary>Names of the build switches that keep log calls in a build. The shipped game defines none, and its calls vanish
/// with all that their arguments would do.</summary>
public static class DiagnosticsDefine
{
    public const string LoggingEnabled = "LOGGING_ENABLED";
    public const string LoggingLevelDebug = "LOGGING_LEVEL_DEBUG";
    public const string LoggingLevelInfo = "LOGGING_LEVEL_INFO";
    public const string LoggingLevelWarn = "LOGGING_LEVEL_WARN";
    public const string LoggingLevelError = "LOGGING_LEVEL_ERROR";
    public const string LoggingLevelCritical = "LOGGING_LEVEL_CRITICAL";
    public const string AssertionEnabled = "ASSERTION_ENABLED";
}
