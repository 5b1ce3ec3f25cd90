namespace Korvanta.Social;

public sealed partial class ProgressRewardsMeter
{
    public void ClearMeter()
    {
        for (var i = _GroupChildren.Children.Count - 1; i > 0; i--) _GroupChildren.Children[i].Destroy();
    }
}
