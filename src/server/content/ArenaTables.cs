namespace Quillmoor.Server;

/// <summary>The events of the arena, and the monsters that bring a bonus in each.</summary>
public sealed class ArenaTables(TableFolder tables)
{
    public Table<ArenaPlan> Events { get; } = tables.Read<ArenaPlan>("ArenaEvent");
    public Table<ArenaBonus> Bonuses { get; } = tables.Read<ArenaBonus>("ArenaBonus");

    /// <summary>The event that is on show, or else the next.</summary>
    public ArenaPlan Present => Events.OrderBy(plan => WireTime.Parse(plan.row.startAt)).First();

    public IEnumerable<ArenaBonus> BonusesOf(ArenaPlan plan) => Bonuses.Where(bonus => bonus.arena == plan.name);
}

/// <summary>A line of ArenaEvent.csv.</summary>
public sealed class ArenaPlan
{
    public string name = "";
    [Inline] public EventArenaEventModel row = new();
    public int maxEnergy;

    /// <summary>The rate that the first, second, third … win in a row adds. The last holds for all further ones.</summary>
    public int[] streakBonuses = [];

    /// <summary>What a win can drop besides the rewards of its band.</summary>
    public Drop[] drops = [];

    internal TeamRules Teams =>
        new(Parties: 1, row.rarity, row.elementType, row.attackType, row.RareMonsterRule, row.allowSameMonster == 1);
}

/// <summary>A line of ArenaBonus.csv. Its percentages are by the number of limit breaks; a token monster has only one.</summary>
public sealed class ArenaBonus
{
    public string arena = "";
    public int[] monsters = [];

    /// <summary>For fighting with it: by how much the party's stats grow in each turn.</summary>
    public int[] strength = [];

    /// <summary>For owning it, with <see cref="rate"/>: how much likelier a win's drops are, and how much more rate it brings.</summary>
    public int[] drops = [];
    public int[] rate = [];
}
