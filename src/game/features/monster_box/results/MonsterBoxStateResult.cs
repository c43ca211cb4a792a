using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>What the experience has brought, one thing after the other: the caption, the gauges, the stats.</summary>
sealed class MonsterBoxStateResult(MonsterBoxStateManager owner) : GrowResultState(owner)
{
    const float StepSeconds = 1;

    protected override MonsterBoxStateType? Next => MonsterBox.GetIsExistSkillLevelPerformance() ? MonsterBoxStateType.SkillResult : null;

    protected override IEnumerator Process(MonsterGrowPerformanceContext stage)
    {
        yield return Show(new MonsterGrowResultTextContext { IsMeal = MonsterBox.GetUsingItem() }).Play(MonsterBox.GetSuccessType());

        var page = ShowResult(new MonsterGrowResultContext(Before, After.MaxLevel));
        yield return new WaitForSeconds(StepSeconds);

        page.LimitOver.Broken = () => page.Level.MaxLevel = page.LimitOver.MaxLevel;
        page.MonsterExpGuage.ClimbTo(new(After.level, After.exp), StepSeconds);
        yield return page.LimitOver.ClimbTo(After.limitOverMonsterCount, StepSeconds, Scene.Object);

        if (After.level > Before.level) stage.TakeGoodNews();
        yield return page.Stats.CountTo(StatSet.Of(After), After.bp, StepSeconds, Scene.Object);
        page.IsResult = true;
    }
}

/// <summary>The level and the stats of a monster, which start as they were before it grew.</summary>
public sealed class MonsterGrowResultContext : GrowResultContext
{
    public MonsterGrowResultContext(UserMonsterModel before, int maxLevel)
    {
        Level = MonsterExpGuage;
        Fill(before);
        MonsterExpGuage.RaiseCapUnseen(maxLevel);
    }

    public MonsterGrowExpContext MonsterExpGuage { get; } = new();
}
