namespace Quillmoor.Engine;

/// <summary>Any number between two, written "20 40"; or just the one, written "20".</summary>
public readonly record struct Between(float Least, float Most)
{
    public static Between Parse(string text) => Words.Numbers(text) switch
    {
        [var only] => new(only, only),
        [var least, var most] => new(least, most),
        _ => throw new FormatException($"'{text}' must be one number or two."),
    };

    public float Draw(Chance chance) => chance.Range(Least, Most);
}

/// <summary>Numbers that are run through evenly, written "0 1 1 0".</summary>
public readonly struct Ramp(float[] values)
{
    public static Ramp Parse(string text) => new(Words.Numbers(text));

    /// <summary>The number at a share of the way, with each leg eased.</summary>
    public float At(float share, Ease ease = Ease.Linear)
    {
        if (values.Length == 1) return values[0];
        float along = Math.Clamp(share, 0, 1) * (values.Length - 1);
        int leg = Math.Min((int)along, values.Length - 2);
        return float.Lerp(values[leg], values[leg + 1], ease.At(along - leg));
    }
}
