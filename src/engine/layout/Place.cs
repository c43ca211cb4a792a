namespace Quillmoor.Engine;

/// <summary>Where an object stands in its parent: so far right of and below an anchor, given as 0 to 1 across and down.</summary>
public readonly record struct Place(Vector2 Anchor, Vector2 Offset)
{
    public static readonly Place Centered = new(0, 0, Align.Center, Align.Center);

    /// <summary>As a view writes it: distances from the right and the bottom count inwards.</summary>
    public Place(float x, float y, Align fromX = Align.Start, Align fromY = Align.Start)
        : this(new Alignment(fromX, fromY).Fractions, new Vector2(fromX == Align.End ? -x : x, fromY == Align.End ? -y : y)) { }

    /// <summary>Reads "20 40", "right 25 bottom 35" or "centre 0 112".</summary>
    public static Place Parse(string text)
    {
        var words = new Queue<string>(Words.Split(text));
        var (fromX, x) = ReadAxis(Alignment.Across);
        var (fromY, y) = ReadAxis(Alignment.Down);
        return words.Count == 0 ? new Place(x, y, fromX, fromY) : throw Mistake();

        (Align, float) ReadAxis(Func<string, Align?> edgeNamed)
        {
            var edge = words.TryPeek(out string? first) ? edgeNamed(first) : null;
            if (edge is not null) words.Dequeue();
            return words.TryDequeue(out string? word) && Words.TryNumber(word, out float distance)
                ? (edge ?? Align.Start, distance)
                : throw Mistake();
        }

        FormatException Mistake() =>
            new($"'{text}' is no place: write x and y, as in \"20 40\", \"right 25 bottom 35\" or \"centre 0 middle 0\"");
    }
}
