using Quillmoor.Desktop;

namespace Quillmoor.Tests;

/// <summary>Whole quests, in the real scene and against the local server.</summary>
[Trait("Pace", "Slow")]
public sealed class QuestBattleTests : IDisposable
{
    // Three waves, the last with a boss and a party skill; this party needs some turns for them.
    const int QuestId = 10, Party = 1;
    const string Members = "2@44 5@44 8@44 11@44 14@44";

    TestGame game = NewGame();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Watching_and_skipping_fight_the_same_battle()
    {
        string[] watched = LogOf(Fight());
        game.Dispose();
        game = NewGame();
        Preferences.SetInt("QUEST_IsSkip", 1);
        Assert.Equal(watched, LogOf(Fight()));
        string[] headings = ["Wave1 begins", "WIN", "Wave2 begins", "WIN", "Wave3 begins", "WIN"];
        Assert.Equal(headings, watched.Where(headings.Contains));
    }

    [Theory]
    [InlineData(QuestId, true)]
    [InlineData(QuestId - 1, false)]
    public void The_boss_at_a_dungeons_end_has_a_tune_though_no_list_of_dungeons_was_opened(int questId, bool hasTune)
    {
        HashSet<BGMType> heard = [];
        game.StartQuest(questId, Party).FightToTheEnd(() =>
        {
            game.Steps();
            heard.Add(SoundManager.Instance.CurrentType);
        });
        Assert.Equal(hasTune, heard.Contains(BGMType.Boss));
    }

    [Fact]
    public void The_log_names_newcomers_only_once_it_can_show_their_faces()
    {
        game.StartQuest(QuestId, Party);
        List<PictureLoader> faces = [];
        game.WaitUntil("the party", () =>
        {
            faces = [.. Eyes.All<PictureLoader>().Where(picture => picture.Object.Parent?.Parent?.Name == "Newcomers")];
            return faces.Count > 0;
        });
        Assert.DoesNotContain(faces, face => face.IsLoading);
    }

    [Fact]
    public void Without_auto_the_battle_waits_for_each_tap_and_says_so_after_a_while()
    {
        Preferences.SetInt("QUEST_IsAuto", 0);
        var scene = game.StartQuest(QuestId, Party);
        game.WaitUntil("the wave", () => scene.CurrentState is IngameStateBattle);
        game.Do("wait 3s", "don't see #INGAME_TAP", "wait for #INGAME_TAP");
        Assert.Single(scene.LogContents);

        game.Do("tap Field", "wait 3s", "don't see #INGAME_TAP", "wait for #INGAME_TAP");
        int rows = scene.LogContents.Count;
        game.Do("wait 5s");
        Assert.True(rows > 1);
        Assert.Equal(rows, scene.LogContents.Count);

        game.Do("tap Auto", "wait 3s");
        Assert.True(scene.LogContents.Count > rows);
        Assert.Equal(1, Preferences.GetInt("QUEST_IsAuto"));
    }

    [Theory]
    [InlineData("tap #YES", true)]
    [InlineData("tap #NO", false)]
    [InlineData("tap Skip", true)]
    public void The_answer_decides_whether_the_skill_is_used(string answer, bool isUsed)
    {
        var scene = game.StartQuest(QuestId, Party);
        game.Do("wait 2m for SkillConfirm");
        var (unit, rows) = (scene.BattleContext.GetOrderCharacter()!, scene.LogContents.Count);
        string skill = scene.IngameWaveContext.SkillConfirm.SkillName;

        game.Do(answer);
        game.WaitUntil("the turn", () => scene.LogContents.Count > rows);
        string turn = LogOf(scene)[rows..].First(row => row.StartsWith($"{unit.MonsterModel.GetName()} uses", StringComparison.Ordinal));
        Assert.Equal(isUsed, turn.Contains(skill, StringComparison.Ordinal));
    }

    [Fact]
    public void Skipping_with_skills_kept_for_the_boss_uses_none_before()
    {
        var scene = game.StartQuest(QuestId, Party);
        game.Do("tap #INGAME_STRATEGY_BOSS", "tap #INGAME_STRATEGY_BOSS", "tap Skip");
        scene.FightToTheEnd(() => game.Steps());

        var skills = scene.BattleContext.GetFriendCharacters(BattleSide.Player).SelectMany(
            unit => unit.Skills,
            (unit, skill) => $"{unit.MonsterModel.GetName()} uses {Caches.Master.GetSkill(skill.SkillId)?.GetName()}!");
        string[] log = LogOf(scene);
        int firstSkill = Array.FindIndex(log, row => skills.Any(used => row.StartsWith(used, StringComparison.Ordinal)));
        Assert.True(firstSkill > Array.IndexOf(log, "Wave3 begins"));
    }

