using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The last page before an arena battle. The chosen attack is stored only when the battle is started.</summary>
public sealed class EventArenaBattlePartySelectContext : BattlePartySelectContext
{
    const string TypePreference = EventArenaPartySelectContext.TypePreference;

    public EventArenaBattlePartySelectContext() : base(VersusParties.EventArena, VersusParties.EventArena.Remembered(TypePreference))
    {
        OwnPlayerRate = Pvp.ActiveUserEventArena.rate;
        OwnCrownColor = Pvp.ActiveUserEventArena.color;
        SelectBattleStart = () => EventArenaMatching.Period.UnlessOver(Start);
    }

    void Start()
    {
        Pvp.SetSelectMonsterPartyType(CurrentPartyType);
        Preferences.SaveInt(TypePreference, (int)CurrentPartyType);
        Hub.GoTo(SceneType.EventArena);
    }
}
