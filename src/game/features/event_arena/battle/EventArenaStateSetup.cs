using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Makes the units by the event's terms, fills the screen with the plates and the stored choices, and uncovers it.</summary>
public sealed class EventArenaStateSetup(EventArenaStateManager owner) : EventArenaState(owner)
{
    protected override void OnEnter(object? argument)
    {
        var hud = Owner.MenuContext;
        var terms = Pvp.ActiveEventArena is { } arena ? TermsOf(arena) : null;
        Owner.Battle.Begin(Owner.MyParty, Owner.OpponentParty, hud.LimitTurn, EventArenaStateManager.Land, terms);
        new DuelSwitches(hud, "EventArena_IsAuto", "EventArena_GameSpeed").Load(playsItself: AutoPlayController.IsPlaying);
        hud.MyPlayer.Introduce(Owner.MyParty, Standing.rate, Standing.color);
        Run(Owner.ChangeAfterFadeIn(EventArenaStateType.Battle));
    }

    static DuelTerms TermsOf(EventArenaEventModel arena) => new()
    {
        PrimaryCt = arena.primaryCt,
        PartySkillId = arena.partySkillId,
        SpecialBuffOf = unit => Pvp.GetEventArenaSpecialBuffValue(arena.id, unit.MonsterModel, unit.LimitOverCount),
    };
}
