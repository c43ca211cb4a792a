namespace Quillmoor.Battle;

/// <summary>Reads the pieces of an effect's option, and refuses numbers that would break the rules.</summary>
static class EffectOptions
{
    const float LargestAmount = 1000f;

    public static float ReadAmount(this ArgumentReader option) => option.ReadSingle() is >= 0f and <= LargestAmount and var amount
        ? amount
        : throw new FormatException($"an amount must lie between 0 and {LargestAmount}.");
}
