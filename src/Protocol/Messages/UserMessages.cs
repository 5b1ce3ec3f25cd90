namespace Korvanta.GameServer;

public sealed class SetNicknameRequest : SerializableRequest<SetNicknameRequest>
{
    public string? Nickname;
}

public sealed class SetNicknameResponse : SerializableResponse<SetNicknameResponse>;

public sealed class FindByNicknameRequest : SerializableRequest<FindByNicknameRequest>
{
    public string? Nickname;
    public List<string>? AttributeNames;
}

public sealed class FindByNicknameResponse : SerializableResponse<FindByNicknameResponse>
{
    public User? User;
    public List<UserAttribute>? UserAttributes;
}

public sealed class FindByEmailRequest : SerializableRequest<FindByEmailRequest>
{
    public string? Email;
    public List<string>? AttributeNames;
}

public sealed class FindByEmailResponse : SerializableResponse<FindByEmailResponse>
{
    public User? User;
    public List<UserAttribute>? UserAttributes;
}

public sealed class FindByFacebookIdRequest : SerializableRequest<FindByFacebookIdRequest>
{
    public string? FbId;
    public List<string>? AttributeNames;
}

public sealed class FindByFacebookIdResponse : SerializableResponse<FindByFacebookIdResponse>
{
    public User? User;
    public List<UserAttribute>? UserAttributes;
}

public sealed class GetUserRequest : SerializableRequest<GetUserRequest>;

public sealed class GetUserResponse : SerializableResponse<GetUserResponse>
{
    public User? User;
}

public sealed class GetUserAttributesRequest : SerializableRequest<GetUserAttributesRequest>
{
    public string? UserId;
    public List<string>? AttributeNames;
}

public sealed class GetUserAttributesResponse : SerializableResponse<GetUserAttributesResponse>
{
    public User? User;
    public List<UserAttribute>? UserAttributes;
}

/// <summary>Finds an account by whichever of the three is known.</summary>
public sealed class GetUserAttributesByIdentifiersRequest : SerializableRequest<GetUserAttributesByIdentifiersRequest>
{
    public string? Email, FacebookBusinessToken, DeviceId;
    public List<string>? AttributeNames;
}

public sealed class GetUserAttributesByIdentifiersResponse : SerializableResponse<GetUserAttributesByIdentifiersResponse>
{
    public List<UserAttribute>? UserAttributes;
}

public sealed class SetUserAttributesRequest : SerializableRequest<SetUserAttributesRequest>
{
    public List<UserAttribute>? UserAttributes;
}

public sealed class SetUserAttributesResponse : SerializableResponse<SetUserAttributesResponse>;

/// <summary>Saves attributes together with the gear that a superstar puts on.</summary>
public sealed class SetUserGearRequest : SerializableRequest<SetUserGearRequest>
{
    public List<UserAttribute>? UserAttributes;
    public string? GearId, WrestlerId;
}

public sealed class SetUserGearResponse : SerializableResponse<SetUserGearResponse>;

public sealed class SetFavoriteTeamRequest : SerializableRequest<SetFavoriteTeamRequest>
{
    public string? FavoriteTeam;
}

public sealed class SetFavoriteTeamResponse : SerializableResponse<SetFavoriteTeamResponse>;

/// <summary>The id to add travels in the common member GameCenterId.</summary>
public sealed class UserAddGameCenterRequest : SerializableRequest<UserAddGameCenterRequest>;

public sealed class UserAddGameCenterResponse : SerializableResponse<UserAddGameCenterResponse>
{
    public User? User;
}

/// <summary>The id to add travels in the common member IdFa.</summary>
public sealed class AddIdFaRequest : SerializableRequest<AddIdFaRequest>;

public sealed class AddIdFaResponse : SerializableResponse<AddIdFaResponse>;

public sealed class MarkAsCheaterRequest : SerializableRequest<MarkAsCheaterRequest>
{
    public string? Reason;
}

public sealed class MarkAsCheaterResponse : SerializableResponse<MarkAsCheaterResponse>
{
    public User? User;
}

public sealed class MarkAsVIPRequest : SerializableRequest<MarkAsVIPRequest>
{
    public long AmountSpentInCents;
}

public sealed class MarkAsVIPResponse : SerializableResponse<MarkAsVIPResponse>
{
    public User? User;
}

public sealed class ClickVIPRequest : SerializableRequest<ClickVIPRequest>;

public sealed class ClickVIPResponse : SerializableResponse<ClickVIPResponse>;

public sealed class SetTopicsRequest : SerializableRequest<SetTopicsRequest>
{
    public List<string>? Topics;
}

public sealed class SetTopicsResponse : SerializableResponse<SetTopicsResponse>;

public sealed class BlockUserRequest : SerializableRequest<BlockUserRequest>
{
    public string? UserId;
}

public sealed class BlockUserResponse : SerializableResponse<BlockUserResponse>
{
    public List<string>? UserIds;
}

public sealed class UnblockUserRequest : SerializableRequest<UnblockUserRequest>
{
    public string? UserId;
}

public sealed class UnblockUserResponse : SerializableResponse<UnblockUserResponse>
{
    public List<string>? UserIds;
}

public sealed class GetBlockedUsersRequest : SerializableRequest<GetBlockedUsersRequest>;

public sealed class GetBlockedUsersResponse : SerializableResponse<GetBlockedUsersResponse>
{
    public List<string>? UserIds;
}
