using Korvanta.Server.Accounts;
using Korvanta.Server.Content;
using Korvanta.Server.Storage;
using Korvanta.Server.Users;

namespace Korvanta.Server.Chat;

/// <summary>The world's talk, private talk, news and notices.</summary>
public sealed class ChatFeature(Database database, Channels channels, Pushes pushes, UserDirectory users, News news, Patience patience) : IFeature
{
    const int LongestMessage = 500, LongestData = 2000, MostChats = 100, SummaryLines = 3;

    public void Register(Handlers on)
    {
        on.Player<GetMessagesRequest, GetMessagesResponse>((call, request) => new()
        {
            GameMessages = channels.Read(call.UserId, Channel(call, request.Id, request.MessageType), request.Position, request.Limit),
        });
        on.Player<SendMessageRequest, SendMessageResponse>((call, request) =>
        {
            var channel = Channel(call, request.Id, request.MessageType);
            Post(call, channel, request.Message, request.Data, request.DataExt);
            return new() { GameMessages = channels.Read(call.UserId, channel, request.Position, request.Limit) };
        });
        on.Player<GetUnreadGameMessagesCountRequest, GetUnreadGameMessagesCountResponse>((call, request) => new()
        {
            Count = channels.Unread(call.UserId, Channel(call, request.Id, request.MessageType)),
        });

        on.Player<SendPrivateMessageRequest, SendPrivateMessageResponse>(SendPrivate);
        on.Player<GetPrivateMessagesRequest, GetPrivateMessagesResponse>((call, request) => new()
        {
            GameMessages = channels.Read(call.UserId, Private(call, request.WithUserId), request.Position, request.Limit),
        });
        on.Player<GetUnreadPrivateMessagesCountRequest, GetUnreadPrivateMessagesCountResponse>((call, request) =>
        {
            var other = request.HomeTeamUserId == call.UserId ? request.VisitingTeamUserId
                : request.VisitingTeamUserId == call.UserId ? request.HomeTeamUserId
                : throw new Refusal(ResponseStatus.UNAUTHORIZED, "Others' talk");
            return new() { Count = channels.Unread(call.UserId, Private(call, other)) };
        });
        on.Player<GetPrivateChatsRequest, GetPrivateChatsResponse>((call, request) => new() { PrivateChatInfoList = Chats(call, request.NumberOfChats) });
        on.Player<DeletePrivateChatRequest, DeletePrivateChatResponse>((call, request) =>
        {
            channels.Clear(call.UserId, Private(call, request.WithUserId));
            database.Run($"delete from private_chats where user_id = {call.UserId} and with_id = {request.WithUserId}");
            return new();
        });

        on.Player<GetMessageSummaryRequest, GetMessageSummaryResponse>((call, _) => new()
        {
            NumberOfUnreadPrivateMessages = Chats(call, MostChats).Sum(chat => chat.NumberOfUnreadMessages),
            NumberOfUnreadGlobalMessages = (int)channels.Unread(call.UserId, Channels.World),
            NumberOfUnreadAnnouncements = news.For(call.UserId, markRead: false).Count(item => !item.Read),
            GlobalMessages = channels.Newest(call.UserId, Channels.World, SummaryLines),
            ClubMessages = [],
            TeamMessages = [],
        });
        on.Player<GetNotificationsRequest, GetNotificationsResponse>((call, request) => new() { Notifications = news.For(call.UserId, request.SetReadFlag) });

        on.Player<UpdateDeviceTokenRequest, UpdateDeviceTokenResponse>((call, request) =>
        {
            if (request.DeviceToken is { Length: > 500 }) throw new Refusal(ResponseStatus.INVALID_DATA);
            database.Run($"update users set device_token = {request.DeviceToken} where id = {call.UserId}");
            return new();
        });
        on.Player<SendPushNotificationRequest, SendPushNotificationResponse>((call, request) => new()
        {
            ResponseStatus = call.IsRepeat || Push(call, request.RecepientId, request.Message, request.Data) ? ResponseStatus.NO_ERROR : ResponseStatus.FAILED_PUSH_NOTIFICATION,
        });
        on.Absent<SendPushNotificationToFacebookIdsRequest, SendPushNotificationToFacebookIdsResponse>();
    }

    SendPrivateMessageResponse SendPrivate(Call call, SendPrivateMessageRequest request)
    {
        var channel = Private(call, request.ToUserId);
        if (users.HasBlocked(request.ToUserId!, call.UserId)) return new() { ResponseStatus = ResponseStatus.BLOCKED };
        Post(call, channel, request.Message, request.Data, request.DataExt);
        foreach (var (user, with) in new[] { (call.UserId, request.ToUserId), (request.ToUserId, call.UserId) })
            database.Run($"insert into private_chats values ({user}, {with}, {call.Now}) on conflict do update set active = excluded.active");
        return new() { GameMessages = channels.Read(call.UserId, channel, request.Position, request.Limit) };
    }

    void Post(Call call, string channel, string? text, string? data, string? dataExt)
    {
        if (string.IsNullOrWhiteSpace(text) || text.Length > LongestMessage || data is { Length: > LongestData } || dataExt is { Length: > LongestData })
            throw new Refusal(ResponseStatus.INVALID_DATA, $"A message has 1 to {LongestMessage} letters");
        if (call.IsRepeat) return;
        if (!patience.Allows("talk " + call.UserId, 30, TimeSpan.FromMinutes(1))) throw new Refusal(ResponseStatus.TEMPORARY_BAN, "Too many messages");
        channels.Post(channel, call.UserId, text, data, dataExt, call.Now);
        call.Remember();
    }

    bool Push(Call call, string? toId, string? text, string? data)
    {
        if (!pushes.Send(call, toId, text, data)) return false;
        call.Remember();
        return true;
    }

    List<PrivateChatInfo> Chats(Call call, int most)
    {
        var chats = database.All(
            $"""
            select with_id, nickname, active, favorite_team from private_chats join users on users.id = with_id
            where user_id = {call.UserId} order by active desc limit {Math.Clamp(most, 0, MostChats)}
            """,
            row => new PrivateChatInfo { WithUserId = row.GetString(0), WithNickname = row.GetString(1), LastActivityTimeInMilliseconds = row.GetInt64(2), WithTeam = row.Text(3) });
        foreach (var chat in chats)
        {
            chat.WithClubName = database.Text($"select value from attributes where user_id = {chat.WithUserId} and name = 'LastKnownClubName'");
            chat.NumberOfUnreadMessages = (int)channels.Unread(call.UserId, Channels.Private(call.UserId, chat.WithUserId!));
        }
        return chats;
    }

    /// <summary>The channel's own name, for those who may read it.</summary>
    string Channel(Call call, string? id, MessageType type) => type switch
    {
        MessageType.GLOBAL => Channels.World,
        MessageType.PRIVATE => Private(call, id),
        MessageType.GAME when id != null && database.Any($"select 1 from game_players where game_id = {id} and user_id = {call.UserId}") => "game " + id,
        _ => throw new Refusal(ResponseStatus.NOT_FOUND, "No such channel"),
    };

    string Private(Call call, string? otherId) =>
        otherId != call.UserId && users.Exists(otherId) ? Channels.Private(call.UserId, otherId!) : throw new Refusal(ResponseStatus.NOT_FOUND, "No such user");
}
