namespace Korvanta.Services;

/// <summary>Messages that reach the player while the game is away: tells everybody concerned by which token.</summary>
public sealed class PushNotifications : Component
{
    static PushNotifications? _instance;

    public static PushNotifications Instance
    {
        get
        {
            if (_instance != null) return _instance;
            if (Scenes.Find<PushNotifications>() is { } found) return _instance = found;
            var node = new Node(nameof(PushNotifications));
            node.Keep();
            return _instance = node.Add<PushNotifications>();
        }
    }

    /// <summary>As soon as the device has a token.</summary>
    public static Job Register() => Instance.Run(Instance.RegisterForPushNotifications());

    /// <summary>There is no icon with a number here.</summary>
    public static void SetBadge(int count) { }

    Steps RegisterForPushNotifications()
    {
        var token = "";
        while (token == "")
        {
            if (!PLC_Wrapper.Exists)
            {
                ADebug.LogError("PLC not initialized! This should never happen!");
                yield break;
            }
            token = PLC_Wrapper.Instance.FcmToken;
            yield return Wait.Step;
        }
        App.KemAppTracking?.SetPushToken(token);
        Persistence.PushNotifications.UpdateDeviceToken(token, isKnown =>
        {
            if (isKnown) GameActions.UserActions.SetTopics();
            else Log.Warning("Could not update push notification device token!");
        });
    }
}
