/*
 * Compares the time of a scrolling step in a list of 10,000 rows with one of 50. StepSeconds
 * builds a ScrollView around a RecyclingList in its own sandbox, and Lines supplies the cells and
 * their texts. Each timed step moves the scroll position and then lets the sandbox run once.
 */
using System.Numerics;
using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>Whether a list's length shows in what it costs to scroll. Nothing is drawn: that would hide the difference.</summary>
sealed class LongListMeasure : IMeasure
{
    const float UnitsPerStep = 40, Stretch = 2000;

    public string Name => "lists";

    public IEnumerable<Figure> Take()
    {
        // In turns: whichever runs first also pays for the compiler's warming up.
        var turns = Enumerable.Range(0, 3).Select(_ => (Long: StepSeconds(10_000), Short: StepSeconds(50))).ToList();
        // The least of three runs is the one least disturbed by other work on the machine.
        double ratio = turns.Min(turn => turn.Long) / turns.Min(turn => turn.Short);
        yield return new Figure("scrolling 10,000 rows, against 50", ratio, AtMost: 1.2);
    }

    static double StepSeconds(int rows)
    {
        using var sandbox = new Sandbox();
        var scroll = new SceneObject("Scroll") { Width = 700, Height = 1000 }.Add<ScrollView>();
        new SceneObject("Rows", scroll.Object).Add(new RecyclingList { Source = new Lines(rows), Gap = 10 });
        // This step comes before the scroll range is read below, as the range depends on the rows
        // being laid out.
        sandbox.Steps();

        float start = (scroll.Range.Y - Stretch) / 2, travelled = 0;
        return Timing.Seconds(() =>
        {
            // The position swings to and fro without a jump: travelled wraps at 4,000, so its
            // distance from 2,000 falls from 2,000 to 0 and rises again, in 100 steps of 40.
            travelled = (travelled + UnitsPerStep) % (2 * Stretch);
            scroll.Position = new Vector2(0, start + MathF.Abs(travelled - Stretch));
            sandbox.Steps();
        });
    }

    sealed class Lines(int count) : IRecyclingSource
    {
        static readonly string[] Texts = ["Koeda attacks!", "Umipo is poisoned.\nUmipo loses 120 HP.", "コガリの攻撃！"];

        public int GetNumberOfCells() => count;
        public object GetCellTemplate(int index) => typeof(Label);

        public SceneObject BuildCell(object template, SceneObject parent) =>
            new SceneObject("Line", parent) { Padding = new Insets(20) }.Add(new Label { Lines = Label.AnyLines }).Object;

        public void ShowInCell(SceneObject cell, int index) => cell.Get<Label>()?.Text = Texts[index % Texts.Length];
    }
}
