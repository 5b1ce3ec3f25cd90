namespace Korvanta.Core;

/// <summary>What a hall is worth.</summary>
public sealed class StadiumLevelInfoContainer : Component
{
    public Label? levelLabel, goldValue;

    public void Set(int level, int goldPerDay)
    {
        levelLabel.SafeSetText(Tevlin.Localization.GetStringFormat("LEVEL {0}", level));
        goldValue.SafeSetText(goldPerDay);
    }
}
