/*
 * Measures rectangles on the canvas to make sure that plates and tags leave the monsters visible,
 * on their own pages and at home. InsistOnRoom compares the topmost figure with the plates named
 * by the test, while the home test compares the pets with the tag and with one another. Both find
 * their things through All, which keeps what the renderer shows.
 */
using Quillmoor.Desktop;

namespace Quillmoor.Tests;

/// <summary>A figure counts as its whole picture, which no monster fills: what holds here holds for all of them, crowns and all.</summary>
[Trait("Pace", "Slow")]
public sealed class FigureRoomTests : IDisposable
{
    /// <summary>
    /// The tag is stretched to this width before it is compared, so the result doesn't depend on
    /// how short the present monster's name is.
    /// </summary>
    const float LongestName = 620;

    readonly TestGame game = TestGame.Start(Account.Veteran);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Nothing_lies_on_the_monster_that_a_page_is_about()
    {
        game.Do("give \"Monster:2\"", "give \"Monster:139\"");
        game.GoHome();
        game.Do("tap MonsterBox", "tap Cell", "wait 1s");
        InsistOnRoom("MedalSlip", "Lock", "BondLog");
        game.Do("tap Back", "tap 2nd Cell");
        game.Do("tap Evolution", "wait 1s");
        InsistOnRoom("Right");
        game.Do("tap Back", "tap Grow", "wait 1s");
        InsistOnRoom("StatTable");
        game.Do("hold Material", "wait 1s");
        InsistOnRoom("MedalSlip");
    }

    [Fact]
    public void At_home_no_monster_hides_behind_the_world_trees_tag_or_another_ones_back()
    {
        game.GoHome();
        // The pets' places differ from one moment to the next, so one look would prove little;
        // twenty are taken, a second apart.
        for (int look = 0; look < 20; look++)
        {
            game.Do("wait 1s");
            // Whoever stands lower on the screen is nearer and covers those behind, so after this
            // sorting a pet can be hidden just by those that follow it.
            var pets = All("Pet").OrderBy(pet => pet.Bottom).ToList();
            Assert.Equal(5, pets.Count);
            foreach (var (place, pet) in pets.Index())
            {
                Assert.All(All("WorldTree"), tag => Assert.True(tag.Intersect(pet).IsEmpty, $"{tag} lies on {pet}."));
                // The upper half of the picture counts as the face. The lower half may be covered.
                var face = Rect.FromEdges(pet.Left, pet.Top, pet.Right, pet.Center.Y);
                Assert.All(pets.Skip(place + 1), nearer => Assert.True(nearer.Intersect(face).IsEmpty, $"{nearer} hides {pet}."));
            }
        }
    }

    void InsistOnRoom(params string[] others)
    {
        var figure = All("Figure")[0];
        // The name tag is preferred and the stage tag stands in for it. First throws if the page
        // has neither, so a missing tag can't pass unnoticed.
        var tag = All("NameTag").Concat(All("StageTag")).First();
        tag = Rect.FromEdges(tag.Left, tag.Top, tag.Left + LongestName, tag.Bottom);
        Assert.All(
            others.SelectMany(All).Take(others.Length).Prepend(tag),
            plate => Assert.True(plate.Intersect(figure).IsEmpty, $"{plate} lies on {figure}."));
    }

    /// <summary>Where things of this name stand, the topmost first.</summary>
    static List<Rect> All(string name) =>
        [.. Eyes.Candidates(new Target(TargetKind.Name, name)).Where(Renderer.Current.Shows).Select(thing => thing.CanvasRect)];
}