    [Fact]
    public void A_party_that_runs_out_of_turns_is_told_why_it_has_lost()
    {
        var scene = game.StartQuest(QuestId, Party);
        scene.BattleContext.LimitTeamTurn = 1;
        game.Do("wait for #INGAME_OUT_OF_TURNS", "wait for #INGAME_DEFEAT");
        Assert.Equal((true, false), (scene.IsDecided, scene.IsWin));
        // Whoever skips reads it here, and with the advice.
        Assert.Equal([Texts.Get("INGAME_OUT_OF_TURNS"), "LOSE"], LogOf(scene)[^2..]);
        game.Do("tap #NEXT", "see #INGAME_TIPS1_TITLE", "see #INGAME_OUT_OF_TURNS");
    }

    [Fact]
    public void The_first_blow_falls_soon_after_the_wave_has_been_announced()
    {
        var scene = game.StartQuest(QuestId, Party);
        game.WaitUntil("the wave", () => scene.CurrentState is IngameStateBattle);
        double announced = Time.UnscaledElapsed;
        game.WaitUntil("a blow", () => scene.Battle.Controller.Context.MonsterViews.Any(view => view.Context.StatusContext.HealthSlider < 1));
        Assert.InRange(Time.UnscaledElapsed - announced, 0.5, 1.5);
    }

    [Fact]
    public void A_fight_is_over_when_it_is_celebrated_even_if_it_was_skipped()
    {
        Preferences.SetInt("QUEST_IsSkip", 1);
        var scene = game.StartQuest(QuestId, Party);
        game.Do("wait for #INGAME_CLEAR", "wait 2 frames");
        Assert.All(
            scene.Battle.Controller.Context.MonsterViews.Where(view => view.Context.IsDead), fallen => Assert.Equal(0, fallen.Object.Alpha));

        // From then on, nothing is seen of the field's foot until the result covers it.
        game.WaitUntil("the result", () =>
        {
            game.Do("don't see Auto");
            return scene.IngameResultHeadContext is not null;
        });
    }

    [Theory]
    [InlineData(false, false, 2.5, 3.2)]
    [InlineData(false, true, 0.5, 1)]
    [InlineData(true, false, 1.25, 1.8)]
    public void A_win_can_be_enjoyed_but_holds_up_nobody_who_taps_or_skips(bool skips, bool taps, double atLeast, double atMost)
    {
        Preferences.SetInt("QUEST_IsSkip", skips ? 1 : 0);
        var scene = Fight();
        double won = Time.UnscaledElapsed;
        if (taps) game.Do("tap Cheer");
        game.WaitUntil("the result", () => scene.IngameResultHeadContext is not null);
        Assert.InRange(Time.UnscaledElapsed - won, atLeast, atMost);
    }

    [Fact]
    public void A_second_briefing_starts_from_an_empty_field()
    {
        var scene = game.StartQuest(QuestId, Party);
        game.Do("wait 2m for SkillConfirm", "tap Skip");
        game.Do("wait for #RESULT_WIN");

        scene.Scene.StopAllCoroutines();
        scene.Battle.Attempt.Progress.currentWaveNum = 1;
        scene.ChangeState(IngameStateType.Briefing);
        game.WaitUntil("the wave", () => scene.CurrentState is IngameStateBattle);

        var battle = scene.BattleContext;
        var views = scene.Battle.Controller.Context.MonsterViews;
        Assert.Equal(battle.GetCharacters().Select(unit => unit.BattleId), views.Select(view => view.Context.BattleId));
        Assert.Equal((0, 0, "Wave1 begins"), (battle.TeamTurn, battle.MaxDamage, LogOf(scene)[0]));
        Assert.Single(LogOf(scene), row => row.EndsWith("begins", StringComparison.Ordinal));
        Assert.Equal(Vector2.One, scene.Battle.Controller.Context.Holder.PlayerFormationAnchor.Scale);
    }

    [Fact]
    public void An_error_that_leads_away_ends_the_battle_and_its_speed()
    {
        var scene = game.StartQuest(QuestId, Party);
        game.WaitUntil("some turns", () => scene.LogContents.Count > 20);
        Assert.Equal((2, 33), (Time.Scale, Time.TargetFrameRate));

        SystemManager.Instance.SceneLoader.Catalog.Replace(SceneType.Title, () => new BlankScene());
        SystemManager.Instance.JumpToTitle();
        game.Do("wait 1s");
        int rows = scene.LogContents.Count;
        game.Do("wait 5s");
        Assert.Equal((1, 30, rows), (Time.Scale, Time.TargetFrameRate, scene.LogContents.Count));
    }

    static TestGame NewGame()
    {
        var game = new TestGame(new PlaySetup { Account = Account.Veteran, Page = Boot.EmptyPage });
        game.Do($"form a quest party of \"{Members}\"");
        return game;
    }

    IngameStateManager Fight()
    {
        var scene = game.StartQuest(QuestId, Party);
        scene.FightToTheEnd(() => game.Steps());
        return scene;
    }

    static string[] LogOf(IngameStateManager scene) => scene.LogContents.Lines();

    sealed class BlankScene : SceneBase;
}
