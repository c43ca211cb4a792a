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

    /// <summary>Whatever is as wide as the canvas and reaches its top. Small pictures that are shown large are lights before a land.</summary>
    bool IsScenery(in DisplayList.Item item) =>
        item.Graphic is Image { Sprite.IsScenery: true } or Panel or Dim
        && item.Bounds.Top <= 0
        && item.Graphic.Bounds.Transformed(item.ToPixels).Width >= list.Area.Width;
}
