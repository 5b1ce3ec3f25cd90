namespace Korvanta.GameServer;

/// <summary>Names of protocol and form fields.</summary>
public static class GameServerFields
{
    public const string IOS_DEVICE_TYPE = "IOS", ANDROID_DEVICE_TYPE = "ANDROID", AMAZON_DEVICE_TYPE = "AMAZON";

    public const string
        SESSION_ID = "sessionid", DEVICE_ID = "deviceid", USER_ID = "userid", DEVICE_TYPE = "devicetype", DEVICE_TOKEN = "devicetoken",
        NEXT_TURN_USER_ID = "nextturn", GAME_ID = "gameid", BADGE = "badgecounter", ATTRIBUTE_NAME = "attribute_name", EMAIL = "email",
        PASSWORD = "password", NICKNAME = "nickname", CURRENCIES = "currencies", ACCESS_TOKEN = "access_token", FB_ID = "fb_id",
        CODE = "code", MESSAGE = "message", METADATA = "metadata", ID = "id", IDS = "ids", TYPE = "type", POSITION = "position",
        IF_MODIFIED_SINCE = "if_modified_since", DATA = "data", REDIS = "redis", OLDPASSWORD = "oldpassword", NEWPASSWORD = "newpassword",
        SUBGROUP = "subgroup", CHECKSUM = "checksum", RECENCY = "recency", TAG = "tag", SCOPE = "scope", CURRENCY_TYPE = "currency_type",
        CURRENCY_AMOUNT = "currency_amount", EXPIRE_TIME = "expire_time", KEY = "key", KEYS = "keys", VERSION = "version",
        LIMIT = "limit", MAX = "max", CURSOR = "cursor", ITEM = "item", ITEM_QUANTITY = "item_quantity", ACTIVE_TIME = "active_time",
        EXPIRE_IN_SECONDS = "expire_in_seconds", REASON = "reason";

    public const string
        CLUB_ID = "club_id", CLUB_NAME = "club_name", CLUB_DESCRIPTION = "club_description", CLUB_VISIBILITY = "visibility",
        CLUB_MEMBER_DATA = "member_data", CLUB_MEMBER_ID = "member_id", CLUB_MEMBER_ROLE = "member_role",
        STAR_REQUIREMENT = "star_requirement", OWNER_ATTRIBUTE = "owner_attribute", OWNER_ROLE = "owner_role";

    public const string
        LEADERBOARD = "leaderboard", EVENT_LEADERBOARD = "event_leaderboard", VALUE = "value", ORIGINAL_VALUE = "original_value",
        ROUND_ROBIN = "round_robin", ROUND_ROBIN_WEEKLY = "round_robin_weekly", ROUND_ROBIN_DAILY = "round_robin_daily";
}
