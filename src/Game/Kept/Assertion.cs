namespace Korvanta.Core;

public static partial class Assertion
{
    /// <summary>For apps that would rather end than go on.</summary>
    public static void DefaultFailedAssertionHandler() => Environment.Exit(1);
}
