namespace Korvanta.Match.Actors;

/// <summary>Sets parameters when a state is entered.</summary>
public class SetAnimatorParameter : StateHook
{
    public string IntName = "", BoolName = "";
    public int IntValue;
    public bool BoolValue;

    public override void Entered(Animator animator)
    {
        if (IntName != "") animator.Set(IntName, IntValue);
        if (BoolName != "") animator.Set(BoolName, BoolValue);
    }
}
