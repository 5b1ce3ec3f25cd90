namespace Korvanta.Modes.Battles.Dialogs;

public abstract partial class BrandBattleSlot
{
    /// <summary>Only a story's match gets a word of its own: in a roster battle the announcer waits for the last bout.</summary>
    public void PlayEndOfAnimationSoundEffect(bool isUserWinner)
    {
        var app = AppManager.Instance;
        if (app.UserData.UserStorylineData.bIsInStorylineMatch) app.GameSoundManager.PlaySoundEffect(AnnouncerComment(isUserWinner));
    }
}
