using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The meeting before a ranked match. The device remembers each choice of attack, and the battle finds it in the cache.</summary>
public sealed class PvpBattlePartySelectContext : BattlePartySelectContext
{
    const string TypePreference = "PVP_SELECT_BATTLE_PARTY_TYPE";

    public PvpBattlePartySelectContext() : base(VersusParties.Pvp, VersusParties.Pvp.Remembered(TypePreference))
    {
        OwnPlayerRate = Pvp.GetPlayerRate();
        OwnCrownColor = Pvp.GetPlayerCrownColor();
        Pvp.SetSelectMonsterPartyType(CurrentPartyType);
    }

    protected override void OnAttackChosen()
    {
        Pvp.SetSelectMonsterPartyType(CurrentPartyType);
        Preferences.SetInt(TypePreference, (int)CurrentPartyType);
        Preferences.Save();
    }
}
