/*
 * Checks how a ResultPlayer turns the queued results of a battle into log rows, cutins, moods and
 * changes of the shown health. A test queues results in Context.ResultQueue, through QueueSkill,
 * the battle logic or directly, and then plays them. Game.Run plays to the end and returns the
 * frames that this took, whereas Game.Start leaves the playback under way, so that the test can
 * step and look in between. The log fills onScreen, which the tests read back through Headline.
 * The options given to PlayerWith decide between the ways of a quest and of a duel.
 */
namespace Quillmoor.Tests;

public class ResultPlayerTests : BattlefieldTest
{
    readonly Collection<Context> onScreen = [];
    readonly BattleLog log;
    /// <summary>
    /// Starts as the player of a quest; the tests about duels replace it before they play anything.
    /// </summary>
    ResultPlayer player;
    /// <summary>
    /// Read through a closure each time the cutins ask, so setting it in the middle of a playback
    /// counts as a tap.
    /// </summary>
    bool hasTapped;

    public ResultPlayerTests()
    {
        log = new BattleLog(onScreen);
        player = PlayerWith(PlaybackOptions.Quest);
    }

    bool ShowsCutin => Holder.CutinAnchor.Children.Count > 0;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_batch_goes_on_top_of_the_log_with_its_totals_last(bool skips)
    {
        SystemManager.Instance.IngameEffectSkip = skips;
        log.BeginWave("Wave1");
        // Played before the batch is queued, so that the frames counted below belong to the batch
        // alone.
        Game.Run(player.PerformEffectResultQueue());
        Context.ResultQueue.Enqueue(new PassiveResult(Hero.BattleId, PassiveEffectType.Guts, PassiveResultTiming.Enter, []));
        QueueSkill(SkillFactory.NORMAL_ATTACK_SKILL_ID);

        int frames = Game.Run(player.PerformEffectResultQueue());

        // Within a batch the later row stands first: the skill comes before Guts, although Guts
        // was queued first. On the screen the batch goes above the wave, in the whole log it goes
        // after it, and its own rows keep the same order in both.
        string[] batch = ["", "M1 uses Skill 1!", "<sprite name=status/guts> Guts is cast on M1"];
        Assert.Equal([.. batch, "Wave1"], onScreen.Select(Headline));
        Assert.Equal(["Wave1", .. batch], log.Whole.Select(Headline));
        // Skipping takes no frame and leaves the shown health at 100. Otherwise the default blow
        // of QueueSkill takes 30 from it.
        Assert.Equal((skips, skips ? 100 : 70), (frames == 0, FoeView.Context.StatusContext.CurrentHealth));
    }

    [Fact]
    public void A_bonus_that_grows_for_each_monster_in_turn_is_told_once_a_round()
    {
        // Two rounds of three owners, the second in another order. Each owner brings two stats, so
        // twelve results in six runs have to shrink to two rows.
        foreach (int owner in new[] { 0, 1, 2, 1, 0, 2 })
        {
            foreach (var stat in new[] { PassiveEffectType.AttackBoost, PassiveEffectType.SpeedBoost })
                Context.ResultQueue.Enqueue(new PassiveResult(owner, stat, PassiveResultTiming.Execute, [], IsEventBonus: true));
            Game.Run(player.PerformEffectResultQueue());
        }

        Assert.Equal(2, log.Whole.Select(Headline).Count(text => text.Contains("battle bonus")));
    }

    /// <summary>
    /// Rarity 4 is enough and 3 is not. A common attack or a start skill goes without a cutin even
    /// at rarity 6.
    /// </summary>
    [Theory]
    [InlineData(4, false, false, true)]
    [InlineData(3, false, false, false)]
    [InlineData(6, true, false, false)]
    [InlineData(6, false, true, false)]
    public void Only_the_active_skill_of_a_rare_monster_has_a_cutin(int rarity, bool isCommonAttack, bool isStartSkill, bool hasCutin)
    {
        Hero.MonsterModel.rarity = rarity;
        QueueSkill(isCommonAttack ? SkillFactory.CONFUSED_ATTACK_SKILL_ID : Masters.AddSkill(Effects.Attack()).id);

        // Starting already plays the first stretch, so the cutin can be looked for without a step.
        var playing = Game.Start(player.PerformEffectResultQueue(isStartSkill));
        Assert.Equal(hasCutin, ShowsCutin);
        Game.StepUntil(() => playing.IsDone);
        Assert.False(ShowsCutin || HeroView.Context.IsSkillAction);
    }

