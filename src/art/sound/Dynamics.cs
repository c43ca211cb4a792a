namespace Quillmoor.Art;

/// <summary>How loudly all are to play, as a score marks it in its chords.</summary>
sealed class Dynamics
{
    /// <summary>In decibels. Instruments that rest and others that join in make two or three more of a difference.</summary>
    static readonly Dictionary<string, float> Steps =
        new() { ["pp"] = -5, ["p"] = -3.5f, ["mp"] = -1.5f, ["mf"] = 0, ["f"] = 1.5f, ["ff"] = 2.5f };

    readonly List<Mark> marks = [new(0, "mf", 0)];

    /// <summary>Takes the marks out of a bar. Each holds from the chord that it stands before.</summary>
    /// <returns>The chords.</returns>
    public string[] Take(string[] bar, double start, double seconds)
    {
        string[] chords = [.. bar.Where(word => !IsMark(word))];
        if (chords.Length == 0) throw new FormatException($"'{bar[0]}' needs a chord to stand before.");
        int passed = 0;
        foreach (string word in bar)
        {
            if (IsMark(word)) Add(word, start + seconds * passed / chords.Length);
            else passed++;
        }

        return chords;
    }

    /// <param name="time">When a note begins.</param>
    /// <param name="end">Of the piece. There it begins again, so that is where a last swell leads.</param>
    /// <returns>In decibels against mf.</returns>
    public float At(double time, double end)
    {
        const double Hair = 0.001;
        int index = marks.FindLastIndex(mark => mark.Time < time + Hair);
        var mark = marks[index];
        if (!mark.IsSwell) return mark.Decibels;
        var next = index + 1 < marks.Count ? marks[index + 1] : marks.FindLast(first => first.Time == 0) with { Time = end };
        return float.Lerp(mark.Decibels, next.Decibels, (float)((time - mark.Time) / (next.Time - mark.Time)));
    }

    static bool IsMark(string word) => word is "<" or ">" || Steps.ContainsKey(word);

    void Add(string word, double time)
    {
        var last = marks[^1];
        float decibels = Steps.GetValueOrDefault(word, last.Decibels);
        if (last.Word == "<" && decibels <= last.Decibels || last.Word == ">" && decibels >= last.Decibels)
            throw new FormatException($"'{last.Word}' can't lead to '{word}'.");
        marks.Add(new(time, word, decibels));
    }

    /// <summary>A swell begins as loud as what is before it.</summary>
    readonly record struct Mark(double Time, string Word, float Decibels)
    {
        public bool IsSwell => Word is "<" or ">";
    }
}
