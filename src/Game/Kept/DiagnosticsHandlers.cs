using System.Diagnostics;

namespace Korvanta.Diagnostics;

public static partial class DiagnosticsHandlers
{
    public static string GetMessageText(string message, IEnumerable<StackFrame> stack) =>
        (message == "" ? "" : message + "\n\n") + string.Concat(stack.Select(frame => "-" + Assertion.Describe(frame)));
}
