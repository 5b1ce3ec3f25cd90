using static Korvanta.Tevlin.Localization;

namespace Korvanta.Social;

/// <summary>A card for something that the club owns as a whole. It tells how many.</summary>
public sealed class ClubShopItemContainer : Component
{
    public Label _TextQuantity = null!;

    public void SetQuantity(int count) => _TextQuantity.Text = GetStringFormat("Club Owns: {0}", count);
}
