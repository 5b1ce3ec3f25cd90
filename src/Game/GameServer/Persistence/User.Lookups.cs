using Korvanta.GameServer;
using static Korvanta.Persistence.Exchange;

namespace Korvanta.Persistence;

/// <summary>Other users: found, read into the model that the caller brings, blocked.</summary>
public static partial class User
{
    public static void FindByNickname(IUserData userData, string nickname, List<string> attributeNames, Action<bool>? callback) =>
        Send<FindByNicknameResponse>(() => new FindByNicknameRequest { Nickname = nickname, AttributeNames = attributeNames },
            Success(callback), reply => TakeOther(userData, reply.User, reply.UserAttributes));

    public static void FindByEmail(IUserData userData, string email, List<string> attributeNames, Action<bool>? callback) =>
        Send<FindByEmailResponse>(() => new FindByEmailRequest { Email = email, AttributeNames = attributeNames },
            Success(callback), reply => TakeOther(userData, reply.User, reply.UserAttributes));

    public static void FindByFacebookId(IUserData userData, string facebookId, List<string> attributeNames, Action<bool>? callback) =>
        Send<FindByFacebookIdResponse>(() => new FindByFacebookIdRequest { FbId = facebookId, AttributeNames = attributeNames },
            Success(callback), reply => TakeOther(userData, reply.User, reply.UserAttributes));

    /// <summary>Reads records of the user whose id the model holds. An incomplete user counts as a failed call.</summary>
    public static void GetAttributes(IUserData userData, List<string> attributeNames, Action<ResponseStatus>? callback) =>
        Send<GetUserAttributesResponse>(() => new GetUserAttributesRequest { UserId = userData.ToServer().UserId, AttributeNames = attributeNames },
            Status(callback), reply =>
            {
                if (!TakeOther(userData, reply.User, reply.UserAttributes)) reply.ResponseStatus = ResponseStatus.NETWORK_ERROR;
            });

    public static void GetUser(IUserData userData, Action<bool>? callback) =>
        Send<GetUserResponse>(() => new GetUserRequest(), Success(callback), reply => userData.FromServer(reply.User!));

    /// <summary>Those that were found, in the order of the ids.</summary>
    public static void GetAttributesForMultipleUsers(List<string> UserIDList, List<string> attributeNames, Action<List<UserData>> callback) =>
        SendAll(() => UserIDList.Select(id => new GetUserAttributesRequest { UserId = id, AttributeNames = attributeNames }), envelope =>
        {
            var found = new List<UserData>();
            foreach (var reply in envelope.Responses?.OfType<GetUserAttributesResponse>().Where(reply => IsGood(reply) && reply.User != null) ?? [])
            {
                var user = new UserData { ID = reply.User!.UserId! };
                user.FromAttributes(reply.UserAttributes);
                found.Add(user);
            }
            callback(found);
        }, progress: Progress.None);

    /// <summary>Finds an account by any of its identifiers and tells what was spent on it; -1 after a failure.
    /// The second number is 0 and not used.</summary>
    public static void GetUserLevelData(string? email, string? facebookBusinessToken, string? deviceId, Action<long, int>? callback) =>
        Send<GetUserAttributesByIdentifiersResponse>(() => new GetUserAttributesByIdentifiersRequest
        {
            Email = email,
            DeviceId = deviceId,
            FacebookBusinessToken = facebookBusinessToken,
            AttributeNames = ["IAPAmountSpentInCents", "UserProgressionData"],
        }, callback == null ? null : reply =>
        {
            if (!IsGood(reply))
            {
                Log.Error(reply.ResponseStatus.ToString());
                callback(-1, -1);
                return;
            }
            var text = reply.UserAttributes?.Find(attribute => attribute.AttributeName == "IAPAmountSpentInCents")?.AttributeValue;
            if (!long.TryParse(text, out var cents)) Log.Error($"[GetUserLevelData] Issue parsing value {text}");
            callback(cents, 0);
        });

    public static void BlockUser(IUserData userData, string UserId, Action<ResponseStatus>? callback) =>
        Send<BlockUserResponse>(() => new BlockUserRequest { UserId = UserId }, Status(callback));

    public static void UnblockUser(IUserData userData, string UserId, Action<ResponseStatus>? callback) =>
        Send<UnblockUserResponse>(() => new UnblockUserRequest { UserId = UserId }, Status(callback));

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
