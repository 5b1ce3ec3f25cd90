using System.Diagnostics;

namespace Korvanta.Diagnostics;

/// <summary>What this app does about a failed check: it stops whoever made it.</summary>
public static class DiagnosticsHandlers
{
    public static bool FilterAssertion(string message, IEnumerable<StackFrame> stack) => true;
    public static void FailAssertion() => Kem.Diagnostics.Internal.NativeAPI.Kem_Diagnostics_Abort();

    /// <summary>The place of a check.</summary>
    public readonly record struct AssertionIdentifier(string fileName, int lineNumber)
    {
        public AssertionIdentifier(IEnumerable<StackFrame> stack)
            : this(stack.FirstOrDefault()?.GetFileName() ?? "", stack.FirstOrDefault()?.GetFileLineNumber() ?? 0) { }
    }

    public static string GetMessageText(string message, IEnumerable<StackFrame> stack) =>
        (message == "" ? "" : message + "\n\n") + string.Concat(stack.Select(frame => "-" + Assertion.Describe(frame)));
}
