namespace Korvanta.Core;

public sealed partial class AppManager
{
    /// <summary>Until the menus have opened for the first time since the start or a change of account.</summary>
    public bool bInitialLaunch { get; set; } = true;

    /// <summary>What the server is told of the state of this installation.</summary>
    public string? Checksum { get; private set; } = "";

    /// <summary>Reports a balance of gold that nobody could have, judged by what he has paid.</summary>
    public void CheatDetection()
    {
        var limits = Configuration.MiscAppConfig;
        int gold = UserData.GetSecureCurrency(ECurrencyType.HARD);
        var paid = UserData.IAPAmountSpentInCents;
        if (!UserData.FlaggedAsCheater && (gold > limits.GeneralHCMax || paid <= limits.MaxIAPInCentsLowAmount && gold > limits.LowAmountHCMax))
            Persistence.User.MarkAsCheater(UserData, $"Spent {paid} cents and has {gold} gold", null);
    }

    /// <summary>A protected value was changed in memory: reports the player once, then starts again with what the server knows.</summary>
    public void MarkAsCheaterAndReboot(string message)
    {
        if (UserData is not { FlaggedAsCheater: false }) return;
        UserData.FlaggedAsCheater = true;
        Persistence.User.MarkAsCheater(UserData, message, _ => Reboot());
    }

    public void CheaterRestart(bool success)
    {
        if (success) NetworkPopupsManager.ShowNetworkRestart("");
    }
}
