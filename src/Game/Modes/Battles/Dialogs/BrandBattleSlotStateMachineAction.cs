using Engine.Motion;

namespace Korvanta.Modes.Battles.Dialogs;

/// <summary>On the states that end a bout.</summary>
public sealed class BrandBattleSlotStateMachineAction : StateHook
{
    public override void Entered(Animator animator) => animator.Node.Get<BrandBattleSlot>()?.FinishAnim();
}
