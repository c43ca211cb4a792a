namespace Quillmoor.Engine;

/// <summary>How a width or height comes about.</summary>
public enum LengthKind { Unset, Units, Auto, Rest, Fit }

/// <summary>A width or height: so many units, as large as the content, what is left, or (for heights) the smaller of these two.</summary>
public readonly record struct Length(LengthKind Kind, float Value)
{
    public static Length Auto => new(LengthKind.Auto, 0);

    public static Length Fit => new(LengthKind.Fit, 0);

    public bool IsRest => Kind is LengthKind.Rest or LengthKind.Fit;

    /// <summary>How much a length of the kind "*-25" leaves free.</summary>
    public float Spare => IsRest ? Value : 0;

    public static Length Rest(float minus = 0) => new(LengthKind.Rest, minus);

    public static implicit operator Length(float units) => new(LengthKind.Units, units);

    /// <summary>Reads a number, "auto", "*", "*-25" or "fit".</summary>
    public static Length Parse(string word) => word switch
    {
        "auto" => Auto,
        "*" => Rest(),
        "fit" => Fit,
        ['*', '-', .. var minus] when Words.TryNumber(minus, out float spare) => Rest(spare),
        _ when Words.TryNumber(word, out float units) && units >= 0 => units,
        _ => throw new FormatException($"'{word}' is no size: write a number, auto, *, *-25 or fit"),
    };

    /// <summary>Reads a width and a height; the height may be left out.</summary>
    public static (Length Width, Length Height) ParseSize(string text) => Words.Split(text) switch
    {
        [var width] => (Parse(width), Auto),
        [var width, var height] => (Parse(width), Parse(height)),
        _ => throw new FormatException($"'{text}' is no size: write a width and a height"),
    };
}
