namespace Korvanta.Audio;

/// <summary>The game's sounds by name. Silent until the sound library plays them.</summary>
public sealed partial class GameSoundManager
{
    public void PlayUIClick() { }
    public void PlayUIPopup() { }
    public void PlayUILock() { }
    public void PlayUIUnlock() { }
    public void PlayUIBack() { }
    public void PlayUITab() { }
    public void PlayUISelect() { }
    public void PlayUIToggle() { }
    public void PlayUIDialogTap() { }
    public void PlayUISlide() { }
    public void PlayUIEquip() { }
    public void PlayUILevelUp() { }
    public void PlayUIPurchase() { }
    public void PlayUIReward() { }
    public void PlayUITrain() { }
    public void PlayUIGlow() { }
    public void PlayUIStat() { }
    public void PlayUIMatchWin() { }
    public void PlayUIMatchLose() { }
    public void PlayUIMatchIntro() { }
    public void PlayUIStoryComplete() { }
    public void PlayUIChampions() { }
    public void PlayUIBuyHC() { }
    public void PlayInGameTap() { }
    public void PlayInGameSlowTime() { }
    public void PlayWrestlerContact() { }
    public void PlayWrestlerHardContact() { }
    public void PlayWrestlerCollide() { }
    public void PlayWrestlerChop() { }
    public void PlayWrestlerHitMat() { }
    public void PlayWrestlerHitMatHard() { }
    public void PlayWrestlerTapOut() { }
    public void PlayWrestlerTag() { }
    public void PlayWrestlerHitCornerPad() { }
    public void PlayBounceOffRopes() { }
    public void PlayRefCount() { }
    public void PlayBellRinging() { }
}
