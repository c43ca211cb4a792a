namespace Quillmoor.Tests;

/// <summary>After a stopped auto-play the switches show other than what is stored.</summary>
public sealed class SwitchesTests : HubTest
{
    [Fact]
    public void A_tap_on_auto_stores_what_it_shows()
    {
        Preferences.SaveBool("QUEST_IsAuto", false);
        var hud = new IngameWaveContext { IsAuto = true };
        _ = new BattleSwitches(hud, new BattleContext(new Rulebook(Caches.Master, Assert.Fail), new SeededChance(1)));
        hud.SelectAutoEvent.SafeInvoke();
        Assert.Equal((false, false), (hud.IsAuto, Preferences.GetBool("QUEST_IsAuto")));
    }

    [Fact]
    public void A_tap_on_the_strategy_counts_in_the_battle_that_is_on()
    {
        var hud = new IngameWaveContext();
        var battle = new BattleContext(new Rulebook(Caches.Master, Assert.Fail), new SeededChance(1));
        var unit = battle.AddCharacter(BattleSide.Player, null, 1, new MonsterModel(), new UserBattleMonsterModel(), null);
        _ = new BattleSwitches(hud, battle);
        hud.SelectStrategyEvent.SafeInvoke();
        Assert.Equal((BattleAIType.BossAggressive, BattleAIType.BossAggressive), (hud.AIType, unit.AIType));
    }

    [Fact]
    public void The_next_battle_begins_with_the_choices_of_the_last()
    {
        Assert.Equal((false, true, BattleAIType.BossAggressive), ChoicesAfterABattleThatTurnsAllOver());
        Assert.Equal((true, false, BattleAIType.Aggressive), ChoicesAfterABattleThatTurnsAllOver());

        static (bool, bool, BattleAIType) ChoicesAfterABattleThatTurnsAllOver()
        {
            var last = Begin();
            last.SelectAutoEvent.SafeInvoke();
            last.SelectSkipEvent.SafeInvoke();
            last.SelectStrategyEvent.SafeInvoke();
            var next = Begin();
            return (next.IsAuto, next.IsSkip, next.AIType);
        }

        static IngameWaveContext Begin()
        {
            var hud = new IngameWaveContext();
            new BattleSwitches(hud, new BattleContext(new Rulebook(Caches.Master, Assert.Fail), new SeededChance(1))).Load();
            return hud;
        }
    }

    [Fact]
    public void A_new_quest_begins_unskipped_and_the_others_as_chosen()
    {
        Preferences.SaveBool("QUEST_IsSkip", true);
        BattleSwitches.SetOut(new QuestModel { id = 5 }, isNew: true);
        Assert.Equal((false, true), (IsSkippingIn(5), IsSkippingIn(4)));
        BattleSwitches.SetOut(new QuestModel { id = 5 }, isNew: false);
        Assert.True(IsSkippingIn(5));

        static bool IsSkippingIn(int questId)
        {
            Caches.Quest.UpdateSelectedQuestId(questId);
            return BattleSwitches.IsSkipping;
        }
    }

    [Fact]
    public void A_tap_on_speed_changes_the_speed_that_it_shows()
    {
        var hud = new EventArenaMenuContext();
        new DuelSwitches(hud, "Auto", "Speed").Load(playsItself: true);
        hud.SelectSkip.SafeInvoke();
        Assert.Equal((1, 1), (hud.GameSpeed, Preferences.GetInt("Speed")));
    }
}
