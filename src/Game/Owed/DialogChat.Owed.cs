namespace Korvanta.Social.Chat;

public sealed partial class DialogChat
{
    public void StartPrivateChatWithUsername(string nickname)
    {
        _ChatUserSearchInput.Text = nickname;
        OnClickFindUser();
    }

    public void ChangeCloseButtonState(bool on)
    {
        if (_CurrentState != ChatDialogState.GLOBALCHAT) _CloseButton.SafeSetActive(on);
    }
}
