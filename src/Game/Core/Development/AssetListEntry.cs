namespace Korvanta.Core;

/// <summary>A bundle that has been loaded.</summary>
public sealed class AssetListEntry : Component
{
    public Button listItem = null!;

    AssetRequest request = null!;
    Action<AssetRequest, AssetListEntry>? callback;

    public void Setup(AssetRequest request, Action<AssetRequest, AssetListEntry>? selectAction)
    {
        this.request = request;
        callback = selectAction;
        listItem.Text = request.assetName ?? request.assetFolderPath;
    }

    public void ClickAction() => callback?.Invoke(request, this);
}
