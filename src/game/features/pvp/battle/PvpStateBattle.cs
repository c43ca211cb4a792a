namespace Quillmoor.Screens;

/// <summary>Fights the match to its end.</summary>
public sealed class PvpStateBattle(PvpStateManager owner) : PvpState(owner)
{
    protected override void OnEnter(object? argument) => Run(Owner.ChangeAfter(Owner.Battle.Fight(), PvpStateType.Result));
}
