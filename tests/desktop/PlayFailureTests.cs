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
