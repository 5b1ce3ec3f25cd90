namespace Korvanta.Social;

/// <summary>A card for something that the club owns as a whole. It tells how many.</summary>
public sealed partial class ClubShopItemContainer : Component
{
    public Label _TextQuantity = null!;
}
