namespace Korvanta.Core;

// What stands in the way, and what hangs on which bones.
public static partial class Utils
{
}
