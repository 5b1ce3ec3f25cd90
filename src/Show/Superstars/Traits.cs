namespace Korvanta.Superstars;

/// <summary>What a superstar is good at when it is pinned, holds on or guards a partner: chances from 0 to 1.</summary>
public class Traits : Serializable<Traits>
{
    public SecureFloat? ChanceKickoutEarly { get; set; }
    public SecureFloat? ChanceKickoutLate { get; set; }
    public SecureFloat? ChanceKickoutAfterDone { get; set; }
    public SecureFloat? ChanceForceSubmitEarly { get; set; }
    public SecureFloat? ChanceForceSubmitLate { get; set; }
    public SecureFloat? ChanceDenyOpposingTagPartnerAttack { get; set; }
}
