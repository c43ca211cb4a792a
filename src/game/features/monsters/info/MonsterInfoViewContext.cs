/*
 * Copies what is shown of a species out of a MonsterModel once, at construction. The skill lines
 * and the highest skill level are looked up by the ids that the model carries. After that, the two
 * tab handlers switch between the skills through the single flag IsActivePassiveSkill.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>A kind of monster, not an owned one: its base stats, and its skills at their first level.</summary>
public sealed partial class MonsterInfoViewContext : Context
{
    const int FirstLevel = 1;

    public MonsterInfoViewContext(MonsterModel monster)
    {
        (AssetName, MonsterName, IsToken) = (monster.modelAssetName, monster.GetName(), monster.isToken);
        (ElementType, Rarity) = ((ElementType)monster.elementType, monster.rarity);
        (HP, ATK, DEF) = (monster.hp, monster.attack, monster.defense);
        (MAT, MDF, SPD) = (monster.magicAttack, monster.magicDefense, monster.speed);
        ActiveSkill = SkillLineContext.Of(monster.activeSkillId1);
        PassiveSkill = SkillLineContext.Of(monster.passiveSkillId);
        // Never below 1, even if the master gives 0 for the group, since the next line divides by
        // it.
        MaxSkillLevel = Math.Max(FirstLevel, Master.GetMaxSkillLevel(monster.skillLevelGroupId));
        // SkillLevel already holds 1 from its initializer, which runs before the constructor's
        // body. The cast comes before the division: level 1 of 10 gives 0.1, where whole numbers
        // would give 0.
        SkillLevelRate = (float)SkillLevel / MaxSkillLevel;
    }

    [PropertyName] public partial string AssetName { get; set; }
    [PropertyName] public partial string MonsterName { get; set; }
    [PropertyName] public partial ElementType ElementType { get; set; }
    [PropertyName] public partial int Rarity { get; set; }
    [PropertyName] public partial bool IsToken { get; set; }

    [PropertyName] public partial int HP { get; set; }
    [PropertyName] public partial int ATK { get; set; }
    [PropertyName] public partial int DEF { get; set; }
    [PropertyName] public partial int MAT { get; set; }
    [PropertyName] public partial int MDF { get; set; }
    [PropertyName] public partial int SPD { get; set; }

    [PropertyName] public partial SkillLineContext? ActiveSkill { get; set; }
    [PropertyName] public partial SkillLineContext? PassiveSkill { get; set; }
    [PropertyName] public partial int SkillLevel { get; set; } = FirstLevel;
    [PropertyName] public partial int MaxSkillLevel { get; set; }
    [PropertyName] public partial float SkillLevelRate { get; set; }

    /// <summary>Whether the passive skill's tab is the open one.</summary>
    [PropertyName] public partial bool IsActivePassiveSkill { get; set; }

    /// <summary>
    /// One flag stands for both tabs, so they can't be open together. It starts as false, which is
    /// the active skill's tab.
    /// </summary>
    [EventMethod] void SelectActiveSkill() => IsActivePassiveSkill = false;

    [EventMethod] void SelectPassiveSkill() => IsActivePassiveSkill = true;
}
