namespace Quillmoor.Tests;

public sealed class FadeTests : HubTest
{
    FadeController Fade => Hub.FadeController;

    [Fact]
    public void A_fade_asked_for_during_another_only_waits_for_it()
    {
        Fade.FadeOut(completeCallback: () => Notes.Add("out"));
        Fade.FadeIn(0, () => Notes.Add("in"));
        Game.Steps(14);
        Assert.Empty(Notes);

        Game.Steps();
        Assert.Equal(["out", "in"], Notes);
        Assert.True(Fade.IsCovering);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_asks_for_a_cover_while_one_lifts_gets_it(bool isCovered)
    {
        if (isCovered) Fade.FadeOut(0);
        Game.Steps(2);
        var arriving = Game.Start(new[] { Fade.FadeIn() }.GetEnumerator());
        Game.Steps(5);
        Fade.FadeOut(completeCallback: () => Notes.Add(Fade.IsOpaque ? "covered" : "bare"));
        Game.Steps(13);
        Assert.False(arriving.IsDone);

        Game.Steps(3);
        Assert.Equal(["covered"], Notes);
        Assert.True(arriving.IsDone);
    }

    [Fact]
    public void A_callback_can_start_the_next_fade()
    {
        Fade.FadeIn(0, () => Fade.FadeOut(0, completeCallback: () => Notes.Add("out")));
        Assert.False(Fade.IsCovering);
        Game.Steps(2);

        Assert.Equal(["out"], Notes);
        Assert.True(Fade.IsCovering);
    }

    [Fact]
    public void The_cover_does_not_give_away_who_waits_at_the_end_of_the_road()
    {
        Caches.Master.SetMonsters([new() { id = 1383 }]);
        Assert.Null(GamePlayTips.GetMonster());

        Caches.Master.SetMonsters([new() { id = 1383 }, new() { id = 150 }]);
        Assert.Equal(150, GamePlayTips.GetMonster()?.id);
    }

    [Fact]
    public void No_tap_gets_through_before_a_routine_that_waits_for_the_fade_in_has_gone_on()
    {
        Fade.FadeOut(0);
        Game.Steps(2);
        var scene = Game.Start(new[] { Fade.FadeIn() }.GetEnumerator());
        Game.StepUntil(() => Stage.Service<Pointer>().HitAt(new(375, 600)) is null);
        Assert.True(scene.IsDone);
    }

    [Fact]
    public void The_indicator_stays_until_the_last_scope_has_ended()
    {
        Game.Steps();
        var outer = new ConnectingScope();
        var inner = new ConnectingScope();
        inner.Dispose();
        inner.Dispose();
        Hub.Connecting.Hide();
        Assert.NotNull(Stage.Service<Pointer>().HitAt(new(375, 600)));

        outer.Dispose();
        Assert.Null(Stage.Service<Pointer>().HitAt(new(375, 600)));
    }
}
