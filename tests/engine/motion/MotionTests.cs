namespace Quillmoor.Tests;

public sealed class MotionTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    static MotionStep Step(string text) =>
        text.Split(", ").Select(pair => pair.Split('=')).Aggregate(new MotionStep(), (step, pair) => step.With(pair[0], pair[1]));

    static Animator Animate(params Motion[] motions)
    {
        var animator = new SceneObject("Monster").Add<Animator>();
        foreach (var motion in motions) animator.Add(motion.Name, () => motion);
        return animator;
    }

    [Fact]
    public void A_tween_reads_its_start_at_its_first_step_and_ends_exactly_on_time_and_target()
    {
        var thing = new SceneObject();
        var tween = thing.TweenAlpha(0.1f, 1).Eased(Ease.Linear);
        thing.Alpha = 0.7f;
        stage.Steps(15);
        Assert.Equal(0.4f, thing.Alpha, 3);
        Assert.Equal(15, stage.StepUntil(() => tween.IsDone));
        Assert.Equal(0.1f, thing.Alpha);
    }

    [Theory]
    [InlineData("complete", 2, true)]
    [InlineData("kill", 1, false)]
    [InlineData("destroy", 1, false)]
    public void A_tween_can_be_ended_early(string how, float scale, bool completes)
    {
        var thing = new SceneObject();
        bool completed = false;
        thing.TweenScale(2, 1).OnComplete(() => completed = true);
        if (how == "destroy") thing.Destroy();
        else thing.KillTweens(complete: how == "complete");
        stage.Seconds(2);
        Assert.Equal((scale, completes), (thing.Scale.X, completed));
    }

    [Fact]
    public void Yoyos_shakes_and_jumps_come_home_and_a_looped_sequence_calls_in_every_pass()
    {
        var thing = new SceneObject { X = 5 };
        int calls = 0;
        var all = new Sequence(thing)
            .Append(thing.TweenScale(1.2f, 0.1f).Loops(2, yoyo: true))
            .Join(thing.Shake(0.5f, 20))
            .Append(new Sequence().Append(new Sequence().OnComplete(() => calls++)))
            .Append(thing.Jump(20, 3, 0.5f))
            .Loops(3);
        Assert.Equal(90, stage.StepUntil(() => all.IsDone));
        Assert.Equal((3, 1f, 5f, 0f), (calls, thing.Scale.X, thing.X, thing.Y));
    }

    [Fact]
    public void A_motion_hides_what_comes_later_reports_its_end_once_and_goes_on_with_the_next()
    {
        var animator = Animate(
            new Motion("Hatch", [Step("scale=0 1.15 1, after=500, time=500")]) { Then = "Idle" },
            new Motion("Idle", [Step("y=0 -14 0, time=400")]) { Loops = true });
        int ends = 0;
        animator.Play("Hatch", () => ends++);
        stage.Steps(10);
        Assert.Equal((0f, 0), (animator.Object.Scale.X, ends));
        stage.Steps(20 + 12 * 2 + 6);
        Assert.Equal((1f, 1, "Idle"), (animator.Object.Scale.X, ends, animator.Current?.Name));
        Assert.Equal(-14, animator.Object.Y, 1);
    }

    [Fact]
    public void A_loop_hides_what_comes_later_in_every_pass()
    {
        var animator = Animate(new Motion("Twinkle", [Step("alpha=0 1, after=500, time=500")]) { Loops = true });
        animator.Play("Twinkle");
        stage.Steps(30 + 10);
        Assert.Equal(0, animator.Object.Alpha);
    }

    [Theory]
    [InlineData(1, 6)]
    [InlineData(2, 0)]
    public void A_sound_lands_with_its_picture_at_any_speed(float speed, int frame)
    {
        var cues = new Cues();
        Stage.Provide<ISoundCues>(cues);
        Time.Scale = speed;
        Animate(new Motion("Splash", [Step("after=400, time=100, sound=Water, lead=200")])).Play("Splash");
        Assert.Equal(frame, stage.StepUntil(() => cues.Played.Count > 0));
    }

    [Theory]
    [InlineData("another motion")]
    [InlineData("hidden")]
    [InlineData("destroyed")]
    public void A_motion_that_is_cut_short_pays_its_debt_at_once(string how)
    {
        var animator = Animate(new Motion("Attack", [Step("x=0 70 0, time=1000")]), new Motion("Hit", [Step("alpha=0.5, time=100")]));
        int ends = 0;
        animator.Play("Attack", () => ends++);
        stage.Steps(15);
        if (how == "another motion") animator.SetTrigger("Hit");
        else if (how == "hidden") animator.Object.SetActive(false);
        else animator.Object.Destroy();
        Assert.Equal(1, ends);
        stage.Seconds(2);
        Assert.Equal(1, ends);
        Assert.True(animator.IsDestroyed || animator.Object.X == 0);
    }

    [Fact]
    public void A_timeline_moves_its_bound_object_and_starts_each_clip_once_however_fast_it_runs()
    {
        var (owner, director) = (new SceneObject(), new SceneObject().Add<TimelineDirector>());
        director.Timeline = Timeline.TryParse("""
            <Timeline time="1000">
              <Track name="Owner"><Step x="40" time="300"/></Track>
              <Track name="Cues"><Hit after="600"/><Shake after="500" time="100"/></Track>
            </Timeline>
            """, "Attack");
        List<string> started = [];
        director.ClipStarted += clip => started.Add(clip.Kind);
        director.Bind("Owner", owner);
        Time.Scale = 100;
        director.Play();
        Assert.Equal(1, stage.StepUntil(() => !director.IsPlaying));
        Assert.Equal(["Shake", "Hit"], started);
        Assert.Equal(40, owner.X);
    }

    [Theory]
    [InlineData("<Step x='far'/>", "Attack(2): 'far' is no number")]
    [InlineData("<Step x='1,5'/>", "'1,5' is no number")]
    [InlineData("<Step x=''/>", "'' is no number")]
    [InlineData("<Step ease='bouncy'/>", "out-back")]
    [InlineData("<Step", "Attack(3)")]
    public void A_broken_timeline_gives_one_line_with_its_place(string step, string expected)
    {
        Assert.Null(Timeline.TryParse($"<Timeline><Track name='Owner'>\n{step}\n</Track></Timeline>", "Attack"));
        Assert.Contains(expected, Assert.Single(stage.Errors));
    }

    sealed class Cues : ISoundCues
    {
        public List<string> Played { get; } = [];

        public void Play(string cue) => Played.Add(cue);
    }
}
