namespace Korvanta.Home.Cards;

// What the cards show is still being built; they lead where they should.
public sealed partial class YourTurnItem
{
    public Node? GetClubEventTransform() => _EventTypeContainer;

    public void SetupStorylineItem(Action<bool>? callback, UserStorylineData userStorylineData, ImageLoaderHelper? imageLoaderHelper, bool hideGoButton, bool clubEventHelpActive, bool isInClubEventTransform)
    {
        (_Callback, _ImageLoaderHelper) = (callback, imageLoaderHelper);
        StorylineManager.GetChapterAndStorylineDataForCampaignID(userStorylineData.CurrentCampaignID, out var chapter, out _, out var settings, out _, out _);
        _ActTitleText.SafeSetText(chapter?.Title);
        _ActNumberText.SafeSetText(Tevlin.Localization.GetStringFormat("Chapter {0}:", chapter?.IDProxy));
        _ChapterNumberText.SafeSetText(Tevlin.Localization.GetStringFormat("Story {0}", userStorylineData.CurrentStorylineIndex + 1));
        _ChapterTitleText.SafeSetText(settings?.TitleText);
        CampaignPhoto.Request(chapter?.ImageProxy, _ChaptersListImage, imageLoaderHelper, this, loaded => CampaignPhoto.Show(loaded, _ChaptersListImage, imageLoaderHelper));
        _GoButton.SafeSetActive(!hideGoButton);
    }

    public void SetupChampionItem(bool skipHelp, Action<bool>? callback, UserStorylineData userStorylineData)
    {
        _Callback = callback;
        StorylineManager.GetChapterAndStorylineDataForCampaignID(userStorylineData.CurrentCampaignID, out var chapter, out _, out var settings, out _, out _);
        _ChampTitleText.SafeSetText(chapter?.Title);
        _BrandText.SafeSetText(EChampionship.GetTitleName(settings?.ChampionshipProxy));
    }

    public void SetupPVPItem(PvPBattleMetaData? battleMetaData, bool disableHelp, Action<bool>? callback, Action? chatCallback, Action? nudgeCallback, bool isInClubEventTransform, bool isFirstItemOfType)
    {
        (_Callback, _ChatCallback, _NudgeCallback) = (callback, chatCallback, nudgeCallback);
        _OpponentText.SafeSetText(battleMetaData?.OpponentNameToDisplay());
    }

    public void SetupTowerBattleStartItem(PriceObjectCurrency? priceObject, bool disableHelp, Action<bool>? callback)
    {
        _Callback = callback;
        _CostText.SafeSetText(priceObject?.Cost);
    }

    public void SetupTowerBattleItem(bool disableHelp, Action<bool>? callback) => _Callback = callback;
    public void SetupBattleItem(Action<bool>? callback, EventDefinition? ed, int energy, bool isInClubEventTransform, bool disableHelp) => _Callback = callback;
    public void SetupClubEventItem(Action<bool>? infoCallback, EventDefinition? ed, Action<bool>? callback, bool FromHome) => (_InfoCallback, _Callback) = (infoCallback, callback);
}
