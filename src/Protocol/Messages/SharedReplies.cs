namespace Korvanta.GameServer;

/// <summary>Answers the saving of a battle.</summary>
public sealed class GameResponse : SerializableResponse<GameResponse>
{
    public Game? Game;
}

public sealed class CurrencyResponse : SerializableResponse<CurrencyResponse>
{
    public List<UserCurrency>? UserCurrencies;
}

public sealed class CurrencyAndAttributesResponse : SerializableResponse<CurrencyAndAttributesResponse>
{
    public List<UserCurrency>? UserCurrencies;
    public List<UserAttribute>? UserAttributes;
}

public sealed class GameAndAttributesResponse : SerializableResponse<GameAndAttributesResponse>
{
    public Game? Game;
    public List<GameAttribute>? GameAttributes;
}

public sealed class GameAndAttributesAndCurrencyResponse : SerializableResponse<GameAndAttributesAndCurrencyResponse>
{
    public Game? Game;
    public List<GameAttribute>? GameAttributes;
    public List<UserCurrency>? UserCurrencies;
}

public sealed class GameAttributesResponse : SerializableResponse<GameAttributesResponse>
{
    public List<GameAttribute>? GameAttributes;
}

public sealed class GameMessageResponse : SerializableResponse<GameMessageResponse>
{
    public List<GameMessage>? GameMessages;
}

public sealed class UserResponse : SerializableResponse<UserResponse>
{
    public User? User;
}

public sealed class UserAndAttributesResponse : SerializableResponse<UserAndAttributesResponse>
{
    public User? User;
    public List<UserAttribute>? UserAttributes;
}

public sealed class UserAttributesResponse : SerializableResponse<UserAttributesResponse>
{
    public List<UserAttribute>? UserAttributes;
}

public sealed class UsersAndAttributesResponse : SerializableResponse<UsersAndAttributesResponse>
{
    public List<UserAndAttributes>? UsersAndAttributes;
}

public sealed class UserSessionResponse : SerializableResponse<UserSessionResponse>
{
    public Session? Session;
    public User? User;
    public List<UserAttribute>? UserAttributes;
    public List<UserCurrency>? UserCurrencies;
}

public sealed class UserGamesResponse : SerializableResponse<UserGamesResponse>
{
    public List<Game>? Games;
    public List<UnreadMessageCount>? UnreadMessageCounts;
}

public sealed class UnreadGameMessagesCountResponse : SerializableResponse<UnreadGameMessagesCountResponse>
{
    public long Count;
}

public sealed class GetServerTimeRequest : SerializableRequest<GetServerTimeRequest>;

public sealed class GetServerTimeResponse : SerializableResponse<GetServerTimeResponse>;
