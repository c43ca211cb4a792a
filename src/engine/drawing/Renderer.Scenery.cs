using SkiaSharp;

namespace Quillmoor.Engine;

// What lies behind a page, and the light on it: pictures, colours and veils, without all that stands before them.
public sealed partial class Renderer
{
    /// <summary>Differs whenever the scenery looks different.</summary>
    internal ulong SceneryPrint
    {
        get
        {
            var print = Fingerprint.Of(0);
            foreach (ref readonly var item in list.Items)
                if (IsScenery(item)) print = print.With(item.Fingerprint);
            return print.Value;
        }
    }

    /// <summary>The canvas as it was last drawn, but in this size and with nothing except its scenery.</summary>
    internal SKImage DrawScenery(int width, int height)
    {
        recording.Reopen(list.Items.Length);
        var picture = Offscreen.Render(width, height, sheet =>
        {
            sheet.Clear(Band.Background);
            for (int i = 0; i < list.Items.Length; i++)
            {
                if (!IsScenery(list.Items[i])) continue;
                painter.Paint(list, i);
                using var pen = new Pen(sheet, Matrix3x2.CreateScale(width / list.Area.Width, height / FootOf(list.Items[i])));
                pen.Draw([i], list, recording);
            }
        });
        painter.Tidy();
        return picture;
    }

    /// <summary>A land that ends above a battle's log, or above a monster's page, goes on to the foot of the canvas.</summary>
    float FootOf(in DisplayList.Item item) => item.ToPixels.M12 == 0 ? item.Bounds.Bottom : list.Area.Height;

    /// <summary>
    /// Whatever reaches the canvas's top and both its sides. Lands count also while they pass by in a march. Small pictures that are shown large
    /// are lights before a land.
    /// </summary>
    bool IsScenery(in DisplayList.Item item)
    {
        if (item.Bounds.Top > 0) return false;
        var place = item.Graphic.Bounds.Transformed(item.ToPixels);
        return item.Graphic switch
        {
            Image { Sprite.IsScenery: true } => place.Width >= list.Area.Width,
            Panel or Dim => place.Left < 1 && place.Right > list.Area.Width - 1,
            _ => false,
        };
    }
}
