namespace Quillmoor.Server;

/// <summary>Which quest a simulated player takes next: the first that is not cleared, or an earlier one for practice.</summary>
sealed class Route(QuestTables tables, PlayStyle style)
{
    /// <summary>After a new quest that was lost, or only narrowly won.</summary>
    const int PracticeAfterAFright = 3;
    const int MostFallenInAnEasyWin = 1;

    /// <summary>Among so many of the latest quests, one that drops a missing material is preferred.</summary>
    const int QuestsToForage = 4;

    readonly Quest[] road = [.. tables.MainRoad];
    int cleared, practiceOwed, stepsBack, powerAtLastClear;

    public bool IsAtTheEnd => cleared == road.Length;

    /// <summary>A party that an evolution or a newcomer has weakened wins its power back first.</summary>
    public Quest Next(int power, IEnumerable<int> lackingMaterials)
    {
        if (practiceOwed == 0 && stepsBack == 0 && power >= powerAtLastClear) return road[cleared];

        var lacking = lackingMaterials.ToHashSet();
        Quest[] known = [.. road.Take(cleared).Where(quest => !tables.EndsItsDungeon(quest)).Reverse().Skip(stepsBack).Take(QuestsToForage)];
        return Array.Find(known, quest => Drops(quest, lacking)) ?? known.FirstOrDefault(road[0]);
    }

    /// <returns>Whether that was a first clear.</returns>
    public bool Note(Quest quest, QuestBout bout, int power)
    {
        bool isNew = quest == road[cleared];
        bool wasEasy = bout.IsWin && (!style.IsCareful || bout.Fallen <= MostFallenInAnEasyWin);
        if (isNew) practiceOwed = wasEasy ? 0 : PracticeAfterAFright;
        else practiceOwed = Math.Max(wasEasy ? 0 : 1, practiceOwed - 1);
        if (!isNew) stepsBack = Math.Max(0, stepsBack + (bout.IsWin ? -1 : 1));
        if (!isNew || !bout.IsWin) return false;

        cleared++;
        powerAtLastClear = power;
        return true;
    }

    static bool Drops(Quest quest, HashSet<int> materials) =>
        Array.Exists(quest.clearRewards, drop => drop.Reward.Kind == GameObjectType.EvolutionItem && materials.Contains(drop.Reward.Id));
}
