namespace Quillmoor.Screens;

/// <summary>The monsters chosen for an offer, and the slots that show them: one slot for each copy that the offer asks for.</summary>
public sealed class MaterialSelection(IReadOnlyList<MonsterDemand> demands)
{
    readonly List<UserMonsterModel> chosen = [];
    readonly UserMonsterModel?[] slots = new UserMonsterModel?[demands.Sum(demand => demand.Copies)];

    /// <summary>In the order of choosing.</summary>
    public IReadOnlyList<UserMonsterModel> Chosen => chosen;

    /// <summary>The filled ones come first.</summary>
    public IReadOnlyList<UserMonsterModel?> Slots => slots;

    public bool IsComplete => demands.All(demand => Missing(demand) == 0);

    /// <summary>For each empty slot, the species that is still missing; 0 where there is a choice.</summary>
    public IEnumerable<int> Wanted =>
        demands.SelectMany(demand => Enumerable.Repeat(demand.MonsterIds is [int only] ? only : 0, Missing(demand)));

    public static int CopiesOf(UserMonsterModel monster) => monster.Species.LimitOverRule.GetCopies(monster.limitOverMonsterCount);

    public bool Has(UserMonsterModel monster) => chosen.Exists(other => other.id == monster.id);

    /// <summary>Whether more of its species would be of use.</summary>
    public bool Wants(UserMonsterModel monster) => demands.Any(demand => demand.Takes(monster.monsterId) && Missing(demand) > 0);

    public void Add(UserMonsterModel monster)
    {
        if (Has(monster) || !Wants(monster)) return;
        chosen.Add(monster);
        Fill(monster);
    }

    /// <summary>Takes one out. Of the others, one that counts for several copies may then fill more slots.</summary>
    public void Remove(UserMonsterModel monster)
    {
        chosen.RemoveAll(other => other.id == monster.id);
        for (int slot = 0; slot < slots.Length; slot++)
            if (slots[slot]?.id == monster.id) slots[slot] = null;

        foreach (var staying in Filled()) Fill(staying);

        var filled = Filled();
        Array.Clear(slots);
        filled.CopyTo(slots, 0);
    }

    public void Clear()
    {
        chosen.Clear();
        Array.Clear(slots);
    }

    UserMonsterModel[] Filled() => [.. slots.OfType<UserMonsterModel>()];

    int Missing(MonsterDemand demand) => demand.Copies - slots.Count(monster => monster is not null && demand.Takes(monster.monsterId));

    void Fill(UserMonsterModel monster)
    {
        while (Wants(monster) && slots.Count(other => other == monster) < CopiesOf(monster)) slots[Array.IndexOf(slots, null)] = monster;
    }
}
