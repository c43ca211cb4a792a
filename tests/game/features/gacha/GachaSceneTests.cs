using Quillmoor.Desktop;

namespace Quillmoor.Tests;

/// <summary>What a play can't arrange or see: the tour's draw, a draw asked for twice, and the speed of the show.</summary>
[Trait("Pace", "Slow")]
public sealed class GachaSceneTests : IDisposable
{
    readonly TestGame game = new(new PlaySetup { Account = Account.Veteran, Page = Boot.EmptyPage });

    public GachaSceneTests() => game.LogInQuickly();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_tours_draw_is_made_without_a_question()
    {
        var guide = EnterGuided();

        game.Do("tap Start", "tap OK until Result", "own 14900 \"Gem\"");

        Assert.Equal(1, guide.Endings);
    }

    [Theory]
    [InlineData("/gacha/detail")]
    [InlineData("/gacha/execute")]
    public void The_tour_goes_on_when_its_draw_is_refused(string path)
    {
        game.Do($"fail {path} with notify");
        var guide = EnterGuided();

        game.Do("tap #CLOSE", "tap Detail", "own 15000 \"Gem\"");

        Assert.Equal(1, guide.Endings);
    }

    [Fact]
    public void A_second_yes_while_the_first_is_under_way_pays_nothing()
    {
        SystemManager.Instance.GoTo(SceneType.Gacha);
        game.Do("tap Detail beside \"Feather Festival Draw\"", "delay /gacha/execute by 2s", "tap DrawOne", "wait for Yes");
        var question = SystemManager.Instance.OverContentParent.Children[^1].Get<ContextBehaviour>()?.BindContext;

        question?.Invoke("SelectDraw");
        question?.Invoke("SelectDraw");

        game.Do("wait for Start", "wait 3s", "own 14900 \"Gem\"");
    }

    [Theory]
    [InlineData("wait for OK")]
    [InlineData("tap SkipAll")]
    public void A_tap_hurries_the_eggs_and_nothing_after_them(string next)
    {
        EnterGuided();
        game.Do("tap Start", "tap at 375 1000");
        Assert.Equal(1, Time.Scale); // Half of a double click.
        game.Do("wait 1s", "tap at 375 1000");
        Assert.True(Time.Scale > 1);

        game.Do(next, "wait 2 frames");

        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void A_tickets_odds_open_over_any_screen()
    {
        SystemManager.Instance.OpenGachaTicketProvidingRatio(1);

        game.Do(
            "wait for \"Rarity 4+ Ticket\"", "don't see \"15%\"", "tap Section", "see \"15%\"", "tap Close", "wait until Section is gone");
    }

    static Guide EnterGuided()
    {
        var guide = new Guide();
        Stage.Provide<IGachaGuide>(guide);
        SystemManager.Instance.GoTo(SceneType.Gacha);
        return guide;
    }

    sealed class Guide : IGachaGuide
    {
        public int Endings { get; private set; }

        public bool IsFirstDraw => Endings == 0;

        public void FirstDrawEnded(bool isDrawn) => Endings++;
    }
}
