namespace Quillmoor.Engine;

/// <summary>Some of the 64 columns of a <see cref="Band"/>, a bit for each.</summary>
readonly record struct Columns(ulong Bits)
{
    public const int Most = 64;

    public static readonly Columns All = new(ulong.MaxValue);

    public bool IsEmpty => Bits == 0;
    public int Count => BitOperations.PopCount(Bits);
    public int First => BitOperations.TrailingZeroCount(Bits);
    public int Last => Most - 1 - BitOperations.LeadingZeroCount(Bits);

    public static Columns From(int first, int last) => new(ulong.MaxValue << first & ulong.MaxValue >> (Most - 1 - last));

    public bool Touches(Columns other) => (Bits & other.Bits) != 0;

    /// <summary>Those at the beginning that follow each other without a gap.</summary>
    public Columns FirstRun() => From(First, First + BitOperations.TrailingZeroCount(~(Bits >> First)) - 1);

    public static Columns operator |(Columns one, Columns other) => new(one.Bits | other.Bits);

    public static Columns operator -(Columns one, Columns other) => new(one.Bits & ~other.Bits);
}
