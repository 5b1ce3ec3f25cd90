namespace Korvanta.Core;

/// <summary>Fits the work of drawing to what the computer can do.</summary>
public static partial class QualityManager
{
    public static void SetupQualityCategoryForCurrentDevice() { }
}
