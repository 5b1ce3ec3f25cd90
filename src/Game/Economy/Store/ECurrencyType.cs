namespace Korvanta.Economy.Store;

/// <summary>The ids of the currencies.</summary>
public static partial class ECurrencyType
{
    public static readonly SecureString HARD = "HARD";

    public static SecureString getCurrencyIdForWrestlerId(string? wrestlerId) => "WRESTLER_ID_" + wrestlerId;
}
