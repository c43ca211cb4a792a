namespace Quillmoor.Screens;

/// <summary>An arena event admits only some monsters.</summary>
public static class EventArenaFilter
{
    /// <summary>A new filter: the player's own choice, narrowed to what the event admits.</summary>
    public static MonsterFilterContext AppendMonsterFilterContext(this EventArenaEventModel arena, MonsterFilterContext baseFilterContext)
    {
        var own = baseFilterContext.Filter;
        var narrowed = own with
        {
            IsRareMonster = arena.RareMonsterRule ?? own.IsRareMonster,
            Rarity = (RarityFlag)arena.NarrowRarities((int)own.Rarity),
            Element = (ElementFlag)arena.NarrowElements((int)own.Element),
            AttackType = (AttackTypeFlag)arena.NarrowAttackTypes((int)own.AttackType),
        };
        return new MonsterFilterContext { Filter = narrowed };
    }
}
