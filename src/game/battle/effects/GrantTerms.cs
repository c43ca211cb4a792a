namespace Quillmoor.Battle;

/// <summary>How long and how strong the passive effects of a row are, as its option says.</summary>
readonly record struct GrantTerms(int MinTurn, int MaxTurn, float Amount = 0f)
{
    /// <summary>From the minimum up to but without the maximum, or exactly that long if both are the same.</summary>
    public int DrawTurns(IBattleChance chance) => chance.Range(MinTurn, MaxTurn);

    /// <summary>An option such as "2_4".</summary>
    public static GrantTerms Turns(EffectModel row) => ReadTurns(new ArgumentReader(row.option));

    /// <summary>An option such as "2_4_0.1".</summary>
    public static GrantTerms TurnsAndShare(EffectModel row)
    {
        var option = new ArgumentReader(row.option);
        return ReadTurns(option) with { Amount = option.ReadAmount() };
    }

    /// <summary>The same option, with its share as a whole percentage: 0.125 is 12 and 0.375 is 38.</summary>
    public static GrantTerms TurnsAndPercent(EffectModel row)
    {
        var terms = TurnsAndShare(row);
        return terms with { Amount = MathF.Round(terms.Amount * 100f, MidpointRounding.ToEven) };
    }

    /// <summary>An option such as "2": the turns of charge. It lasts until it is spent.</summary>
    public static GrantTerms CastTurns(EffectModel row) =>
        new(PassiveGrant.WholeBattle, PassiveGrant.WholeBattle, new ArgumentReader(row.option).ReadInt32());

    static GrantTerms ReadTurns(ArgumentReader option)
    {
        var (min, max) = (option.ReadInt32(), option.ReadInt32());
        return min <= max ? new(min, max) : throw new FormatException($"it can't last from {min} to {max} turns.");
    }
}
