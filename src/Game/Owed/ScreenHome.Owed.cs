namespace Korvanta.Home;

public sealed partial class ScreenHome
{
    public void OnClickOpenClubChatDialog()
    {
        m_ScreenManager.OpenDialog<DialogChat>(dialog => dialog.Set(DialogChat.ChatDialogState.CLUBCHAT, null));
        PlaySelect();
    }

    public static void ReturnFromPause() => Scenes.Find<ScreenHome>()?.UpdatePvPBattleList();
    public void UpdateClubStatusUI() => UpdateYourTurnItemUI();
    public void DialogClubJoinComplete() => UpdateYourTurnItemUI();
}
