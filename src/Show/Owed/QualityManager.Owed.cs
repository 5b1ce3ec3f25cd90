namespace Korvanta.Core;

public static partial class QualityManager
{
    public static void PrevQualitySetting()
    {
        if (curQualityCategory <= EQualityCategory.UltraLow) return;
        SetupQualityCategory(curQualityCategory > EQualityCategory.Invalid ? EQualityCategory.UltraLow : curQualityCategory - 1);
    }
}
