namespace Quillmoor.Engine;

/// <summary>
/// Where the lines of a text end, weighed for all of them at once as a typesetter does: alike in length, at the ends of phrases, and with
/// no lone word on the last one.
/// </summary>
sealed class EvenLines
{
    /// <summary>What a line costs, besides the square of its difference from the even length.</summary>
    const float Line = 0.3f, EndInClause = 0.05f, EndAtPause = 0.02f, CutWord = 0.2f;

    /// <summary>The last line may be shorter than the others.</summary>
    const float WeightOfLastLine = 0.5f;

    /// <summary>Two lines that are a sentence or clause each look right even if one is short.</summary>
    const float OneThoughtEach = 0.15f;

    /// <summary>A word is cut only if its line would else stay emptier than this.</summary>
    const float FullEnough = 0.25f;

    /// <summary>For each letter in front of which a line may end: where that line begins, and what all lines up to there cost.</summary>
    (int Start, float Cost)[] ways = [];

    Seam[] seams = [];

    readonly Stack<int> ends = new();

    /// <summary>The ends of all lines, the first one's on top. The letters are a text without line feeds that doesn't fit one line.</summary>
    public Stack<int> Of(ReadOnlySpan<Letter> letters, float width)
    {
        if (ways.Length <= letters.Length) (ways, seams) = (new (int, float)[letters.Length + 1], new Seam[letters.Length + 1]);
        for (int i = 1; i < letters.Length; i++) seams[i] = LineBreaks.Before(letters, i);
        float whole = 0;
        foreach (ref readonly var letter in letters) whole += letter.Advance;

        // Whole phrases may take a line more than the letters would.
        int lines = (int)MathF.Ceiling(whole / width);
        FindEnds(letters, width, whole / lines);
        if (ends.Count > lines) FindEnds(letters, width, whole / ends.Count);
        return ends;
    }

    void FindEnds(ReadOnlySpan<Letter> letters, float width, float even)
    {
        ways.AsSpan(1, letters.Length).Fill((0, float.PositiveInfinity));
        for (int start = 0; start < letters.Length; start++)
            if (ways[start].Cost < float.PositiveInfinity) TryLinesFrom(start, letters, width, even);

        ends.Clear();
        for (int end = letters.Length; end > 0; end = ways[end].Start) ends.Push(end);
    }

    void TryLinesFrom(int start, ReadOnlySpan<Letter> letters, float width, float even)
    {
        float taken = 0, inked = 0, fullest = 0;
        for (int i = start; i < letters.Length; i++)
        {
            if (i > start && seams[i] >= Seam.Word)
            {
                fullest = inked / width;
                Offer(start, i, Square(1 - inked / even) + seams[i] switch { Seam.Word => EndInClause, Seam.Clause => EndAtPause, _ => 0 });
            }

            taken += letters[i].Advance;
            if (letters[i].IsSpace) continue; // Spaces hang over the edge.
            if (taken > width && i > start)
            {
                if (fullest < FullEnough) CutWithin(start, i, letters, even);
                return;
            }
            inked = taken;
        }
        bool isThought = start > 0 && ways[start].Start == 0 && seams[start] > Seam.Word;
        Offer(start, letters.Length, WeightOfLastLine * Square(1 - inked / even) - (isThought ? OneThoughtEach : 0));
    }

    /// <summary>Between syllables, or if there are none, where the line is full.</summary>
    void CutWithin(int start, int overflow, ReadOnlySpan<Letter> letters, float even)
    {
        bool isCut = false;
        float taken = letters[start].Advance;
        for (int i = start + 1; i <= overflow; taken += letters[i++].Advance)
        {
            if (seams[i] == Seam.None && (i < overflow || isCut)) continue;
            Offer(start, i, Square(1 - taken / even) + CutWord);
            isCut = true;
        }
    }

    void Offer(int start, int end, float cost)
    {
        cost += ways[start].Cost + Line;
        if (cost < ways[end].Cost) ways[end] = (start, cost);
    }

    static float Square(float share) => share * share;
}
