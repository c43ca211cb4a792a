/*
 * Checks what a skill's timeline does to the field: when the results land, where the owner moves,
 * and that everything returns to its place. Most tests send timeline text through Play, or a
 * shipped file through Field.PlaySkill, and watch the foe's health and the poses of the views
 * while the game steps. Others drive a BattlePlayableSequence directly, to test a move or a
 * delivery without a timeline around it. Hit, Blow and WithClips build the input, and PoseOf makes
 * a whole pose comparable.
 */
namespace Quillmoor.Tests;

public class SkillTimelineTests : BattlefieldTest
{
    int Health => FoeView.Context.StatusContext.CurrentHealth;

    public static MatrixTheoryData<string, MonsterBuild, int> Blows =>
        new(["CommonAttack", "SkillAttack"], Enum.GetValues<MonsterBuild>(), [1, 3]);

    /// <summary>
    /// Lists the folder itself, so a timeline that is added there is tested without a change here.
    /// Sorting keeps the order of the cases the same everywhere.
    /// </summary>
    public static TheoryData<string> Shipped() =>
        [.. Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "content", "recipes", "timelines")).Order()];

    [Theory]
    [MemberData(nameof(Shipped))]
    public void Every_timeline_shows_each_result_once_and_leaves_its_owner_as_it_stood(string file)
    {
        // The pose is taken after the units have settled; otherwise their arrival would count as a
        // difference.
        Game.Steps(40);
        var before = PoseOf(HeroView);

        Game.Run(Play(File.ReadAllText(file), [.. Enumerable.Repeat(10, 6).Select(Blow)]));
        Game.Steps(30);

        // Six blows of 10 take 100 down to 40. A lost result would leave more and a repeated one
        // less.
        Assert.Equal((40, before), (Health, PoseOf(HeroView)));
        Assert.Equal((0, 0, 0), (Holder.MonsterAndBGAnchor.X, Holder.MonsterAndBGAnchor.Y, Holder.Shade.Alpha));
    }

    [Theory]
    [MemberData(nameof(Blows))]
    public void Each_build_reaches_its_target_as_the_blow_lands_and_ends_as_it_stood(string timeline, MonsterBuild build, int speed)
    {
        const float Reach = 60;
        var striker = Add(BattleSide.Player);
        // Set before the view is created, so that the view is built for this race.
        striker.MonsterModel.raceType = (int)build;
        var view = Field.CreateMonster(new MonsterViewContext(), striker);
        Game.Steps(40);
        string before = PoseOf(view);

        // At speed 3 each step covers three times the time, so the blow has to meet the reach in
        // coarser steps too.
        Time.Scale = speed;
        string file = Path.Combine(AppContext.BaseDirectory, "content", "recipes", "timelines", $"{timeline}.xml");
        var playing = Game.Start(Field.PlaySkill(Timeline.TryParse(File.ReadAllText(file), timeline), striker.BattleId, [Blow(10)]));
        Game.StepUntil(() => Health < 100);
        // Looked at in the step in which the health first falls: the stance has to be 60 to 120
        // ahead at that moment.
        Assert.InRange(view.Node("stance").X, Reach, 2 * Reach);

        Game.StepUntil(() => playing.IsDone);
        Game.Steps(30);
        Assert.Equal(before, PoseOf(view));
    }

    [Theory]
    [InlineData("SpecialAttack", MonsterBuild.Dragon)]
    [InlineData("CommonAttack", MonsterBuild.Bird)]
    [InlineData("CommonAttack", MonsterBuild.Golem)]
    public void Whoever_leaps_in_the_highest_place_keeps_its_head_below_the_counters(string timeline, MonsterBuild build)
    {
        const float Counters = 80;
        var striker = Add(BattleSide.Player);
        striker.MonsterModel.raceType = (int)build;
        var view = Field.CreateMonster(new MonsterViewContext(), striker);
        view.Take(new Stand(new Vector2(80, 244), Scale: 1));
        FoeView.Take(new Stand(new Vector2(-80, 244), Scale: 1));
        Game.Steps(40);
        float before = HeadOf(view);

        string file = Path.Combine(AppContext.BaseDirectory, "content", "recipes", "timelines", $"{timeline}.xml");
        var playing = Game.Start(Field.PlaySkill(Timeline.TryParse(File.ReadAllText(file), timeline), striker.BattleId, [Blow(10)]));
        float highest = before;
        // The condition is evaluated at each step, so it also serves to record the highest point
        // of the leap.
        Game.StepUntil(() =>
        {
            highest = Math.Min(highest, HeadOf(view));
            return playing.IsDone;
        });
        // A smaller value is higher up. The head has to rise by at least 20, or there was no leap,
        // and must not pass 80, where the counters end.
        Assert.InRange(highest, Counters, before - 20);

        // World Y grows upwards, so it is taken from the height of the canvas to get the distance
        // of the head from the upper edge.
        static float HeadOf(MonsterView view) => Canvas.Current.Size.Y - view.Node("body").WorldPosition.Y - view.Height;
    }

    [Fact]
    public void Clips_deliver_results_in_their_order_and_the_end_delivers_the_rest()
    {
        // One clip for three blows: the first takes 1 and leaves 99. The other two come together
        // when the timeline ends, so the next change goes straight to 99 - 10 - 20 = 69.
        var playing = Game.Start(Play(WithClips("""<TakeEffect after="500"/>"""), [Blow(1), Blow(10), Blow(20)]));

        Game.StepUntil(() => Health < 100);
        Assert.Equal((99, false), (Health, playing.IsDone));
        Game.StepUntil(() => Health < 99);
        Assert.Equal((69, true), (Health, playing.IsDone));
    }

    /// <summary>
    /// More clips than results, names that nothing answers to, and text that is not well-formed. In
    /// each case the single blow of 30 has to leave 70.
    /// </summary>
    [Theory]
    [InlineData("""<TakeEffect/><TakeEffect after="100"/><TakeEffect after="200"/>""")]
    [InlineData("""<Dance/><VisualEffect vfx="VFXNothing"/><Move to="Nowhere"/>""")]
    [InlineData("<broken")]
    public void Whatever_is_wrong_with_a_timeline_its_hit_arrives_once(string clips)
    {
        Game.Run(Play(WithClips(clips), [Blow(30)]));
        Assert.Equal(70, Health);
    }

    [Fact]
    public void Blows_of_one_effect_on_one_unit_come_one_after_another()
    {
        var flurry = new EffectResult([.. Enumerable.Repeat(5, 3).Select(Hit)]);
        // Finish delivers the effect at once, but shows just the first of its three numbers. The
        // others follow within 5 to 10 steps, and the health ends at 100 - 3 * 5 = 85.
        new BattlePlayableSequence(Field, HeroView, [flurry]).Finish();
        Assert.Single(Holder.NumberAnchor.Children);

        Assert.InRange(Game.StepUntil(() => Holder.NumberAnchor.Children.Count == 3), 5, 10);
        Assert.Equal(85, Health);
    }

    [Fact]
    public void The_owner_runs_to_the_foe_that_it_strikes_and_not_to_the_friend_that_it_heals()
    {
        var friend = Field.CreateMonster(new MonsterViewContext(), Add(BattleSide.Player));
        var healing = new EffectResult([new(friend.Context.BattleId, EffectResultType.Heal, 5)]);

        // The healing comes first and last, so neither the first nor the last result may decide
        // who the main target is.
        new BattlePlayableSequence(Field, HeroView, [healing, Blow(5), healing])
            .Move(0.1f, MoveLocator.MainTarget, null, new Vector2(-100, 0), default);
        Game.Steps(10);

        Assert.Equal(FoeView.Object.WorldPosition - new Vector2(100, 0), HeroView.Object.WorldPosition);
    }

    [Fact]
    public void The_owner_runs_to_the_foe_that_its_blow_fells_and_not_to_the_one_that_a_later_effect_reaches()
    {
        var next = Field.CreateMonster(new MonsterViewContext(), Add(BattleSide.Enemy));
        // Moved 200 away from the foe, so that the end of the run tells which of the two was
        // chosen.
        next.Take(new Stand(FoeView.Home + new Vector2(0, 200), Scale: 1));
        var ailment = new EffectResult([new(next.Context.BattleId, EffectResultType.Status)]) { PerformancId = "" };

        new BattlePlayableSequence(Field, HeroView, [Blow(100), ailment])
            .Move(0.1f, MoveLocator.MainTarget, null, new Vector2(-100, 0), default);
        Game.Steps(10);

        Assert.Equal(FoeView.Object.WorldPosition - new Vector2(100, 0), HeroView.Object.WorldPosition);
    }

    [Theory]
    [InlineData("""<Move to="MainTarget" after="300" time="500"/>""", true)]
    [InlineData("""<Move to="Origin" forward="44" after="300" time="500"/>""", false)]
    public void Whoever_runs_at_a_foe_passes_before_all_plates_and_is_back_in_its_row_afterwards(string clips, bool isInFront)
    {
        // With a second unit in the row, the comparison at the end also shows whether the hero
        // came back to its old position among its siblings.
        Field.CreateMonster(new MonsterViewContext(), Add(BattleSide.Player));
        var before = HeroView.Object.WorldPosition;
        var row = Holder.PlayerFormationAnchor.Children.ToList();

        var playing = Game.Start(Play(WithClips(clips), []));
        Game.StepUntil(() => HeroView.Object.GetInChildren<TimelineDirector>() is not null);
        // Checked before the move begins: the change of anchor must not shift the unit on the
        // screen.
        Assert.Equal((isInFront, before), (HeroView.Object.IsInside(Holder.FrontAnchor), HeroView.Object.WorldPosition));

        Game.StepUntil(() => playing.IsDone);
        Assert.Equal(row, Holder.PlayerFormationAnchor.Children);
        Assert.Empty(Holder.FrontAnchor.Children);
    }

    [Fact]
    public void A_huge_owner_stops_further_from_its_target()
    {
        HeroView.Take(new Stand(HeroView.Home, Scale: 2));
        new BattlePlayableSequence(Field, HeroView, [Blow(5)]).Move(0.1f, MoveLocator.MainTarget, null, new Vector2(-100, 0), default);
        Game.Steps(10);

        // At double size the owner keeps half of its Size.X as additional distance: with a Size.X
        // of 120 it would stop 160 away instead of 100.
        Assert.Equal(FoeView.Object.WorldPosition - new Vector2(100 + HeroView.Object.Size.X / 2, 0), HeroView.Object.WorldPosition);
    }

    [Fact]
    public void A_blow_at_nobody_goes_forward_all_the_same()
    {
        float home = HeroView.Object.WorldPosition.X;
        new BattlePlayableSequence(Field, HeroView, []).Move(0.1f, MoveLocator.MainTarget, null, new Vector2(-170, 0), default);
        Game.Steps(10);
        // Without results there is no target to measure from. Any way forward that ends before the
        // foe will do.
        Assert.InRange(HeroView.Object.WorldPosition.X, home + 1, FoeView.Object.WorldPosition.X);
    }

    /// <summary>
    /// The clips go in as raw text, so a broken one breaks the whole timeline, which one test
    /// relies on.
    /// </summary>
    static string WithClips(string clips) => $"""<Timeline time="1000"><Track name="BattlePlayable">{clips}</Track></Timeline>""";

    /// <summary>
    /// Covers the view and the three nodes below it that a timeline can move. The texts are
    /// compared exactly, without tolerance.
    /// </summary>
    static string PoseOf(MonsterView view) => string.Join(' ',
        new[] { view.Object, view.Node("stance"), view.Node("body"), view.Node("figure") }.Select(part => (part.AnchoredPosition, part.X, part.Y, part.Scale, part.Turn)));

    EffectTargetResult Hit(int damage) => new(Foe.BattleId, EffectResultType.Damage, damage);

    EffectResult Blow(int damage) => new([Hit(damage)]);

    IEnumerator Play(string timeline, EffectResult[] results) =>
        Field.PlaySkill(Timeline.TryParse(timeline, "Test"), Hero.BattleId, results);
}
