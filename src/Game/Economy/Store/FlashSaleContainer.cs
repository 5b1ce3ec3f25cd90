namespace Korvanta.Economy.Store;

/// <summary>A sale that is over before the day is.</summary>
public sealed partial class FlashSaleContainer : Component
{
    public Image? _ImageIcon;
    public Label? _TextName, _TextTimer;
}
