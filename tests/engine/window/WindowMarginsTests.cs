/*
 * Draws a page into a window wider than it and looks at the pixels left over beside it. `Fit`
 * gives the margins the window and viewport once; after each change to the scene `FollowsFrame`
 * steps the stage first, so that `Follow` judges the new frame.
 */
using System.Runtime.InteropServices;
using static Quillmoor.Tests.Sketch;

namespace Quillmoor.Tests;

public sealed class WindowMarginsTests : IDisposable
{
    const int Width = 1300, Height = 1000;

    readonly TestStage stage = new();
    readonly SceneObject screen = new();
    /// <summary>
    /// Pinned, because the pixel buffer gets only a bare address, which would go stale if the
    /// collector moved the array.
    /// </summary>
    readonly uint[] pixels = GC.AllocateArray<uint>(Width * Height, pinned: true);
    readonly WindowMargins margins = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_land_goes_on_beside_the_page_down_to_its_foot_and_grows_dark_with_it()
    {
        var window = new PixelBuffer(Marshal.UnsafeAddrOfPinnedArrayElement(pixels, 0), Width, Height, Width * sizeof(uint));
        var viewport = Viewport.In(Width, Height);
        Canvas.Current.Resize(viewport.Width, viewport.Height);
        Renderer.Current.Attach(viewport.Of(window));
        margins.Fit(window, viewport);

        Box(screen, "* 400", "0 0").Add(new Image { Sprite = Flat(1500, 1500, new Color(0, 0, 255)), Fit = ImageFit.Stretch });
        Assert.True(FollowsFrame());
        Assert.True(BlueOfMargins() > 200);

        Paint(Box(screen, "* 600", "0 300"), new Color(255, 0, 0));
        Assert.False(FollowsFrame());

        // Wide enough, but it covers only one half, as each side's colour does before a duel.
        Paint(Box(screen, "2000 400", "-1600 0"), new Color(255, 0, 0));
        Assert.False(FollowsFrame());

        Box(screen, "100 100", "0 0").Add(new Dim { Tint = new Color(0, 0, 0, 128) });
        Assert.True(FollowsFrame());
        // Black at 128 of 255 leaves about half of a blue that was above 200.
        Assert.InRange(BlueOfMargins(), 100, 150);
    }

    bool FollowsFrame()
    {
        stage.Steps();
        return margins.Follow(Renderer.Current);
    }

    /// <summary>At the foot, on the left. On the right it is the same.</summary>
    byte BlueOfMargins()
    {
        uint left = pixels[(Height - 20) * Width + 20];
        Assert.Equal(left, pixels[(Height - 20) * Width + Width - 20]);
        // The cast keeps the lowest eight bits, which hold blue.
        return (byte)left;
    }
}
