using System.Diagnostics;
using System.Text;
using Korvanta.Kem.Diagnostics;

namespace Korvanta.Core;

/// <summary>Checks that only builds with their switch have. One that fails is logged with the way there, then handed to the app.</summary>
public static class Assertion
{
    public const string DefineEnabled = DiagnosticsDefine.AssertionEnabled;

    /// <summary>Whether a failed check counts.</summary>
    public delegate bool AssertionFilter(string message, IEnumerable<StackFrame> frames);

    public static AssertionFilter assertionFilter { get => field ??= Diagnostics.DiagnosticsHandlers.FilterAssertion; set; } = null!;
    public static Action failHandler { get => field ??= Diagnostics.DiagnosticsHandlers.FailAssertion; set; } = null!;

    [Conditional(DefineEnabled)]
    public static void Check(bool condition)
    {
        if (!condition) TriggerAssertion(null, "");
    }

    [Conditional(DefineEnabled)]
    public static void Check(bool condition, string format, params object?[] args)
    {
        if (!condition) TriggerAssertion(null, format, args);
    }

    [Conditional(DefineEnabled)]
    public static void Check(bool condition, EngineObject? context)
    {
        if (!condition) TriggerAssertion(context, "");
    }

    [Conditional(DefineEnabled)]
    public static void Check(bool condition, EngineObject? context, string format, params object?[] args)
    {
        if (!condition) TriggerAssertion(context, format, args);
    }

    [Conditional(DefineEnabled)]
    public static void Fail() => TriggerAssertion(null, "");

    [Conditional(DefineEnabled)]
    public static void Fail(string format, params object?[] args) => TriggerAssertion(null, format, args);

    [Conditional(DefineEnabled)]
    public static void Fail(EngineObject? context) => TriggerAssertion(context, "");

    [Conditional(DefineEnabled)]
    public static void Fail(EngineObject? context, string format, params object?[] args) => TriggerAssertion(context, format, args);

    public static bool IsAssertionValid(string message, IEnumerable<StackFrame> frames) => assertionFilter(message, frames);
    public static void FailAssertion() => failHandler();

    public static string PrintStackTrace(IEnumerable<StackFrame> frames)
    {
        var text = new StringBuilder();
        foreach (var frame in frames) text.Append(Describe(frame));
        return text.ToString();
    }

    internal static string Describe(StackFrame frame) =>
        $"{frame.GetMethod()?.DeclaringType}.{frame.GetMethod()?.Name} (at {frame.GetFileName()}:{frame.GetFileLineNumber()})\n";

    internal static void TriggerAssertion(EngineObject? context, string format, params object?[] args)
    {
        const int ourOwn = 2;
        var frames = new StackTrace(ourOwn, fNeedFileInfo: true).GetFrames();
        var message = "";
        try { message = Logging.SimpleFormatter.FormatMessage(format, args); }
        catch (FormatException) { } // the way there is worth logging all the same
        Logger.SetLevel(Logging.ERROR);
        Logger.Instance.Log(context, Logging.ERROR, "{0}", $"{message}\n\n{PrintStackTrace(frames)}");
        if (IsAssertionValid(message, frames)) FailAssertion();
    }

    public sealed class Exception : System.Exception
    {
        public Exception() { }
        public Exception(string message) : base(message) { }
        public Exception(string message, System.Exception inner) : base(message, inner) { }
    }

    public sealed class Logger : LoggerSingleton<Logger>
    {
        public Logger() => SetLoggerName("Assertion");
    }

    /// <summary>For apps that would rather end than go on.</summary>
    public static void DefaultFailedAssertionHandler() => Environment.Exit(1);
}
