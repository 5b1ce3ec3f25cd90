using Korvanta.Persistence;

namespace Korvanta.Modes.Battles;

/// <summary>The turn-based games by id.</summary>
public sealed partial class GameList : IGameList
{
    readonly Dictionary<string, GameMetaData> _games = [];

    public DateTime lastRefreshDateTime { get; set; }

    public void Add(GameMetaData newGame)
    {
        if (!_games.TryAdd(newGame.ID!, newGame))
            Log.Error($"GameList.Add {newGame.ID} {newGame.HomeTeamName} {newGame.VisitingTeamName}: The Game Already Exists In The List!");
    }

    public void AddToGameList(string metaDataXML, string? gameId, long lastNudgeTime, long createdAt, long updatedAt, long messageCount)
    {
        if (GameSummary.Read<GameMetaData>(metaDataXML, gameId) is not { } game) return;
        game.ID = gameId;
        game.OpponentNudgeTime = DateUtils.FromUnixTimestamp(lastNudgeTime);
        game.CreatedAt = DateUtils.FromUnixTimestamp(createdAt);
        game.UpdatedAt = DateUtils.FromUnixTimestamp(updatedAt);
        game.UnreadMessageCount = messageCount;
        if (game.IsValid())
            Add(game);
        else
            Log.Error($"[GameMetaData] AddToGameList: gameMetaData is not valid for ID: {gameId ?? "null"}");
    }

    public void UpdateMessageCountInGameList(string gameId, long messageCount)
    {
        if (_games.TryGetValue(gameId, out var game))
            game.UnreadMessageCount = messageCount;
    }

    public void Clear() => _games.Clear();

    public GameMetaData? Get(string ID) => _games.GetValueOrDefault(ID);

    public bool Delete(string ID) => _games.Remove(ID);

    public bool Contains(string key) => _games.ContainsKey(key);

    public List<GameMetaData> ToList() => [.. _games.Values];

    public int Count() => _games.Count;
    public int GetYourTurnGamesCount() => _games.Values.Count(game => game.YourTurnGame());
    public int GetTheirTurnGamesCount() => _games.Values.Count(game => game.TheirTurnGame());
}
