namespace Korvanta.Modes.Story;

/// <summary>The picture of a campaign's chapter.</summary>
public sealed class CampaignPhoto : ImageLoader
{
    Job? loadCoroutine;

    /// <summary>Shows the picture, in place of the one before. Null while nothing of it can be seen.</summary>
    public Job? Set(string imageName)
    {
        if (!Enabled || !Node.IsShown || image == null) return null;
        image.Node.Active = true;
        loadCoroutine?.Stop();
        return loadCoroutine = Run(LoadCampaignImage(imageName));
    }

    /// <summary>The name as it is, with its ending.</summary>
    public Steps LoadCampaignImage(string imageName)
    {
        yield return Load(Config.CampaignPhotosURL, imageName);
    }

    public static Steps LoadCampaignImage(string imageName, Action<ImageLoadInfo>? LoadCallback)
    {
        var info = new ImageLoadInfo();
        for (var steps = Load(Config.CampaignPhotosURL, imageName + ".png", info, true); steps.MoveNext();) yield return steps.Current;
        LoadCallback?.Invoke(info);
    }
}

/// <summary>A campaign's picture in the queue of a long list.</summary>
public sealed class CampaignType(string imageName) : ImageType
{
    public string CampaignData { get; } = imageName;

    public override Steps Load(Action<ImageLoadInfo>? callback) => CampaignPhoto.LoadCampaignImage(CampaignData, callback);
}
