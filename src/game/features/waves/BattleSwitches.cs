/*
 * Ties the battle screen's switches to the stored preferences. The constructor only hooks up the
 * handlers, so Load has to run before the screen shows the stored choices. From then on each
 * toggle changes the screen and the store together, while auto-play can turn auto and skip on in
 * Load without storing that.
 */
namespace Quillmoor.Screens;

/// <summary>The player's three choices in a battle: auto, skip and strategy. They last from one battle to the next.</summary>
public sealed class BattleSwitches
{
    const string AutoKey = "QUEST_IsAuto", SkipKey = "QUEST_IsSkip", StrategyKey = "QUEST_Strategy";

    readonly WaveHudContext hud;
    readonly BattleContext battle;

    public BattleSwitches(WaveHudContext hud, BattleContext battle)
    {
        this.hud = hud;
        this.battle = battle;
        hud.SelectAutoEvent = ToggleAuto;
        hud.SelectSkipEvent = ToggleSkip;
        hud.SelectStrategyEvent = ToggleStrategy;
    }

    /// <summary>
    /// Without a stored value the fallback of 1 counts, so auto begins switched on.
    /// </summary>
    static bool StoredAuto => Preferences.GetInt(AutoKey, 1) == 1;

    public void Load()
    {
        bool playsItself = AutoPlayController.IsPlaying;
        hud.IsAuto = StoredAuto || playsItself;
        SetSkip(Preferences.GetInt(SkipKey) == 1 || playsItself);
        // Any stored value other than BossAggressive ends up as Aggressive.
        bool savesSkills = Preferences.GetInt(StrategyKey) == (int)BattleAIType.BossAggressive;
        hud.AIType = savesSkills ? BattleAIType.BossAggressive : BattleAIType.Aggressive;
    }

    public void RestoreDefaults()
    {
        Store(AutoKey, true);
        Store(SkipKey, false);
        Preferences.SetInt(StrategyKey, (int)BattleAIType.Aggressive);
        // Goes through Load instead of setting the screen directly, so during auto-play auto and
        // skip still show as on, although skip has just been stored as off.
        Load();
    }

    // The stored choice flips by itself: auto-play may have switched the screen's on without it.
    void ToggleAuto()
    {
        hud.IsAuto = !hud.IsAuto;
        Store(AutoKey, !StoredAuto);
    }

    void ToggleSkip()
    {
        SetSkip(!hud.IsSkip);
        hud.IsClick = true;
        // Stores what the screen now shows. If auto-play had turned skip on over a stored 0, the
        // first tap turns it off and stores 0 again.
        Store(SkipKey, hud.IsSkip);
    }

    void ToggleStrategy()
    {
        hud.AIType = hud.AIType == BattleAIType.Aggressive ? BattleAIType.BossAggressive : BattleAIType.Aggressive;
        // Each unit carries its own AIType, so changing the screen's alone would not reach those
        // already in the battle.
        foreach (var unit in battle.GetFriendCharacters(BattleSide.Player)) unit.AIType = hud.AIType;
        Preferences.SetInt(StrategyKey, (int)hud.AIType);
    }

    void SetSkip(bool isOn)
    {
        Hub.IngameEffectSkip = isOn;
        hud.IsSkip = isOn;
    }

    static void Store(string key, bool isOn) => Preferences.SetInt(key, isOn ? 1 : 0);
}
