/*
 * Copies an owned monster and its species row into flat properties for a detail view. Show is the
 * way in: it builds the context, has Setup fill it, and only then opens it over the caller's
 * context. Setup looks the species up once and hands it to ShowLevel and ShowSkills, which work
 * out the caps and the gauge rates. Nothing here follows later changes of the monster, so Setup
 * has to run again to show them.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>A closer look at an owned monster: its level, its stats and its skills.</summary>
public sealed partial class QuestPartyEditMonsterDetailContext : Context
{
    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial string AssetName { get; set; } = "";
    [PropertyName] public partial ElementType ElementType { get; set; }
    [PropertyName] public partial int Rarity { get; set; }
    [PropertyName] public partial bool IsToken { get; set; }

    [PropertyName] public partial int Level { get; set; }
    [PropertyName] public partial bool IsLevelMax { get; set; }
    [PropertyName] public partial int Exp { get; set; }
    [PropertyName] public partial int NextExp { get; set; }
    [PropertyName] public partial float ExpRate { get; set; }

    [PropertyName] public partial int SkillLevel { get; set; }
    [PropertyName] public partial int MaxSkillLevel { get; set; }
    [PropertyName] public partial bool IsSkillLevelMax { get; set; }
    [PropertyName] public partial float SkillLevelRate { get; set; }

    /// <summary>
    /// Bound under the name "Bp", which differs in case from the property.
    /// </summary>
    [PropertyName("Bp")] public partial int BP { get; set; }
    [PropertyName] public partial int Hp { get; set; }
    [PropertyName] public partial int Attack { get; set; }
    [PropertyName] public partial int Defense { get; set; }
    [PropertyName] public partial int MagicAttack { get; set; }
    [PropertyName] public partial int MagicDefense { get; set; }
    [PropertyName] public partial int Speed { get; set; }

    [PropertyName] public partial SkillLineContext? ActiveSkill1 { get; set; }
    [PropertyName] public partial SkillLineContext? ActiveSkill2 { get; set; }
    [PropertyName] public partial SkillLineContext? PassiveSkill { get; set; }
    [PropertyName] public partial bool HasPassiveSkill { get; set; }

    public static void Show(UserMonsterModel monster, Context opener)
    {
        var detail = new QuestPartyEditMonsterDetailContext();
        detail.Setup(monster);
        opener.OpenOver(detail);
    }

    public void Setup(UserMonsterModel monster)
    {
        // A missing species row becomes an empty model, so the monster's own stats are still
        // shown.
        var species = Master.GetMonster(monster.monsterId) ?? new();
        (Name, AssetName, IsToken) = (species.name == "" ? "Dummy" : species.GetName(), species.iconAssetName, monster.isToken);
        (ElementType, Rarity) = ((ElementType)species.elementType, species.rarity);
        (BP, Hp, Attack, Defense) = (monster.bp, monster.hp, monster.attack, monster.defense);
        (MagicAttack, MagicDefense, Speed) = (monster.magicAttack, monster.magicDefense, monster.speed);
        ShowLevel(monster, species);
        ShowSkills(monster, species);
    }

    void ShowLevel(UserMonsterModel monster, MonsterModel species)
    {
        (Level, Exp) = (monster.level, monster.exp);
        // With no grow info the right side is null and the comparison is false, so the monster
        // counts as below its cap.
        IsLevelMax = Level >= Master.GetMonsterGrowInfo(species.rarity)?.GetMaxLevel(species, monster.limitOverMonsterCount);
        // Zero stands both for a monster at its cap and for a next level that has no row.
        NextExp = IsLevelMax ? 0 : Master.GetMonsterLevel(Level + 1, species.growType)?.needExp ?? 0;
        // A need of 0 fills the gauge instead of dividing by zero; otherwise 30 of 120 gives 0.25.
        ExpRate = NextExp == 0 ? 1 : (float)Exp / NextExp;
    }

    void ShowSkills(UserMonsterModel monster, MonsterModel species)
    {
        SkillLevel = monster.skillLevel;
        // The cap is never below the present level: level 6 against a table cap of 5 gives 6, so
        // the rate cannot pass 1.
        MaxSkillLevel = Math.Max(SkillLevel, Master.GetMaxSkillLevel(species.skillLevelGroupId));
        IsSkillLevelMax = SkillLevel == MaxSkillLevel;
        // Level 2 of 5 gives 0.4. The branch for the highest level also keeps 0 of 0 from being
        // divided.
        SkillLevelRate = IsSkillLevelMax ? 1 : (float)SkillLevel / MaxSkillLevel;

        // The skill level shortens the first skill alone.
        ActiveSkill1 = SkillLineContext.Of(species.activeSkillId1, SkillLevel);
        // Left at the default level of 1, which takes nothing off the cast time.
        ActiveSkill2 = SkillLineContext.Of(species.activeSkillId2);
        PassiveSkill = SkillLineContext.Of(species.passiveSkillId);
        HasPassiveSkill = PassiveSkill is not null;
    }

    [EventMethod("SelectClose")] void OnSelectClose() => Close();
}
