using SkiaSharp;

namespace Quillmoor.Engine;

// What lies behind a page: the pictures and colours that fill the canvas, without all that stands before them.
public sealed partial class Renderer
{
    /// <summary>Differs for other scenery, and for the same in another place.</summary>
    internal ulong SceneryPrint
    {
        get
        {
            var print = Fingerprint.Of(0);
            foreach (ref readonly var item in list.Items)
                if (IsScenery(item)) print = print.With(item.Graphic.Outline(canvas.Size).Print).With(item.ToPixels);
            return print.Value;
        }
    }

    /// <summary>The canvas as it would look with nothing but its scenery, down to where that ends.</summary>
    internal SKImage CaptureScenery()
    {
        Collect(new Vector2(target.Width, target.Height));
        float foot = 1;
        foreach (ref readonly var item in list.Items)
            if (IsScenery(item)) foot = Math.Max(foot, item.Bounds.Bottom);
        return DrawAside(list.Area with { Height = MathF.Floor(foot) }, item => IsScenery(item));
    }

    /// <summary>
    /// Pictures as wide as the canvas: a land may end where a battle's log begins, and on the march two lie side by side. A colour is
    /// scenery only if it fills all.
    /// </summary>
    bool IsScenery(in DisplayList.Item item)
    {
        var (shown, all) = (item.Bounds, list.Area);
        if (item.Alpha < 0.99f || shown.Top > all.Top) return false;
        return item.Graphic switch
        {
            Image { Sprite.IsScenery: true } picture =>
                shown.Height >= all.Height / 2 && picture.Bounds.Transformed(item.ToPixels).Width >= all.Width,
            Panel => shown == all,
            _ => false,
        };
    }
}
