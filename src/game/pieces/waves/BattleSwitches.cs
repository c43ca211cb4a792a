namespace Quillmoor.Screens;

/// <summary>The player's three choices in a battle: auto, skip and strategy. They last from one battle to the next.</summary>
public sealed class BattleSwitches
{
    const string AutoKey = "QUEST_IsAuto", SkipKey = "QUEST_IsSkip", StrategyKey = "QUEST_Strategy";

    /// <summary>Holds the quest that begins with Skip off, whatever the player has chosen.</summary>
    const string UnskippedKey = "QUEST_Unskipped";
    const int None = -1;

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

    /// <summary>While the player skips, the party uses its skills only against the boss.</summary>
    public static bool SavesSkills => IsSkipping && SavesSkillsInARun;

    /// <summary>The same for auto-play, which always skips.</summary>
    public static bool SavesSkillsInARun => StoredStrategy == BattleAIType.BossAggressive;

    /// <summary>In the selected quest.</summary>
    public static bool IsSkipping => PlaysItself
        || Preferences.GetBool(SkipKey) && Preferences.GetInt(UnskippedKey, None) != Caches.Quest.SelectedQuestId;

    static BattleAIType StoredStrategy => Preferences.GetInt(StrategyKey) == (int)BattleAIType.BossAggressive
        ? BattleAIType.BossAggressive
        : BattleAIType.Aggressive;

    static bool PlaysItself => ShellServices.AutoPlay is { IsPlaying: true };

    static bool StoredAuto => Preferences.GetBool(AutoKey, fallback: true);

    /// <summary>A quest that is new to the player begins with Skip off, also after a restart in its middle.</summary>
    public static void SetOut(QuestModel quest, bool isNew) => Preferences.SaveInt(UnskippedKey, isNew ? quest.id : None);

    public void Load()
    {
        hud.IsAuto = StoredAuto || PlaysItself;
        SetSkip(IsSkipping);
        hud.AIType = StoredStrategy;
    }

    public void RestoreDefaults()
    {
        Preferences.SaveBool(AutoKey, true);
        Preferences.SaveBool(SkipKey, false);
        Preferences.SaveInt(StrategyKey, (int)BattleAIType.Aggressive);
        Load();
    }

    void ToggleAuto()
    {
        hud.IsAuto = !hud.IsAuto;
        Preferences.SaveBool(AutoKey, hud.IsAuto);
    }

    void ToggleSkip()
    {
        SetSkip(!hud.IsSkip);
        hud.IsClick = true;
        Preferences.SaveBool(SkipKey, hud.IsSkip);
        Preferences.SaveInt(UnskippedKey, None);
    }

    void ToggleStrategy()
    {
        hud.AIType = hud.AIType == BattleAIType.Aggressive ? BattleAIType.BossAggressive : BattleAIType.Aggressive;
        foreach (var unit in battle.GetFriendCharacters(BattleSide.Player)) unit.AIType = hud.AIType;
        Preferences.SaveInt(StrategyKey, (int)hud.AIType);
    }

    void SetSkip(bool isOn)
    {
        Hub.IngameEffectSkip = isOn;
        hud.IsSkip = isOn;
    }
}
