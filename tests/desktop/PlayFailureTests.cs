using Quillmoor.Desktop;

namespace Quillmoor.Tests;

public class PlayFailureTests
{
    [Fact]
    public void A_thing_that_does_not_exist_fails_its_step()
    {
        using var game = TestGame.Start(Account.Veteran);
        foreach (var (step, mistake) in new[]
        {
            ("give \"Arena Tea 3\"", "is not like 'Gold 120'"),
            ("give \"Gold 99999999999\"", "too large"),
            ("give \"Star:118\"", "there is no row 118"),
            ("start the last quest of dungeon 99", "there is no row 99"),
            ("restart without \"divice.key\"", "There was no divice.key"),
            ("restart without \"../*\"", "leads out of the play's folder"),
            ("picture /diary", "leads out of the play's folder"),
        })
            Assert.Contains(mistake, Assert.Throws<PlayFailure>(() => game.Do(step)).Message);
    }

    [Theory, InlineData("text"), InlineData("picture")]
    public void What_is_missing_fails_a_play(string kind)
    {
        using var game = new TestGame(new PlaySetup { Page = Boot.EmptyPage });
        string name = $"no-such-{kind}";
        if (kind == "text") Texts.Get(name);
        else BuiltInPictures.Instance.Find(name);
        Assert.Contains(name, Assert.Throws<PlayFailure>(() => game.Steps()).Message);
    }

    [Fact]
    public void A_play_sees_whole_words_and_numbers_only()
    {
        using var game = new TestGame(new PlaySetup { Page = Boot.EmptyPage });
        ShellServices.Open(new ErrorDialogParameter { text = "Offers: 52/50, 0.5%, 21,000, 72h, HP50%で復活" });
        game.Do("see \"52/50\"", "see \"0.5%\"", "see \"21,000\"", "see \"72h\"", "see \"50%\"");
        game.Do("don't see \"Offer\"", "don't see \"2/50\"", "don't see \"5%\"", "don't see \"1,000\"", "don't see \"21\"", "don't see \"72\"");
    }

    [Theory]
    // A page without the header, a new one that names the gold, and the header again.
    [InlineData("give \"Gold 1000\"", "tap 1st Cell", "wait 2s", "tap Grow", "wait 7s", "tap Back", "tap Back", "wait 7s")]
    [InlineData("tap 1st Cell", "wait 2s", "set stamina 3", "tap Back", "wait 7s")]
    // The next day, the game fetches only the monsters again.
    [InlineData("set \"Gold 0\"", "skip 1d", "wait 7s")]
    public void What_a_play_has_changed_is_missed_on_no_page_until_the_game_has_heard_of_it(params string[] steps)
    {
        using var game = new TestGame(new PlaySetup { Account = Account.Veteran }) { IsWatched = true };
        game.GoHome();
        game.Do(["tap MonsterBox", "wait for Cell", .. steps]);
    }

    [Fact]
    public void A_price_holds_however_often_the_news_of_a_failed_payment_is_tapped()
    {
        using var game = new TestGame(new PlaySetup { Account = Account.Veteran }) { IsWatched = true };
        game.GoHome();
        game.Do("tap Gacha", "tap Detail beside \"Pedlar's Basket|ゴールドガチャ\"", "tap DrawTen", "tap Yes", "tap Start", "tap SkipAll");
        // The result makes way for the question, so no price stands behind the news.
        game.Do("fail /gacha/execute with garbage", "tap DrawTen", "tap Yes", "wait for #OK");
        game.Do("tap at 375 300", "tap at 375 300", "tap #OK", "wait 3s", "own 235000 \"Gold\"");
    }

    [Fact]
    public void Gold_from_an_egg_may_stand_in_the_header_before_the_server_has_heard_of_it()
    {
        using var game = new TestGame(new PlaySetup { Account = Account.Veteran }) { IsWatched = true };
        game.Do("lay \"Gold 500\" in nest 3");
        game.GoHome();
        // Once it has heard of one egg, ten seconds pass before it hears of the next.
        int reported = game.Server.Player.User.totalHatchedEggCount;
        game.Do("tap 2nd Egg");
        while (game.Server.Player.User.totalHatchedEggCount == reported) game.Steps();
        game.Do("tap 1st Egg", "wait 7s", "see \"255500\"", "own 255000 \"Gold\"", "wait 4s", "own 255500 \"Gold\"");
    }

    /// <summary>As by a test whose constructor has thrown, which nobody disposes.</summary>
    [Fact]
    public void A_game_that_was_left_open_ends_with_its_server_when_the_next_begins()
    {
        var left = new TestGame(new PlaySetup { Page = Boot.EmptyPage });
        using var next = new TestGame(new PlaySetup { Page = Boot.EmptyPage });
        next.Steps();
        Assert.Throws<PlayFailure>(() => left.Server);
        Assert.Throws<ObjectDisposedException>(() => left.Steps());
    }
}
