namespace Korvanta.Modes.Story;

/// <summary>A campaign's picture in the queue of a long list.</summary>
public sealed class CampaignType(string imageName) : ImageType
{
    public string CampaignData { get; } = imageName;

    public override Steps Load(Action<ImageLoadInfo>? callback) => CampaignPhoto.LoadCampaignImage(CampaignData, callback);
}
