/*
 * Prepares the battle from the parties and the turn limit that the Init state left, then fills the
 * screen and changes to the Battle state after the fade-in. The switches are loaded from the
 * device, and toggling auto mode stores the new value at once.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Makes the units, fills the screen with the plates, the parties and the stored choices, and uncovers it.</summary>
public sealed class PvpStateSetup(PvpStateManager owner) : PvpState(owner)
{
    const string AutoKey = "PvP_IsAuto";

    PvpMenuContext Hud => Owner.PvpMenuContext;

    // The keys are stored on players' devices as they are spelt here.
    static (string AutoMode, string Speed) Keys => BattleType switch
    {
        PvPBattleType.FREE => ("PvpFree_IsAutoMode", "PvPFree_GameSpeed"),
        PvPBattleType.FRIEND => ("PvpFriend_IsAutoMode", "PvPFriend_GameSpeed"),
        PvPBattleType.RATE => ("PvP_IsAutoMode", "PvP_GameSpeed"),
    };

    protected override void OnEnter(object? argument)
    {
        Owner.Battle.Begin(Owner.MyParty, Owner.OpponentParty, Hud.LimitTurn, PvpStateManager.Land);
        LoadSwitches();
        Hud.ShowParties(Owner.MyParty);

        int rate = Master.GetOperationConfigBoolValue("ENABLE_PVP_TARGET_RATE") ? Pvp.GetPlayerTargetRate() : Pvp.GetPlayerRate();
        Hud.MyPlayer.Introduce(Owner.MyParty, rate, Pvp.GetPlayerCrownColor());
        Run(Owner.ChangeAfterFadeIn(PvpStateType.Battle));
    }

    void LoadSwitches()
    {
        // AutoKey is the same for all battle types, while the speed key depends on the type, so
        // each type has its own entry for the speed.
        new DuelSwitches(Hud, AutoKey, Keys.Speed).Load();
        // A missing key is first stored as false, so that auto mode starts switched off.
        if (!Preferences.HasKey(Keys.AutoMode)) Preferences.SaveBool(Keys.AutoMode, false);
        Hud.IsAutoMode = Preferences.GetBool(Keys.AutoMode);
        Hud.SelectAutoMode = ToggleAutoMode;
    }

    void ToggleAutoMode()
    {
        Hud.IsAutoMode = !Hud.IsAutoMode;
        Preferences.SaveBool(Keys.AutoMode, Hud.IsAutoMode);
        if (Hud.IsAutoMode) Hud.Choose(null);
    }
}
