using Quillmoor.Desktop;

namespace Quillmoor.Tests;

public sealed class SafeAreaTests
{
    [Fact]
    public void Buttons_keep_clear_of_a_notch_and_a_bar_while_the_land_reaches_under_them()
    {
        using var game = TestGame.Start(Account.Veteran);
        game.GoHome();

        Canvas.Current.Resize(750, 1334, new Insets(0, 90, 0, 60));
        game.Do("tap Menu", "wait for CloseMenu", "wait 1s");

        var safe = Canvas.Current.SafeArea;
        Assert.Equal(Canvas.ReferenceSize.Y, safe.Height, tolerance: 0.01f);
        Assert.All(["ExpGauge", "Missions", "Quest", "CloseMenu"], name =>
        {
            Assert.InRange(PlaceOf(name).Top, safe.Top, safe.Bottom);
            Assert.InRange(PlaceOf(name).Bottom, safe.Top, safe.Bottom);
        });
        Assert.Equal(0, PlaceOf("Home").Top, tolerance: 0.01f);
        Assert.Equal(Canvas.Current.Size.Y, PlaceOf("Home").Bottom, tolerance: 0.01f);
    }

    [Fact]
    public void A_battle_keeps_its_plates_in_place_while_its_land_reaches_under_the_notch()
    {
        using var game = TestGame.Start(Account.Veteran);
        game.GoHome();
        game.Do("start quest 3", "wait for Charge", "wait 1s");
        float plate = PlaceOf("Charge").Top;

        Canvas.Current.Resize(750, 1424, new Insets(0, 90, 0, 0));
        game.Do("wait 1s");

        Assert.Equal(0, PlaceOf("BattleField").Top, tolerance: 0.01f);
        Assert.Equal(plate + 90, PlaceOf("Charge").Top, tolerance: 0.01f);
    }

    static Rect PlaceOf(string name) =>
        Canvas.Current.Layers.SelectMany(layer => layer.SelfAndDescendants()).First(each => each.IsActive && each.Name == name).CanvasRect;
}
