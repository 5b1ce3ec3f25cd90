using static Korvanta.Tevlin.Localization;

namespace Korvanta.Social;

public sealed partial class ClubShopItemContainer
{
    public void SetQuantity(int count) => _TextQuantity.Text = GetStringFormat("Club Owns: {0}", count);
}
