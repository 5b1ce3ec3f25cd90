namespace Korvanta.Modes.Story;

public partial class CampaignDataList
{
    /// <summary>Every place where the storyline stands, in the order of the file.</summary>
    public List<(string? CampaignID, string? ChapterID)> getByStorylineReferenceID(string? id) =>
    [
        .. from campaign in Campaigns
           from chapter in campaign.Chapters
           from reference in chapter.StorylineReference
           where !string.IsNullOrEmpty(id) && reference.IDProxy == id
           select (campaign.IDProxy, chapter.IDProxy),
    ];
}