    /// <summary>
    /// Healing one's own side brings the smile. A miss still counts as harm, and so does damage to
    /// the own side.
    /// </summary>
    [Theory]
    [InlineData(EffectResultType.Heal, BattleSide.Player, true)]
    [InlineData(EffectResultType.Damage, BattleSide.Enemy, false)]
    [InlineData(EffectResultType.Miss, BattleSide.Enemy, false)]
    [InlineData(EffectResultType.Damage, BattleSide.Player, false)]
    public void Only_who_harms_nobody_smiles_over_its_skill(EffectResultType type, BattleSide side, bool smiles)
    {
        QueueSkill(SkillFactory.NORMAL_ATTACK_SKILL_ID, new((side == BattleSide.Player ? Hero : Foe).BattleId, type, 30));

        var playing = Game.Start(player.PerformEffectResultQueue());
        Assert.Equal((smiles, !smiles), (HeroView.Context.IsGlad, HeroView.Context.IsFierce));
        Game.StepUntil(() => playing.IsDone);
        // Both moods have to be gone at the end, or the face would stay with the unit after its
        // skill.
        Assert.False(HeroView.Context.IsGlad || HeroView.Context.IsFierce);
    }

    [Fact]
    public void A_tap_ends_a_skills_cutin_but_not_the_skill()
    {
        Hero.MonsterModel.rarity = 5;
        QueueSkill(Masters.AddSkill(Effects.Attack()).id);
        var playing = Game.Start(player.PerformEffectResultQueue());
        Game.Steps(5);
        hasTapped = true;

        // One step after the tap the cutin is gone. The health of 70 further down shows that the
        // skill itself still struck for its 30.
        Assert.Equal(1, Game.StepUntil(() => !ShowsCutin));
        Game.StepUntil(() => playing.IsDone);
        Assert.Equal(70, FoeView.Context.StatusContext.CurrentHealth);
    }

    [Fact]
    public void The_land_does_not_light_up_between_a_skills_cutin_and_the_skill()
    {
        Hero.MonsterModel.rarity = 5;
        QueueSkill(Masters.AddSkill(Effects.Attack()).id);
        Game.Start(player.PerformEffectResultQueue());

        Game.StepUntil(() => !ShowsCutin);
        // Looked at in the very step in which the cutin disappears: a shade that was lifted and
        // lowered again in between would be caught here.
        Assert.Equal(1, Holder.Shade.Alpha);
    }

    [Fact]
    public void A_party_skill_hits_after_its_cutin_which_skipping_ends()
    {
        Logic.ExecutePartySkill(Masters.AddSkill(Effects.Attack()).id);
        // The logic queues the cast with effects of its own. It is taken out and put back with one
        // known blow of 10 on the hero, so that the health to expect is 90.
        Context.ResultQueue.TryDequeue(out var cast);
        var blow = new EffectResult([new(Hero.BattleId, EffectResultType.Damage, 10)]);
        Context.ResultQueue.Enqueue(Assert.IsType<PartySkillResult>(cast) with { EffectResults = [blow] });

        var playing = Game.Start(player.PerformEffectResultQueue());
        Game.Steps(20);
        Assert.Equal((true, 100), (ShowsCutin, HeroView.Context.StatusContext.CurrentHealth));
        // Twenty steps are inside the cutin and the blow has not landed. Skipping from here has to
        // end the cutin and still deliver the blow, both within two steps.
        SystemManager.Instance.IngameEffectSkip = true;
        Game.Steps(2);
        Assert.Equal((true, 90), (playing.IsDone, HeroView.Context.StatusContext.CurrentHealth));
    }

    [Fact]
    public void Only_the_first_party_skill_of_a_battle_holds_it_up()
    {
        int skillId = Masters.AddSkill(Effects.Attack()).id;
        int[] frames = [.. Enumerable.Range(0, 3).Select(_ =>
        {
            Logic.ExecutePartySkill(skillId);
            return Game.Run(player.PerformEffectResultQueue());
        })];

        // The first run waits 38 frames for its cutin. The later ones return at once while their
        // cutin is still on the screen, and it goes away without the player.
        Assert.Equal([38, 0, 0], frames);
        Assert.True(ShowsCutin);
        Game.StepUntil(() => !ShowsCutin);
    }

