namespace Korvanta.Superstars;

public sealed partial class PlayerPhoto
{
    public static Steps LoadPlayerImage(PlayerData player, Image target, Action<ImageLoadInfo, Image>? callback) =>
        Load(player.PortraitImageName(), info => callback?.Invoke(info, target));
}
