/*
 * Walks from the home page to five others and back, checking at each stop that the cover clears
 * only once the pictures are there.
 */
using Quillmoor.Desktop;

namespace Quillmoor.Tests;

[Trait("Pace", "Slow")]
public sealed class MainPageTests : IDisposable
{
    readonly TestGame game = TestGame.Start(Account.Veteran);

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_cover_lifts_when_the_page_has_its_content_and_its_pictures()
    {
        var cover = SystemManager.Instance.FadeController;
        game.GoHome();
        foreach (string way in (string[])["Gacha", "Back", "Quest", "Back", "Party", "Back", "Exchange", "Back", "Missions"])
        {
            // Taken before the tap, so that the wait cannot be satisfied by the page being left.
            var left = SceneLoader.Current;
            game.Do($"tap {way}");
            game.WaitUntil("the page", () => SceneLoader.Current is { } scene && scene != left && !cover.IsOpaque);

            var pictures = SceneLoader.Current!.Object.AllInChildren<PictureLoader>().ToList();
            // Without this, a page with no pictures would pass the loading check.
            Assert.True(pictures.Count(picture => picture.Name != "") > 10, $"{way} leads to an empty page.");
            Assert.DoesNotContain(pictures, picture => picture.IsLoading);
            game.Do("wait 1s");
        }
    }
}
