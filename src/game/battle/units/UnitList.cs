namespace Quillmoor.Battle;

/// <summary>A list of units that is filled, shuffled and sorted over and over, and leaves no garbage.</summary>
sealed class UnitList
{
    const int ShuffleKeys = 100;

    readonly List<BattleCharacter> units = [];
    readonly List<int> keys = [];

    public int Count => units.Count;
    public BattleCharacter this[int index] => units[index];

    public List<BattleCharacter>.Enumerator GetEnumerator() => units.GetEnumerator();

    public void Add(BattleCharacter unit) => units.Add(unit);

    public UnitList Clear() => Take(0);

    public UnitList Take(int count)
    {
        if (count < units.Count) units.RemoveRange(count, units.Count - count);
        return this;
    }

    public UnitList Keep(Func<BattleCharacter, bool> stays) => Keep(stays, static (unit, stays) => stays(unit));

    public UnitList Keep<T>(T state, Func<BattleCharacter, T, bool> stays)
    {
        int kept = 0;
        for (int i = 0; i < units.Count; i++)
            if (stays(units[i], state)) units[kept++] = units[i];
        return Take(kept);
    }

    public BattleCharacter? FirstWith(PassiveEffectType type)
    {
        foreach (var unit in units)
            if (unit.Has(type)) return unit;
        return null;
    }

    /// <summary>The game's shuffle: a sort by drawn keys, in which a tie keeps the order.</summary>
    public static int DrawShuffleKey(IBattleChance chance) => chance.Range(0, ShuffleKeys);

    public UnitList Shuffle(IBattleChance chance) => SortBy(chance, static (_, chance) => DrawShuffleKey(chance));

    public UnitList SortBy(Func<BattleCharacter, int> key) => SortBy(key, static (unit, key) => key(unit));

    /// <summary>Lowest key first. An insertion sort, because it is stable and there are ten units at most.</summary>
    public UnitList SortBy<T>(T state, Func<BattleCharacter, T, int> key)
    {
        keys.Clear();
        for (int next = 0; next < units.Count; next++)
        {
            keys.Add(key(units[next], state));
            for (int at = next; at > 0 && keys[at - 1] > keys[at]; at--)
            {
                (keys[at - 1], keys[at]) = (keys[at], keys[at - 1]);
                (units[at - 1], units[at]) = (units[at], units[at - 1]);
            }
        }
        return this;
    }
}

/// <summary>The lists that one battle works with. Each is good only until its next use.</summary>
sealed class WorkingLists
{
    /// <summary>The targets of the hit that is being struck.</summary>
    public UnitList Targets { get; } = new();

    /// <summary>For a question that is answered at once.</summary>
    public UnitList Candidates { get; } = new();

    /// <summary>Everybody whom a confused unit might hit.</summary>
    public UnitList Crowd { get; } = new();
}
