using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The last page before a ranked match. Each choice of attack is stored at once, on the device and in the cache.</summary>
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
        Preferences.SaveInt(TypePreference, (int)CurrentPartyType);
    }
}
