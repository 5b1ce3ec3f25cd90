using Engine.Motion;

namespace Korvanta.Modes.Battles.Dialogs;

/// <summary>On the state that shows a new score.</summary>
public sealed class BrandBattleScoreUpdateStateMachineAction : StateHook
{
    public override void Entered(Animator animator) => animator.Node.GetAbove<DialogBrandBattle>()?.UpdateScore();
}
