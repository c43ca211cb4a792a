namespace Quillmoor.Server;

/// <summary>What a match does to the two rates, by Elo's rule: the less a result was to be expected, the more it counts.</summary>
readonly record struct RateChange(int Attacker, int Defender)
{
    const int MostAtStake = 32;
    const double GapForTenToOne = 400;

    /// <summary>The defender, who chose neither the hour nor the opponent, has half as much at stake.</summary>
    public static RateChange Of(int attackerRate, int defenderRate, bool attackerWon)
    {
        double expected = 1 / (1 + Math.Pow(10, (defenderRate - attackerRate) / GapForTenToOne));
        int stake = Math.Max(1, (int)Math.Round(MostAtStake * (attackerWon ? 1 - expected : expected)));
        int sign = attackerWon ? 1 : -1;
        return new RateChange(sign * stake, -sign * ((stake + 1) / 2));
    }
}
