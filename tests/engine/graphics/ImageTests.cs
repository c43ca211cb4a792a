/*
 * Checks how an Image fits its sprite into a box, by reading pixels of the screen, and how a box
 * takes its missing sides from the sprite, by reading the layout.
 */
using static Quillmoor.Tests.Sketch;

namespace Quillmoor.Tests;

public sealed class ImageTests : IDisposable
{
    static readonly Color Frame = new(255, 0, 0);
    static readonly Color Inside = new(0, 0, 255);

    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    // A framed picture of 160 × 80 in a box of 40 × 40: what shows in the box's corner, in the middle of its side, and beside it.
    [Theory]
    [InlineData(ImageFit.Stretch, "frame frame nothing")]
    [InlineData(ImageFit.Contain, "nothing frame nothing")]
    [InlineData(ImageFit.Cover, "frame inside nothing")]
    [InlineData(ImageFit.Bleed, "inside inside nothing")]
    public void Each_fit_places_a_wide_picture_in_a_square_box_in_its_own_way(ImageFit fit, string shown)
    {
        var picture = Sprite.Generate(160, 80, (x, y) => x is < 20 or >= 140 || y is < 20 or >= 60 ? Frame : Inside);
        Box(new SceneObject(), "40 40").Add(new Image { Sprite = picture, Fit = fit });

        var screen = Renderer.Current.CaptureScreen();
        var colors = new[] { screen.PixelAt(2, 2), screen.PixelAt(2, 20), screen.PixelAt(44, 20) };
        // Contain scales by 0.25 to 40 by 20, leaving the corner empty. Cover scales by 0.5 to 80
        // by 40 and cuts 20 off each side, so the side frames are lost but the top one stays. The
        // last point is 4 units outside the box.
        Assert.Equal(shown, string.Join(' ', colors.Select(color => color == Frame ? "frame" : color == Inside ? "inside" : "nothing")));
    }

    [Theory]
    [InlineData("auto", "160x80")]
    [InlineData("auto 20", "40x20")]
    [InlineData("40 auto", "40x20")]
    public void A_picture_keeps_its_shape_when_at_most_one_side_is_given(string size, string shown)
    {
        var row = Box(null, "400", layout: new RowLayout());
        Box(row, size).Add(new Image { Sprite = Flat(160, 80, Frame) });
        // The missing side follows from 160 to 80: a height of 20 gives a width of 40.
        Assert.Equal($"0 0 {shown}", Places(row));
    }
}
