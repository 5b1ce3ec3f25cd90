using Engine;
using Korvanta.Core;
using Korvanta.Data;
using Korvanta.GameActions;
using Korvanta.GameServer;
using Korvanta.Ui;
using Persistence = Korvanta.Persistence;

namespace Server.Tests;

/// <summary>The real game client against the real server.</summary>
[Collection("The game")]
public sealed class LineTests : IClassFixture<RunningServer>, IDisposable
{
    static readonly int rounds = Environment.GetEnvironmentVariable("CHECK_LONG") == "1" ? 3000 : 25;

    /// <summary>The server lets nobody say more in a short time, and the bad line takes longer.</summary>
    const int MostTalk = 25;

    readonly RunningServer server;
    readonly AppManager app;
    readonly TimeSpan patience = GameServerManager.TimeLimit;

    public LineTests(RunningServer server)
    {
        this.server = server;
        Loop.Restart();
        Folders.Data = server.Data;
        Preferences.DeleteAll();
        app = new Node("App").Add<AppManager>();
        new Node("Texts").Add<LocalizationManager>();
        app.Configuration = new()
        {
            NewUserDefaults = new() { DefaultHardCurrency = 100, DefaultSoftCurrency = 1000 },
            MiscAppConfig = new() { GeneralHCMax = 1_000_000, LowAmountHCMax = 1_000_000 },
            UserXPTable = new(),
        };
        app.NicknameData = new() { FirstWords = ["Velvet"], SecondWords = ["Moose"] };
        GameServerManager.TimeLimit = TimeSpan.FromMilliseconds(200);
    }

    public void Dispose()
    {
        GameServerManager.TimeLimit = patience;
        Loop.Restart();
    }

    /// <summary>What a player holds in the end, as the server has it.</summary>
    sealed record Outcome(string Nickname, string Balances, string Records, string Talk);

    [Fact, Trait("Proof", "Repetition")]
    public void A_bad_line_changes_nothing_in_the_end()
    {
        using var line = new BadLine(server.Address, seed: 4);
        var good = Play("Ann", line);
        line.Harm = 50;
        var bad = Play("Bea", line);
        Assert.Equal(good with { Nickname = "Bea" }, bad);
        Assert.Equal(7, line.Done.Count);
    }

    [Fact]
    public void Calls_of_one_frame_are_carried_out_in_their_order()
    {
        GameServerManager.TimeLimit = patience;
        GameServerManager.Instance.Initialize(new() { EndpointUrl = server.Address + "game" }, app.activeCompressor, false);
        Ask<ResponseStatus>(AppActions.LoginOrCreateUser, status => status);
        var (user, stored) = (app.UserData, new UserData { ID = app.UserData.ID });
        for (var round = 0; round < 20; round++)
        {
            foreach (var name in new[] { "Old", "New" })
            {
                user.LastKnownClubName = name;
                Persistence.User.SetAttributes(user, ["LastKnownClubName"], null);
            }
            // Energy that has just grown is spent like this.
            Persistence.Currency.UpdateUserCurrency(user, "PRIME_ENERGY", 1, "", null);
            var spent = Ask<UpdateUserCurrenciesResponse>(done => Persistence.Currency.UpdateUserCurrency(user, "PRIME_ENERGY", -1, "", done));
            Ask<ResponseStatus>(done => Persistence.User.GetAttributes(stored, ["LastKnownClubName"], done), status => status);
            Assert.Equal(("New", ResponseStatus.NO_ERROR), (stored.LastKnownClubName, spent.ResponseStatus));
        }
    }

