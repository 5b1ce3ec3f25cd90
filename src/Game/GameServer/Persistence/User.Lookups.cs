using Korvanta.GameServer;
using static Korvanta.Persistence.Exchange;

namespace Korvanta.Persistence;

/// <summary>Other users: found, read into the model that the caller brings, blocked.</summary>
public static partial class User
{
    public static void FindByNickname(IUserData userData, string nickname, List<string> attributeNames, Action<bool>? callback, Action? failed = null) =>
        Send<FindByNicknameResponse>(() => new FindByNicknameRequest { Nickname = nickname, AttributeNames = attributeNames },
            Found(callback, failed), reply => TakeOther(userData, reply.User, reply.UserAttributes));

    public static void FindByFacebookId(IUserData userData, string facebookId, List<string> attributeNames, Action<bool>? callback,
        Action? failed = null) =>
        Send<FindByFacebookIdResponse>(() => new FindByFacebookIdRequest { FbId = facebookId, AttributeNames = attributeNames },
            Found(callback, failed), reply => TakeOther(userData, reply.User, reply.UserAttributes));

    /// <summary>Reads records of the user whose id the model holds. An incomplete user counts as a failed call.</summary>
    public static void GetAttributes(IUserData userData, List<string> attributeNames, Action<ResponseStatus>? callback) =>
        Send<GetUserAttributesResponse>(() => new GetUserAttributesRequest { UserId = userData.ToServer().UserId, AttributeNames = attributeNames },
            Status(callback), reply =>
            {
                if (!TakeOther(userData, reply.User, reply.UserAttributes)) reply.ResponseStatus = ResponseStatus.NETWORK_ERROR;
            });

    public static void BlockUser(IUserData userData, string UserId, Action<ResponseStatus>? callback) =>
        Send<BlockUserResponse>(() => new BlockUserRequest { UserId = UserId }, Status(callback));

    /// <summary>Calls back only when the list has come; a failure has its own listener.</summary>
    public static void GetBlockedUsers(IUserData userData, Action<GetBlockedUsersResponse>? callback, Action? failed = null) =>
        Send<GetBlockedUsersResponse>(() => new GetBlockedUsersRequest(), callback == null ? null : reply =>
        {
            if (IsGood(reply)) callback(reply);
            else failed?.Invoke();
        });

    static bool TakeOther(IUserData userData, GameServer.User? user, List<UserAttribute>? attributes)
    {
        userData.FromServer(user ?? throw new InvalidDataException("A user that was found and not sent"));
        return userData.FromAttributes(attributes);
    }
}
