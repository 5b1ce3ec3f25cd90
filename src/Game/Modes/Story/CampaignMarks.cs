namespace Korvanta.Modes.Story;

/// <summary>The marks of shows and campaigns are drawn, not loaded.</summary>
static class CampaignMarks
{
    /// <param name="key">As the records name a show or a campaign; an empty one leaves the picture.</param>
    public static void ShowMark(this Image? image, string? key)
    {
        if (image == null || string.IsNullOrEmpty(key)) return;
        image.Icon = key switch
        {
            "Open" => "globe",
            "Championship" => "belt",
            "ChapterDailies0" => "clock",
            _ => Brand.Of(key).Name,
        };
    }

    /// <summary>The one of a campaign; null where it has none.</summary>
    public static string? KeyOf(string? campaignID) => campaignID switch
    {
        CampaignIds.Fen => "Fen",
        CampaignIds.Vexmoor => "VexmoorLive",
        CampaignIds.Open => "Open",
        CampaignIds.Daily or CampaignIds.Limited => "ChapterDailies0",
        CampaignIds.Championships => "Championship",
        _ => null,
    };
}
