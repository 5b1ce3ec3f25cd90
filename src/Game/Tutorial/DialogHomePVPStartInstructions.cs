namespace Korvanta.Tutorial;

/// <summary>Offers the first battle, and leads to the choice of its roster.</summary>
public sealed class DialogHomePVPStartInstructions : UIDialog_New
{
    bool isTowerMode;

    public void Setup() { }

    public void SetupForTowerMode() => isTowerMode = true;

    public void OnClickClose()
    {
        var ways = new ActivityWays(m_ScreenManager);
        CloseSelf();
        if (!isTowerMode) ways.StartBattle();
        else if (ActivityWays.GetTowerPrice() is { } price && ActivityWays.CanPay(price)) ways.StartTower(price);
    }
}
