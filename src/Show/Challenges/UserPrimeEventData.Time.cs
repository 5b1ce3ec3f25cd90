namespace Korvanta.Challenges;

public partial class UserPrimeEventData
{
    /// <summary>Off while a new event's energy is on its way.</summary>
    public static bool _Initialized { get; set; } = true;
}
