namespace Quillmoor.Screens;

/// <summary>Fights the battle to its end.</summary>
public sealed class EventArenaStateBattle(EventArenaStateManager owner) : EventArenaState(owner)
{
    protected override void OnEnter(object? argument) => Run(Owner.ChangeAfter(Owner.Battle.Fight(), EventArenaStateType.Result));
}
