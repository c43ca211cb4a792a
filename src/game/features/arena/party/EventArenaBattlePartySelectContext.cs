using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The meeting before an arena battle. Only its start remembers the chosen attack, and leaves it for the battle.</summary>
public sealed class EventArenaBattlePartySelectContext : BattlePartySelectContext
{
    const string TypePreference = EventArenaPartySelectContext.TypePreference;

    public EventArenaBattlePartySelectContext() : base(VersusParties.EventArena, VersusParties.EventArena.Remembered(TypePreference))
    {
        OwnPlayerRate = Pvp.ActiveUserEventArena.rate;
        OwnCrownColor = Pvp.ActiveUserEventArena.color;
        SelectBattleStart = Start;
    }

    void Start()
    {
        Pvp.SetSelectMonsterPartyType(CurrentPartyType);
        DuelSwitches.Store(TypePreference, (int)CurrentPartyType);
        Hub.GoTo(SceneType.EventArena);
    }
}
