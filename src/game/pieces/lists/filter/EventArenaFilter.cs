namespace Quillmoor.Screens;

/// <summary>An arena event admits only some monsters.</summary>
public static class EventArenaFilter
{
    /// <summary>A new filter: the player's own choice, narrowed to what the event admits.</summary>
    public static MonsterFilter AppendMonsterFilterContext(this EventArenaEventModel arena, MonsterFilter own) => own with
    {
        FilterIsRareMonster = arena.RareMonsterRule ?? own.FilterIsRareMonster,
        BarsRareMonsters = arena.RareMonsterRule is false,
        FilterRarity = (RarityFlag)arena.NarrowRarities((int)own.FilterRarity),
        FilterElement = (ElementFlag)arena.NarrowElements((int)own.FilterElement),
        FilterAttackType = (AttackTypeFlag)arena.NarrowAttackTypes((int)own.FilterAttackType),
    };
}
