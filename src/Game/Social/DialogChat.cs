namespace Korvanta.Social;

/// <summary>Talk and news. Still being built.</summary>
public sealed partial class DialogChat : NotOpenYet
{
    public static Action? _UpdateClubStatusEvent { get; set; }

    public enum ChatDialogState { NONE, GLOBALCHAT, CLUBCHAT, PRIVATECHAT, PRIVATECHATOVERLAY, NEWSFEED }

    public void Set(ChatDialogState state, Action? refreshMiniChat) { }

    public void Set(ChatDialogState StartingState, string? PrivateChatUserID, string? PrivateChatWithUserName, string PrivateChatWithClub, string PrivateChatWithFavTeam,
        int PrivateChatUnreadMessageCount, DialogChat? ParentChat) { }
}
