namespace Korvanta.Data;

/// <summary>The signed-in player.</summary>
public sealed partial class UserData
{
}
