/*
 * Opens a new monster's page and checks that its mark is gone on return, after the list is
 * reversed, and when the book is entered and searched afresh.
 */
using Quillmoor.Desktop;

namespace Quillmoor.Tests;

[Trait("Pace", "Slow")]
public sealed class BookSceneTests
{
    [Fact]
    public void A_page_that_was_read_loses_its_mark_at_once_and_for_good()
    {
        using var game = TestGame.Start(Account.Veteran);
        game.GoHome();
        FindKoeda();
        game.Do("see #NEW", "tap Cell", "tap Back", "wait 1s", "don't see #NEW", "tap Reverse", "wait 1s", "don't see #NEW", "tap Back");

        FindKoeda();
        game.Do("see \"001\"", "don't see #NEW");

        void FindKoeda() => game.Do("tap Book", "tap Search", "type \"koeda\"", "wait 1s");
    }
}
