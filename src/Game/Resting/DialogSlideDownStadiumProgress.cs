namespace Korvanta.Challenges;

/// <summary>A banner for progress in building a hall. No event of the schedule is about that, so it has nothing to show.</summary>
public sealed class DialogSlideDownStadiumProgress : UIDialog_New
{
    public void Setup() { }
    public void OnComplete() { }
}
