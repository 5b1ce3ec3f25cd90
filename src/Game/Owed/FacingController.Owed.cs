namespace Korvanta.Match.Actors;

public sealed partial class FacingController
{
    public FacingState Facing => facingState;
}
