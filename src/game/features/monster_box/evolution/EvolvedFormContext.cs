using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>A monster or star as it will be right after the evolution: at its first level, with the limit breaks it brings.</summary>
public abstract partial class EvolvedFormContext : PortraitContext
{
    protected static readonly LevelProgress Newborn = new(Level: 1, Exp: 0);

    [PropertyName] public partial LevelContext Level { get; set; } = new();
    [PropertyName] public partial LimitOverContext LimitOver { get; set; } = new() { IsWordy = true };
    [PropertyName] public partial StatsContext Stats { get; set; } = new();

    /// <summary>All players together can make only so many.</summary>
    [PropertyName] public partial bool HasLimit { get; set; }

    [PropertyName] public partial string LimitValue { get; set; } = "";
}

/// <summary>A monster's next form, with its base stats.</summary>
public sealed partial class EvolutionMonsterViewContext : EvolvedFormContext
{
    [PropertyName] public partial SkillsContext Skills { get; set; } = new();

    public EvolutionMonsterViewContext Setup(MonsterModel monster, UserMonsterModel userMonster)
    {
        Introduce(monster);
        LimitOver.Show(monster, monster.LimitOverRule.CountFrom(userMonster.limitOverMonsterCount));
        Level.Show(monster, Newborn, LimitOver.MaxLevel);
        Stats.Show(userMonster.Species);
        Stats.Forecast(StatSet.Of(monster), monster.bp);
        Skills.Show(monster);
        return this;
    }
}

/// <summary>A monster's star, with what it adds and its skill: at the first level on one tab, at the last on the other.</summary>
public sealed partial class StarEvolutionMonsterViewContext : EvolvedFormContext
{
    [PropertyName] public partial StatsContext MaxStats { get; set; } = new();
    [PropertyName] public partial int CastTime { get; set; }
    [PropertyName] public partial string SkillLabel { get; set; } = "";
    [PropertyName] public partial string SkillDescription { get; set; } = "";
    [PropertyName] public partial string MaxSkillDescription { get; set; } = "";
    [PropertyName] public partial bool IsShowLvMax { get; set; }

    public StarEvolutionMonsterViewContext() => LimitOver = new() { IsWordy = true, KeepsElement = true };

    public StarEvolutionMonsterViewContext Setup(StarModel star, UserMonsterModel userMonster)
    {
        Introduce(star);
        LimitOver.Show(star, userMonster.limitOverMonsterCount);
        Level.Show(star, Newborn, LimitOver.MaxLevel);

        // The first tab looks ahead as well: a newborn star adds next to nothing.
        var atLast = StatSet.Of(star, StarModel.MAX_LEVEL);
        Stats.ShowBuffs(StatSet.Of(star, Newborn.Level));
        Stats.Forecast(atLast, atLast.Sum);
        MaxStats.ShowBuffs(atLast);

        var skill = Master.GetSkill(star.skillId);
        CastTime = star.GetEquipCastTime();
        bool isPassive = skill?.categoryType == SkillModel.PassiveCategory;
        SkillLabel = Texts.Get(isPassive ? "STAR_EVOLUTION_SKILL_PASSIVE" : "STAR_EVOLUTION_SKILL_ACTIVE");
        SkillDescription = skill?.GetDescription() ?? "";
        MaxSkillDescription = Master.GetSkill(star.skillFullLimitOverId)?.GetDescription() ?? "";
        IsShowLvMax = false;
        return this;
    }

    [EventMethod] void SelectLv1Tab() => IsShowLvMax = false;
    [EventMethod] void SelectLvMaxTab() => IsShowLvMax = true;
}
