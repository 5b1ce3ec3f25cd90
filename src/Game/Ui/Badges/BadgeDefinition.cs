namespace Korvanta.Ui.Badges;

public enum EBadgeState { NONE, LOCKED, NEW, SALE, CLUBEVENT, NEWFEATURE }

/// <summary>One rule that says whether a badge is due.</summary>
public abstract class BadgeDefinition : Component
{
    public abstract bool IsValid();

    /// <summary>Reads what the rule needs.</summary>
    public abstract void SetReferences();
}
