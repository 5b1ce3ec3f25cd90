using System.Reflection;
using Engine;
using Xunit.Sdk;

[assembly: OnMainThread]

/// <summary>The thread of a test is the game's main thread while it runs: what it awaits goes on in a later frame.
/// Afterwards it is the test runner's again, which would otherwise wait for that frame for ever.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
sealed class OnMainThreadAttribute : BeforeAfterTestAttribute
{
    IDisposable? adopted;

    public override void Before(MethodInfo test) => adopted = MainThread.Adopt();
    public override void After(MethodInfo test) => adopted?.Dispose();
}
