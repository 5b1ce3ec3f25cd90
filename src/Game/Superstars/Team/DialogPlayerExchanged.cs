using static Korvanta.Tevlin.Localization;

namespace Korvanta.Superstars.Team;

/// <summary>What an exchange gives.</summary>
public sealed class DialogPlayerExchanged : UIDialog_New
{
    public Label? _ShardAmount;

    Action? whenDone;

    public void Set(int amount, Action<RosterPlayer>? callbackWhenDone, RosterPlayer removePlayer) =>
        Set(amount, () => callbackWhenDone?.Invoke(removePlayer));

    public void Set(int amount, Action? callbackWhenAllDone)
    {
        whenDone = callbackWhenAllDone;
        _ShardAmount.SafeSetText(GetStringFormat("+ {0}", amount));
    }

    public void OnComplete()
    {
        CloseSelf();
        whenDone?.Invoke();
    }
}
