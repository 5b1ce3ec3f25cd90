namespace Korvanta.Core;

public static partial class Utils
{
}
