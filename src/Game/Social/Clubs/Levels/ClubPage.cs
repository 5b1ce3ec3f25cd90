namespace Korvanta.Social;

/// <summary>A page of cards for members. Anybody else reads one sentence instead.</summary>
public abstract class ClubPage : UIScreen
{
    public HeaderContainer _AlertContainerTemplate = null!;

    /// <summary>Where the cards stand.</summary>
    protected abstract Node List { get; }

    /// <summary>Null while the page is open to the player.</summary>
    protected abstract string? WhyClosed { get; }

    public override void OnInit() => Refresh();

    public void Refresh()
    {
        if (this == null) return;
        List.RemoveAllChildCopies();
        if (WhyClosed is { } why) List.AddChildFromTemplate(_AlertContainerTemplate, note => note.Set(why));
        else SetupChildren();
    }

    protected abstract void SetupChildren();
}
