namespace Korvanta.Modes.Story;

/// <summary>The ids of the championship titles, in the order that the title displays group them.</summary>
public static partial class EChampionship
{
    public static readonly SecureString None = "None";
    public static readonly SecureString Crown = "Crown";
    public static readonly SecureString Meridian = "Meridian";
    public static readonly SecureString CinderTagTeam = "CinderTagTeam";
    public static readonly SecureString Starling = "Starling";
    public static readonly SecureString ZRW = "ZRW";
    public static readonly SecureString Frontier = "Frontier";
    public static readonly SecureString TempestTagTeam = "TempestTagTeam";
    public static readonly SecureString Garnet = "Garnet";
    public static readonly SecureString Colossus = "Colossus";
    public static readonly SecureString Anvil = "Anvil";
    public static readonly SecureString GrandTagTeam = "GrandTagTeam";
    public static readonly SecureString Aurora = "Aurora";
    public static readonly SecureString BeaconTagTeam = "BeaconTagTeam";
    public static readonly SecureString Zenith = "Zenith";
    public static readonly SecureString QXL = "QXL";
    public static readonly SecureString Pioneer = "Pioneer";
    public static readonly SecureString RiptideTagTeam = "RiptideTagTeam";
    public static readonly SecureString Onyx = "Onyx";
    public static readonly SecureString Falcon = "Falcon";
    public static readonly SecureString DoesntMatter = "DoesntMatter";

    public static readonly List<SecureString> ALL =
    [
        None, Crown, Meridian, CinderTagTeam, Starling, ZRW, Frontier, TempestTagTeam, Garnet, Colossus, Anvil,
        GrandTagTeam, Aurora, BeaconTagTeam, Zenith, QXL, Pioneer, RiptideTagTeam, Onyx, Falcon, DoesntMatter,
    ];
}
