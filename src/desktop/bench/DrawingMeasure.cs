/*
 * Measures drawing in three settings: the gallery, two screens of the monster box, and a running
 * match. The usual pattern is to invalidate the renderer so that a step redraws everything, then
 * to compare that step with Renderer.Replay, the bare drawing. Gallery and game time many repeats
 * of a still picture, while the match pairs each frame with its own replay. Each setting attaches
 * the renderer's own pixels before it measures, and the figures come lazily, so the work between
 * them runs in the order written.
 */
using Quillmoor.Engine;
using Quillmoor.Screens;

namespace Quillmoor.Desktop;

/// <summary>What a step costs at rest, with one small change, and when all is drawn anew: in the gallery, and in the game.</summary>
sealed class DrawingMeasure : IMeasure
{
    static readonly string[] Pages = ["Parts", "Buttons", "Panels", "Texts", "Motions", "Pictures", "Binders"];

    /// <summary>Each with the way from the one before. The box shows most when it is sorted by a stat, which its cells explain.</summary>
    static readonly (string Name, string[] Way)[] Screens =
    [
        ("the box", ["tap MonsterBox", "wait for Cell"]),
        ("the box by HP", ["tap Sort", "tap #SORT_HP"]),
    ];

    const int MatchFrames = 900;

    public string Name => "drawing";

    /// <summary>
    /// Concat starts each sequence only when the one before has ended, so a sandbox or game is
    /// disposed of before the next one is set up.
    /// </summary>
    public IEnumerable<Figure> Take() => InGallery().Concat(InGame()).Concat(InMatch());

    static IEnumerable<Figure> InGallery()
    {
        using var sandbox = new Sandbox();
        var renderer = Renderer.Current;
        GalleryContext.Show();
        renderer.AttachOwnPixels();
        sandbox.Steps(Time.UsualFrameRate);

        yield return new Figure("a page at rest allocates", Timing.Bytes(() => sandbox.Steps()), "bytes", AtMost: 0);
        // Read straight after the steps at rest, before a tab is pressed and changes the picture.
        yield return new Figure("and draws", renderer.ChangedAreas.Sum(area => area.Height), "rows", AtMost: 0);

        // MaxBy opens each page once and ends on the last, so the fullest is opened again below.
        // That also leaves it on show for the timings that follow.
        string fullest = Pages.MaxBy(page => Open(page, sandbox)) ?? "";
        yield return new Figure($"things drawn on the fullest page, {fullest}", Open(fullest, sandbox), "");

        double whole = Timing.Seconds(DrawAll);
        double ratio = Timing.RatioInTurn(DrawAll, renderer.Replay);
        yield return new Figure("a step that draws the whole page, against the bare drawing", ratio, AtMost: 1.3);
        // Seconds per step times frames per second, as a percentage: at 60 frames a second, a step
        // of 0.004 s would take 100 × 0.004 × 60 = 24 % of its frame.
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
            // Flipping the state gives each timed step a change to draw; setting the same value
            // again would not.
            button.IsPressed = !button.IsPressed;
            sandbox.Steps();
        }
    }

    static IEnumerable<Figure> InGame()
    {
        using var game = TestGame.Start(Account.Veteran);
        game.GoHome();
        var renderer = Renderer.Current;
        renderer.AttachOwnPixels();
        foreach (var (name, way) in Screens)
        {
            game.Do(way);
            // Two seconds' worth of frames pass first, so that the count and timings are not taken
            // just after the taps.
            game.Steps(2 * Time.UsualFrameRate);
            yield return new Figure($"things drawn on {name}", renderer.GraphicsShown, "");

            double whole = Timing.Seconds(DrawAll);
            double ratio = Timing.RatioInTurn(DrawAll, renderer.Replay);
            yield return new Figure("a step that draws the whole screen, against the bare drawing", ratio, AtMost: 1.3);
            yield return new Figure("that step, share of a frame", 100 * whole * Time.UsualFrameRate, "%");
        }

        void DrawAll()
        {
            renderer.Invalidate();
            game.Steps();
        }
    }

    /// <summary>A match never stands still, so each frame is measured against its own drawing. The first warms the compiler.</summary>
    static IEnumerable<Figure> InMatch()
    {
        using var game = new TestGame(new PlaySetup { Account = Account.Veteran, Page = Boot.EmptyPage });
        game.LogInQuickly();
        Renderer.Current.AttachOwnPixels();
        Watch(game);
        // The 900 frames give a tenth of 90, sorted with the most things first, so the first entry
        // is also the maximum reported next.
        var fullest = Watch(game).OrderByDescending(frame => frame.Things).Take(MatchFrames / 10).ToList();
        yield return new Figure("things drawn in a match, at most", fullest[0].Things, "");
        // The median of those 90 ratios, element 45 in rising order, so that a few slow frames do
        // not decide the figure.
        yield return new Figure(
            "a step in the fullest tenth of its frames, against the bare drawing",
            fullest.Select(frame => frame.Ratio).Order().ElementAt(fullest.Count / 2), AtMost: 1.3);
    }

    static List<(int Things, double Ratio)> Watch(TestGame game)
    {
        var renderer = Renderer.Current;
        List<(int, double)> frames = [];
        game.Do("form match parties", "start a free match");
        while (frames.Count < MatchFrames)
        {
            // Without this the step might redraw only what changed, and would not compare with a
            // full replay.
            renderer.Invalidate();
            double step = game.TimedStep();
            // The replay is timed before the next step, while the renderer still holds the frame
            // just drawn.
            frames.Add((renderer.GraphicsShown, step / Timing.Once(renderer.Replay)));
        }
        return frames;
    }

    /// <summary>Turns to a page, and counts what it draws.</summary>
    static int Open(string page, Sandbox sandbox)
    {
        // Several things may bear the name; the first with a reachable point is pressed. If there
        // is none, the measure stops rather than count the wrong page.
        var tab = Eyes.Candidates(new Target(TargetKind.Name, page)).Select(Hand.Reach).FirstOrDefault(point => point is not null)
            ?? throw new InvalidOperationException($"The gallery has no tab {page}.");
        Stage.Service<Pointer>().Press(tab);
        Stage.Service<Pointer>().Release(tab);
        sandbox.Seconds(1);
        return Renderer.Current.GraphicsShown;
    }
}
