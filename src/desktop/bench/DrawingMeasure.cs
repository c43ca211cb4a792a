using Quillmoor.Engine;
using Quillmoor.Screens;

namespace Quillmoor.Desktop;

/// <summary>What a step costs on the gallery's fullest page: at rest, with one small change, and when all is drawn anew.</summary>
sealed class DrawingMeasure : IMeasure
{
    public string Name => "drawing";

    public IEnumerable<Figure> Take()
    {
        using var sandbox = new Sandbox();
        var renderer = Renderer.Current;
        GalleryContext.Show();
        renderer.AttachOwnPixels();
        sandbox.Steps(Time.UsualFrameRate);

        yield return new Figure("a page at rest allocates", Timing.Bytes(() => sandbox.Steps()), "bytes", AtMost: 0);
        yield return new Figure("and draws", renderer.ChangedRows.Sum(rows => rows.Height), "rows", AtMost: 0);

        double whole = Timing.Seconds(DrawAll);
        double ratio = Timing.RatioInTurn(DrawAll, renderer.Replay);
        yield return new Figure("a step that draws the whole page, against the bare drawing", ratio, AtMost: 1.3);
        yield return new Figure("that step, share of a frame", 100 * whole * Time.UsualFrameRate, "%");

        var button = Scenes.FindActive<ButtonFace>() ?? throw new InvalidOperationException("The gallery shows no button.");
        yield return new Figure("a step in which a button is pressed or let go, against that step", Timing.Seconds(Press) / whole);

        void DrawAll()
        {
            renderer.Invalidate();
            sandbox.Steps();
        }

        void Press()
        {
            button.IsPressed = !button.IsPressed;
            sandbox.Steps();
        }
    }
}
