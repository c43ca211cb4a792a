namespace Quillmoor.Protocol;

/// <summary>What owning certain monsters adds to the drops and to the rate that a win in the event arena brings.</summary>
public readonly record struct HoldingBonus(int DropPercent, int RatePercent)
{
    /// <summary>Adds the bonuses up. A group of related monsters counts once, with its best drop and its best rate.</summary>
    public static HoldingBonus Total(
        IReadOnlyList<EventArenaHoldingMonsterBuffModel> buffs,
        Func<EventArenaHoldingMonsterBuffModel, HoldingBonus> earnedBy,
        Func<int, IEnumerable<int>> groupOf)
    {
        HoldingBonus total = default;
        var counted = new HashSet<int>();
        foreach (var buff in buffs.Where(buff => !counted.Contains(buff.monsterId)))
        {
            var best = earnedBy(buff);
            if (best == default) continue;
            foreach (int relative in groupOf(buff.monsterId).Where(id => id != buff.monsterId))
            {
                counted.Add(relative);
                if (buffs.FirstOrDefault(other => other.monsterId == relative) is { } its) best = best.Max(earnedBy(its));
            }
            total = new(total.DropPercent + best.DropPercent, total.RatePercent + best.RatePercent);
        }
        return total;
    }

    HoldingBonus Max(HoldingBonus other) => new(Math.Max(DropPercent, other.DropPercent), Math.Max(RatePercent, other.RatePercent));
}
