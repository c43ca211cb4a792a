namespace Quillmoor.Screens;

/// <summary>An arena event admits only some monsters.</summary>
public static class EventArenaFilter
{
    /// <summary>A new filter: the player's own choice, narrowed to what the event admits.</summary>
    public static MonsterFilter AppendMonsterFilterContext(this EventArenaEventModel arena, MonsterFilter own) => own with
    {
        IsRareMonster = arena.RareMonsterRule ?? own.IsRareMonster,
        Rarity = (RarityFlag)arena.NarrowRarities((int)own.Rarity),
        Element = (ElementFlag)arena.NarrowElements((int)own.Element),
        AttackType = (AttackTypeFlag)arena.NarrowAttackTypes((int)own.AttackType),
    };
}
