namespace Quillmoor.Battle;

/// <summary>How long a passive effect lasts: from Min up to but without Max, or exactly that long if both are the same.</summary>
readonly record struct TurnRange(int Min, int Max)
{
    public static TurnRange WholeBattle => new(PassiveGrant.WholeBattle, PassiveGrant.WholeBattle);

    public int Draw(IBattleChance chance) => chance.Range(Min, Max);
}

/// <summary>Reads the pieces of an effect's option, and refuses numbers that would break the rules.</summary>
static class EffectOptions
{
    const float LargestAmount = 1000f;

    extension(ArgumentReader option)
    {
        public TurnRange ReadTurns()
        {
            var turns = new TurnRange(option.ReadInt32(), option.ReadInt32());
            return turns.Min <= turns.Max ? turns : throw new FormatException($"it can't last from {turns.Min} to {turns.Max} turns.");
        }

        public float ReadAmount() => option.ReadSingle() is >= 0f and <= LargestAmount and var amount
            ? amount
            : throw new FormatException($"an amount must lie between 0 and {LargestAmount}.");

        /// <summary>A fraction as a whole percentage: 0.125 is 12 and 0.375 is 38.</summary>
        public float ReadPercent() => MathF.Round(option.ReadAmount() * 100f, MidpointRounding.ToEven);
    }
}
