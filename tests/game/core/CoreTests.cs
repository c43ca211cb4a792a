namespace Quillmoor.Tests;

public sealed class CoreTests
{
    int ticks;

    IEnumerator Tick()
    {
        for (; ; ticks++) yield return new WaitForFrames(1);
    }

    [Fact]
    public void Stop_ends_only_the_latest_routine_and_the_others_outlive_scenes()
    {
        using var stage = new TestStage();
        GlobalCoroutine.Run(Tick());
        _ = GlobalCoroutine.RunFixedTick(Tick(), 30, 5);
        GlobalCoroutine.Stop();
        Scenes.Load("Next");
        stage.Steps(4);
        Assert.Equal(4, ticks);
    }

    [Theory]
    [InlineData(new[] { 1f / 30 }, 1)]
    [InlineData(new[] { 0.11f, 0.03f }, 4)]
    [InlineData(new[] { 0.5f, 0.03f }, 5)]
    public void The_fixed_tick_keeps_a_remainder_but_drops_a_backlog(float[] frames, int expected)
    {
        using var stage = new TestStage();
        _ = GlobalCoroutine.RunFixedTick(Tick(), 30, 5);
        foreach (float seconds in frames) Stage.Current.Step(seconds);
        Assert.Equal(expected, ticks + 1);
    }

    [Fact]
    public void A_tick_that_stops_its_own_loop_is_the_last_of_its_burst()
    {
        using var stage = new TestStage();
        _ = GlobalCoroutine.RunFixedTick(StopAtOnce(), 30, 5);
        Stage.Current.Step(0.5f);
        Assert.Equal(1, ticks);

        IEnumerator StopAtOnce()
        {
            while (true)
            {
                ticks++;
                GlobalCoroutine.Stop();
                yield return null;
            }
        }
    }

    [Fact]
    public void A_second_copy_of_a_singleton_destroys_its_own_object()
    {
        using var stage = new TestStage();
        var first = GlobalCoroutine.Instance;
        Assert.True(new SceneObject().Add<GlobalCoroutine>().Object.IsDestroyed);
        Assert.Same(first, GlobalCoroutine.Instance);
    }

    [Theory]
    [InlineData(true, "result 3, done")]
    [InlineData(false, "error full, done")]
    public void A_future_tells_its_outcome_before_its_completion(bool succeeds, string expected)
    {
        List<string> told = [];
        var future = new Future<int, string>();
        future.ObserveComplete(() => told.Add("done")).ObserveSuccess(n => told.Add($"result {n}"))
            .ObserveFailed(why => told.Add($"error {why}"));
        if (succeeds) future.Success(3);
        else future.Failed("full");
        Assert.Equal(expected, string.Join(", ", told));
        Assert.False(future.KeepWaiting);
    }

    [Theory]
    [InlineData("https://example.org/help", true)]
    [InlineData("mailto:help@example.org?device=PC", true)]
    [InlineData("file:///bin/sh", false)]
    [InlineData("calc.exe", false)]
    public void Only_web_and_mail_addresses_are_opened(string link, bool expected)
    {
        bool opened = false;
        using var stage = new TestStage(platform => platform with { OpenLink = _ => opened = true });
        ApplicationExtensions.OpenURL(link);
        Assert.Equal(expected, opened);
    }
}
