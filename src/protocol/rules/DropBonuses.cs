namespace Quillmoor.Protocol;

/// <summary>Some monsters make a quest's special drops likelier.</summary>
public static class DropBonuses
{
    /// <summary>What the monster adds to their chances. Each row is for one species and exactly so many limit breaks.</summary>
    /// <param name="rows">The quest's.</param>
    /// <param name="monster">A member of the party.</param>
    /// <param name="rule">How its species breaks its limit.</param>
    public static int PercentFor(this IEnumerable<QuestMonsterSpecialDropModel> rows, UserMonsterModel monster, LimitOverModel rule)
    {
        int limitBreaks = rule.GetSteps(monster.limitOverMonsterCount);
        return rows.FirstOrDefault(row => row.monsterId == monster.monsterId && row.limitOverCount == limitBreaks)?.dropUpPercent ?? 0;
    }
}