    [Fact]
    public void A_duel_logs_a_result_before_showing_it_and_changes_parties_in_their_turn()
    {
        player = PlayerWith(PlaybackOptions.Duel);
        List<int> healthAtChange = [];
        // Stands in for the change of party: it notes the foe's health at that moment and drops
        // what the hero still has in the queue.
        player.ChangeParty = change => Array.Empty<object>().GetEnumerator().Then(() =>
        {
            healthAtChange.Add(FoeView.Context.StatusContext.CurrentHealth);
            Context.RemoveResultQueue([Hero.BattleId]);
        });
        log.Announce("START");
        QueueSkill(SkillFactory.NORMAL_ATTACK_SKILL_ID);
        Context.ResultQueue.Enqueue(new PartyChangeResult(BattleSide.Player, 2));
        // Queued behind the change, this skill falls to RemoveResultQueue. That is why the log
        // ends with two rows, START and the first skill.
        QueueSkill(SkillFactory.NORMAL_ATTACK_SKILL_ID);

        var playing = Game.Start(player.PerformEffectResultQueue());
        Assert.Equal(["START", "M1 uses Skill 1!"], log.Whole.Select(Headline));
        Assert.Equal(100, FoeView.Context.StatusContext.CurrentHealth);

        Game.StepUntil(() => playing.IsDone);
        // The first skill had already taken its 30 when the parties changed, and the change came
        // once.
        Assert.Equal([70], healthAtChange);
        Assert.Equal(2, log.Whole.Count);
    }

    /// <summary>
    /// At triple speed the 38 frames of the cutin shrink to 13 in a duel (38 / 3, rounded up) and
    /// stay 38 in a quest. The pause for an effect without targets exists in the duel alone.
    /// </summary>
    [Theory]
    [InlineData(false, 38, 0)]
    [InlineData(true, 13, 3)]
    public void In_a_duel_the_party_cutin_follows_the_speed_and_an_effect_without_targets_gets_its_pause(bool isDuel, int cutin, int pause)
    {
        player = PlayerWith(isDuel ? PlaybackOptions.Duel : PlaybackOptions.Quest);
        Time.Scale = 3;
        Logic.ExecutePartySkill(Masters.AddSkill(Effects.Attack()).id);
        Assert.Equal(cutin, Game.Run(player.PerformEffectResultQueue()));

        Context.ResultQueue.Enqueue(new PassiveResult(Hero.BattleId, PassiveEffectType.Guts, PassiveResultTiming.Execute, []));
        Assert.Equal(pause, Game.Run(player.PerformEffectResultQueue()));
    }

    [Theory]
    [InlineData(PassiveResultTiming.Enter, "VFXPoisonEnter")]
    [InlineData(PassiveResultTiming.Execute, "VFXPoisonExecute")]
    [InlineData(PassiveResultTiming.Exit, null)]
    public void A_state_has_one_sign_when_it_comes_and_another_when_it_acts(PassiveResultTiming timing, string? sign)
    {
        var touch = new EffectResult([new(Foe.BattleId, EffectResultType.Status)]);
        Context.ResultQueue.Enqueue(new PassiveResult(Foe.BattleId, PassiveEffectType.Poison, timing, [touch]));
        Game.Start(player.PerformEffectResultQueue());
        // SingleOrDefault also fails the test if two signs hang on the unit at once.
        Assert.Equal(sign, FoeView.Node("Center").Children.SingleOrDefault()?.Name);
    }

    ResultPlayer PlayerWith(PlaybackOptions options) => new(Context, Field, new Cutins(Holder.CutinAnchor, () => hasTapped), log, options);

    /// <summary>
    /// The hero is the one who casts. Without a result given, the skill deals 30 damage to the foe.
    /// </summary>
    void QueueSkill(int skillId, EffectTargetResult? result = null)
    {
        // Skills that a test has just added to Masters have to reach the cache before the player
        // looks them up.
        Caches.Master.SetSkills([.. Masters.Skills]);
        var effect = new EffectResult([result ?? new(Foe.BattleId, EffectResultType.Damage, 30)]);
        Context.ResultQueue.Enqueue(new SkillResult(Hero.BattleId, new Skill(skillId, 0, []), [effect]));
    }

    /// <summary>
    /// Knows two kinds of rows; a third kind would fail at the cast.
    /// </summary>
    static string Headline(Context row) => row is LogContentActionContext action ? action.Text : ((LogContentSystemContext)row).Text;
}
