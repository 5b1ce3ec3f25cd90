namespace Korvanta.Services;

/// <summary>Loads and shows adverts, by the place that they are shown in.</summary>
public sealed partial class AdManager
{
    public static AdManager Instance { get; } = new();

    public void Init() { }
}
