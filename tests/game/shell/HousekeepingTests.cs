using System.Runtime.CompilerServices;
using Quillmoor.Desktop;

namespace Quillmoor.Tests;

[Trait("Pace", "Slow")]
public sealed class HousekeepingTests
{
    [Fact]
    public void A_battle_keeps_its_pictures_ready_and_none_of_them_outlasts_the_way_home()
    {
        using var game = new TestGame(new PlaySetup { Account = Account.Veteran, Page = Boot.EmptyPage });
        Renderer.Current.AttachOwnPixels();
        game.StartQuest(1);
        game.WaitUntil("the field", () => !SystemManager.Instance.FadeController.IsCovering);
        var land = LandOnScreen();

        SystemManager.Instance.FadeToHome(FadeController.ShortSeconds);
        game.WaitUntil("the home", () => SceneLoader.Current is MainMenuScene && !SystemManager.Instance.FadeController.IsCovering);
        GC.Collect();

        Assert.False(Renderer.Current.KeepsPictures);
        Assert.DoesNotContain(land, half => half.IsAlive);
    }

    [Fact]
    public void The_pictures_of_a_window_go_soon_after_it_has_closed_at_home()
    {
        using var game = TestGame.Start(Account.Veteran);
        game.GoHome();
        Renderer.Current.AttachOwnPixels();
        var whileItSettles = TimeSpan.FromSeconds(4);
        game.Wait(whileItSettles);

        var picture = ShowWindow(game);
        game.Wait(whileItSettles);
        GC.Collect();

        Assert.False(picture.IsAlive);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference ShowWindow(TestGame game)
    {
        var picture = Sprite.Generate(100, 100, (_, _) => Color.White);
        var window = new SceneObject("Window", SystemManager.Instance.OverContentParent) { Width = 50, Height = 50 };
        window.Add(new Image { Sprite = picture, Fit = ImageFit.Stretch });
        game.Steps(2);
        window.Destroy();
        return new WeakReference(picture);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static List<WeakReference> LandOnScreen()
    {
        var halves = Canvas.Current.Layers.SelectMany(layer => layer.AllInChildren<FieldImageBinder>())
            .Select(binder => binder.Object.Get<Image>()?.Sprite)
            .ToList();
        // The largest are only ever shown from their copies.
        Assert.Contains(halves, half => half is { HasPixels: true });
        return halves.ConvertAll(half => new WeakReference(half));
    }
}
