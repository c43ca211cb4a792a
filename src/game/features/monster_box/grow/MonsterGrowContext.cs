using static Quillmoor.Api.Caches;
using static Quillmoor.Protocol.SortType;

namespace Quillmoor.Screens;

/// <summary>Choosing what a monster is to be fed, with the level, stats, limit breaks and skill tries that it brings.</summary>
public sealed partial class MonsterGrowContext : GrowContext
{
    const float Percent = 100;

    readonly UserMonsterModel userMonster;

    /// <param name="host">Runs the list's routines.</param>
    /// <param name="userMonster">Who is to grow.</param>
    /// <param name="kinInBox">How many of its kind the box holds, itself included.</param>
    public MonsterGrowContext(Component host, UserMonsterModel userMonster, int kinInBox)
        : base(host, new MonsterFacts(userMonster), OthersOf(userMonster), KinOf(userMonster))
    {
        this.userMonster = userMonster;
        ShowTarget(kinInBox);
    }

    [PropertyName] public partial SkillsContext Skills { get; set; } = new();
    [PropertyName] public partial bool IsExistSkillLevelContent { get; set; }

    /// <summary>In percent, of the first try.</summary>
    [PropertyName] public partial float SkillLevelUpSuccessRate { get; set; }

    /// <summary>Each material of the monster's own kind is one try.</summary>
    [PropertyName] public partial int SkillLevelTimes { get; set; }

    public bool IsAlreadyLevelMax => userMonster.level >= userMonster.MaxLevel;

    // Which results the choice leads to.
    public bool IsExistLimitOverPerformance { get; private set; }
    public bool IsExistLevelPerformance { get; private set; }
    public bool IsExistSkillLevelPerformance => !IsSkillLevelMax && SkillLevelTimes > 0;

    protected override bool IsSkillLevelMax => Skills.IsSkillLevelMax;

    protected override int TargetLevel => userMonster.level;

    public override void Renew()
    {
        ShowTarget(new UserMonsterListHelper(userMonster.monsterId, ESameMonsterFlag.Same).FilterUserMonsters("", filter: null).Count);
        base.Renew();
    }

    protected override bool IsFilledBy(Meal meal) => LevelAfter(meal) is var (after, cap) && after.Level >= cap;

    protected override void UpdateAfterData(Meal meal)
    {
        var species = userMonster.Species;
        var rule = species.LimitOverRule;
        var (after, cap) = LevelAfter(meal);
        var stats = StatSet.At(after.Level, userMonster, species, userMonster.Nature);

        Level.Forecast(after, cap);
        Stats.Forecast(stats, stats.BP);
        LimitOver.ShowCount(meal.LimitOverCount);
        SkillLevelTimes = meal.SkillTries;
        Cost = Feeding.GetGold(Master.GetMonsterGrowInfo(species.rarity) ?? new(), SelectedCounts);
        IsExistLimitOverPerformance = rule.GetSteps(meal.LimitOverCount) > rule.GetSteps(userMonster.limitOverMonsterCount);
        IsExistLevelPerformance = userMonster.level < cap || userMonster.limitOverMonsterCount < rule.maxMonsterCount;
    }

    (LevelProgress After, int Cap) LevelAfter(Meal meal)
    {
        var species = userMonster.Species;
        int cap = species.GetMaxLevel(meal.LimitOverCount);
        var now = new LevelProgress(userMonster.level, userMonster.exp);
        return (now.Gain(meal.Exp, cap, level => Master.GetMonsterLevel(level, species.growType)), cap);
    }

    static MaterialTab OthersOf(UserMonsterModel target) => new(
        MonsterBoxTexts.OtherMonstersTab,
        new([Get, SortType.Level, SortType.Rarity, Recommend, SameElement], "MaterialSortType", "MaterialSortReverse")
        {
            Default = Recommend,
        },
        new MonsterSource { TargetMonsterId = target.monsterId, SameMonster = ESameMonsterFlag.Different },
        IsOfKin: false);

    static MaterialTab KinOf(UserMonsterModel target) => new(
        MonsterBoxTexts.SameMonsterTab,
        new([Get, BP, SortType.Level, HP, Attack, Defense, MagicAttack, MagicDefense, Speed],
            "SameMaterialSortType", "SameMaterialSortReverse"),
        new MonsterSource { TargetMonsterId = target.monsterId, SameMonster = ESameMonsterFlag.Same },
        IsOfKin: true);

    void ShowTarget(int kinInBox)
    {
        Introduce(userMonster);
        Level.Show(userMonster);
        Stats.Show(userMonster);
        LimitOver.Show(userMonster.Species, userMonster.limitOverMonsterCount);
        Skills.Show(userMonster.Species, userMonster.skillLevel);
        SkillLevelUpSuccessRate = ChanceToLeave(userMonster.skillLevel);
        TotalCounts = kinInBox - 1;
        IsExistSkillLevelContent = kinInBox > 1 && !userMonster.isToken && !IsSkillLevelMax;
        bool isExistLimitOverContent = kinInBox > 1 && !LimitOver.IsLimitOverMax;
        IsExistSameMonsterContent = IsExistSkillLevelContent || isExistLimitOverContent;
    }

    float ChanceToLeave(int skillLevel) => Master.GetSkillLevelSuccessRate(userMonster.Species.skillLevelGroupId, skillLevel) * Percent;

    [EventMethod("SelectSuccessRate")]
    void OnSelectSuccessRate()
    {
        var table = new SkillLevelSuccessRatesContext();
        table.SuccessRates.AddRange(Enumerable.Range(1, Skills.MaxSkillLevel - 1).Select(level => new SuccessRateContext
        {
            BeforeLevel = level,
            AfterLevel = level + 1,
            SuccessRate = ChanceToLeave(level),
            IsNext = level == userMonster.skillLevel,
        }));
        this.OpenOver(table);
    }
}
