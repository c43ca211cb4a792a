namespace Quillmoor.Server;

/// <summary>Which quest a simulated player takes next: the first that is not cleared, or an earlier one for practice.</summary>
sealed class Route(QuestTables tables, PlayStyle style)
{
    /// <summary>So many wins, after a new quest that was lost or only narrowly won.</summary>
    const int PracticeAfterAFright = 3;
    const int MostFallenInAnEasyWin = 1;

    /// <summary>A party that is weaker than it was goes on after so many wins: it may never win back what a retired member had.</summary>
    const int MostPractice = 15;

    /// <summary>Among so many of the latest quests, one that drops a missing material is preferred.</summary>
    const int QuestsToForage = 4;

    /// <summary>A quest that gave a fright is not practised at until the party is so much stronger: a defeat pays nothing.</summary>
    const double GrowthAfterAFright = 1.05;

    readonly Quest[] road = [.. tables.MainRoad];
    readonly Dictionary<Quest, int> powerAtFright = [];
    int cleared, practiceOwed, powerAtLastClear, winsSinceLastClear;

    public bool IsAtTheEnd => cleared == road.Length;

    /// <summary>A party that an evolution or a newcomer has weakened wins its power back first. At the end, all is practice.</summary>
    public Quest Next(int power, IEnumerable<int> lackingMaterials)
    {
        bool isReady = practiceOwed == 0 && (power >= powerAtLastClear || winsSinceLastClear >= MostPractice);
        if (isReady && !IsAtTheEnd) return road[cleared];

        var lacking = lackingMaterials.ToHashSet();
        Quest[] safe = [.. road.Take(cleared).Reverse().Where(quest => IsSafe(quest, power)).Take(QuestsToForage)];
        return Array.Find(safe, quest => Drops(quest, lacking)) ?? safe.FirstOrDefault(road[0]);
    }

    /// <returns>Whether that was a first clear.</returns>
    public bool Note(Quest quest, QuestBout bout, int power)
    {
        bool isNew = !IsAtTheEnd && quest == road[cleared];
        bool wasEasy = bout.IsWin && (!style.IsCareful || bout.Fallen <= MostFallenInAnEasyWin);
        if (!wasEasy) powerAtFright[quest] = power;
        if (isNew) practiceOwed = wasEasy ? 0 : PracticeAfterAFright;
        else if (bout.IsWin && practiceOwed > 0) practiceOwed--;
        if (bout.IsWin) winsSinceLastClear++;
        if (!isNew || !bout.IsWin) return false;

        cleared++;
        powerAtLastClear = power;
        winsSinceLastClear = 0;
        return true;
    }

    bool IsSafe(Quest quest, int power) =>
        !tables.EndsItsDungeon(quest) && power >= powerAtFright.GetValueOrDefault(quest) * GrowthAfterAFright;

    static bool Drops(Quest quest, HashSet<int> materials) =>
        Array.Exists(quest.clearRewards, drop => drop.Reward.Kind == GameObjectType.EvolutionItem && materials.Contains(drop.Reward.Id));
}
