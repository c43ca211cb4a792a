namespace Quillmoor.Engine;

/// <summary>Left, centre or right; top, middle or bottom.</summary>
public enum Align { Start, Center, End }

/// <summary>Where content stands that doesn't fill its place. An axis that says nothing leaves it to the element.</summary>
public readonly record struct Alignment(Align? X = null, Align? Y = null)
{
    /// <summary>As a pivot: 0 to 1 across and down, the middle where nothing is said.</summary>
    public Vector2 Fractions => new(Fraction(X ?? Align.Center), Fraction(Y ?? Align.Center));

    /// <summary>Reads words such as "right" or "centre middle".</summary>
    public static Alignment Parse(string text)
    {
        var alignment = new Alignment();
        foreach (string word in Words.Split(text))
        {
            if (alignment.X is null && Across(word) is { } x) alignment = alignment with { X = x };
            else if (alignment.Y is null && Down(word) is { } y) alignment = alignment with { Y = y };
            else throw new FormatException($"'{text}' may hold one of left, centre, right and one of top, middle, bottom");
        }
        return alignment;
    }

    internal static float Fraction(Align align) => (int)align / 2f;

    internal static Align? Across(string word) =>
        word switch { "left" => Align.Start, "centre" => Align.Center, "right" => Align.End, _ => null };

    internal static Align? Down(string word) =>
        word switch { "top" => Align.Start, "middle" => Align.Center, "bottom" => Align.End, _ => null };
}
