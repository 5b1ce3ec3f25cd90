namespace Korvanta.Data;

/// <summary>The root of the remote configuration.</summary>
public sealed partial class Configuration : Serializable<Configuration>
{
}
