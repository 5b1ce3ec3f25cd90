namespace Korvanta.Plek.KemCentralServices;

public delegate void TagCallback(string? newTag, string? tagMetadata);
public delegate void PayloadCallback(PayloadResult payloadResult);
public delegate void CustomActionHandler(CustomAction act);

/// <summary>Consent, milestones and wishes of the services behind the game.</summary>
public interface IKemCentralServices : IDisposable
{
    ICIDS CIDS { get; }
    IProfileService ProfileService { get; }
    ITags Tags { get; }
    IConsent Consent { get; }

    void SetUserID(string userID);
    int GetDeviceTier();
    string? GetIdentityPin();
    void TriggerEvent(string evt);

    /// <summary>One handler for each action.</summary>
    void RegisterCustomActionHandler(string action, CustomActionHandler h);
}

public interface ICIDS
{
    void AddIdentity(string idKey, string idValue);
}

public interface IProfileService
{
    void SetValue(string name, object val, string? op);
    void UpdateValue(UpdateValueInput val);
}

public interface ITags
{
    void GetTag(string tagName, string? currentTag, TagCallback tagCallback, PayloadCallback payloadCallback);
}

/// <summary>What the player allows. Each showing is answered by an update, later, even when nothing is asked.</summary>
public interface IConsent
{
    event Action<ShowConsentResult>? ShowConsentReceived;
    event Action<ConsentUpdateResult>? ConsentUpdateReceived;

    void Show(string placement);
    void Show(string placement, Dictionary<string, string>? overrideText);
}

public sealed record ShowConsentResult(string? Status, Exception? Error, string? Placement);
public sealed record ConsentStatus(bool NoticeAccepted, bool AgeGateAccepted, bool BehavioralAdsAccepted, bool PersonalizationAccepted);
public sealed record ConsentUpdateResult(string? Placement, string? Error, bool DoesGDPRApply, ConsentStatus ConsentStatus);
public sealed record PayloadResult(string? TagName, string? PayloadName, string? PayloadMetadata, string? PayloadPath);

/// <summary>Something that the services ask the game to do.</summary>
public readonly record struct CustomAction(string? Action, Dictionary<string, string?>? Data);