    Outcome Play(string name, BadLine line)
    {
        Preferences.DeleteAll();
        foreach (var secret in Directory.GetFiles(Folders.Data, "device.id*")) File.Delete(secret); // another device
        GameServerManager.Instance.Initialize(new() { EndpointUrl = line.Address + "game" }, app.activeCompressor, false);
        Ask<ResponseStatus>(AppActions.LoginOrCreateUser, status => status);
        var user = app.UserData;
        Assert.Equal(ResponseStatus.NO_ERROR, Ask<ResponseStatus>(done => Persistence.User.SetNickname(user, name, done), status => status));

        var (chance, said) = (new Random(1), 0);
        for (var round = 1; round <= rounds; round++)
        {
            var amount = chance.Next(1, 30);
            user.LastKnownClubName = $"Club {round}";
            user.MiscUserData.LastGiftAccepted = $"Gift {round}";
            switch (chance.Next(6))
            {
                case 0:
                    var refused = Ask<SpendCurrencyResponse>(done => Persistence.Currency.SpendCurrency(user, "SOFT", 1_000_000, [], done));
                    Assert.Equal(ResponseStatus.INSUFFICIENT_FUNDS, refused.ResponseStatus);
                    break;
                case 1:
                    Ask<SpendCurrencyResponse>(done => Persistence.Currency.SpendCurrency(user, "SOFT", amount, ["LastKnownClubName"], done));
                    break;
                case 2:
                    Ask<UpdateCurrenciesAndAttributesResponse>(done =>
                        Persistence.Currency.UpdateCurrenciesAndAttributes(user, [new("SOFT", amount), new("EXP", 1)], ["MiscUserData"], "", done));
                    break;
                case 3:
                    Ask<ResponseStatus>(done => Persistence.User.SetAttributes(user, ["LastKnownClubName", "MiscUserData"], done), status => status);
                    break;
                case 4:
                    var rival = new UserData();
                    Ask<bool>(done => Persistence.MatchMaking.FindUserThatWantsToPlay(rival, 5, ["PvPTeamData"], done),
                        found => found ? ResponseStatus.NO_ERROR : ResponseStatus.NETWORK_ERROR);
                    Assert.Equal(rival.ID, rival.PvPTeamData.UserID);
                    break;
                case 5 when said++ < MostTalk:
                    Ask<SendPrivateMessageResponse>(done => Persistence.Message.SendPrivateMessage(Friend(name), $"Hello {round}", -1, "", "", -1, done));
                    break;
            }
        }

        line.Harm = 0;
        var seen = Ask<GetUserCurrenciesResponse>(done => GameServerManager.Instance.ServerRequest(new GetUserCurrenciesRequest(), done)).UserCurrencies!;
        foreach (var currency in seen) Assert.Equal(currency.Amount, user.GetSecureCurrency(currency.CurrencyType).getValue());
        var stored = new UserData { ID = user.ID };
        List<string> records = ["LastKnownClubName", "MiscUserData", "UserProgressionData"];
        Ask<ResponseStatus>(done => Persistence.User.GetAttributes(stored, records, done), status => status);
        var wholeTalk = new GetPrivateMessagesRequest { WithUserId = Friend(name), Position = -1, Limit = 1000 };
        var talk = Ask<GetPrivateMessagesResponse>(done => GameServerManager.Instance.ServerRequest(wholeTalk, done)).GameMessages!;
        return new(stored.Name, string.Join(' ', seen.Select(currency => $"{currency.CurrencyType} {currency.Amount}").Order()),
            $"{stored.LastKnownClubName}, {stored.MiscUserData.LastGiftAccepted}", string.Join(' ', talk.Select(message => message.Message)));
    }

    readonly Dictionary<string, string> friends = [];

    /// <summary>Somebody to talk to, for each player a fresh one.</summary>
    string Friend(string of)
    {
        if (friends.TryGetValue(of, out var id)) return id;
        using var friend = TestClient.SignUp(server);
        return friends[of] = friend.UserId;
    }

    static T Ask<T>(Action<Action<T>> call) where T : SerializableResponse => Ask(call, reply => reply.ResponseStatus);

    /// <summary>Sends until there is an answer, as a player does who presses Retry.</summary>
    static T Ask<T>(Action<Action<T>> call, Func<T, ResponseStatus> status)
    {
        var answers = new List<T>();
        Action next = Send;
        for (var attempt = 0; ; attempt++)
        {
            Assert.True(attempt < 100, "A call that never succeeds");
            answers.Clear();
            next();
            for (var frame = 0; answers.Count == 0; frame++)
            {
                Assert.True(frame < 10_000, "A call without an answer");
                Loop.Advance(0.001f);
                Thread.Sleep(1);
            }
            var answer = Assert.Single(answers);
            if (status(answer) != ResponseStatus.NETWORK_ERROR) return answer;
        }

        void Send() => call(reply =>
        {
            answers.Add(reply);
            next = GameServerManager.Repeat(Send);
        });
    }
}
