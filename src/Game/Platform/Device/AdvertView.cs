using System.Security.Cryptography;
using System.Text;
using Korvanta.Kem.Plugins.Tressle.Json;
using static Korvanta.Tevlin.Localization;

namespace Korvanta.Platform.Device;

/// <summary>One advert over the whole window. Who watches a rewarded one to its end has earned something; who leaves before hasn't.</summary>
public sealed class AdvertView : DeviceView
{
    public Field _Ground = null!;
    public Portrait _Face = null!;
    public Label _Product = null!, _Line = null!, _Left = null!, _Result = null!;
    public Button _Close = null!, _Done = null!;

    int seconds;
    string? item;
    Action<string> reward = null!;
    Action finished = null!;

    /// <param name="item">What it pays; null for one that pays nothing.</param>
    public void Set(Advert advert, int seconds, string? item, Action<string> reward, Action finished)
    {
        (_Ground.Brand, _Face.Photo, _Product.Text, _Line.Text) = (advert.Brand, advert.Photo, GetString(advert.Product), GetString(advert.Line));
        (this.seconds, this.item, this.reward, this.finished) = (seconds, item, reward, finished);
        _Close.Node.Active = item != null;
        Run(Play());
    }

    public void OnClose()
    {
        finished();
        Close();
    }

    Steps Play()
    {
        for (var left = seconds; left > 0; left--)
        {
            _Left.Text = left.ToString();
            yield return Wait.Seconds(1, Clock.Real);
        }
        _Left.Node.Active = false;
        _Close.Node.Active = false;
        if (item != null)
        {
            var payment = new Payment();
            if (item == Payment.Gold) yield return Run(payment.Collect());
            _Result.Text = payment.Refusal ?? GetString("Earned. Thank you for your eyes.");
            if (payment.Refusal == null) reward(payment.Id);
        }
        _Done.Node.Active = true;
    }
}

/// <summary>Gold for one watched video. The server pays it, once for each id.</summary>
public sealed class Payment
{
    public const string Gold = "Gold";
    const int Attempts = 3;

    public string Id { get; } = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));

    /// <summary>Why there is none, in the player's words.</summary>
    public string? Refusal { get; private set; }

    public Steps Collect()
    {
        for (var attempt = 1; ; attempt++)
        {
            var call = Http.Post(Config.ConfigurationFolder + "local/videos", Encoding.UTF8.GetBytes(JsonUtil.ToJson(new Dictionary<string, string> { ["rewardId"] = Id })))
                .With("Content-Type", "application/json").With("Authorization", "Bearer " + GameServer.UserSession.GetSessionId());
            yield return call;
            if (call.Error != null && attempt < Attempts) continue;
            Refusal = !call.IsGood ? GetString("The till is closed. No gold this time.")
                : AJson.ParseString(call.Text)["paid"].AsBoolean() ? null : GetString("The till pays now and then. Not now.");
            yield break;
        }
    }
}
