namespace Korvanta.Core.Loading;

public sealed partial class ForcedUpdate
{
    public static bool IsConfirmedOnline() => instance?.isConfirmedOnline == true;
}
