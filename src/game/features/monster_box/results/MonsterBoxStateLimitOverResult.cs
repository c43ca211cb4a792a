using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>A limit break: the old cap beside the new, and the medals that it brings.</summary>
sealed class MonsterBoxStateLimitOverResult(MonsterBoxStateManager owner) : GrowResultState(owner)
{
    protected override MonsterBoxStateType? Next =>
        MonsterBox.GetIsExistLevelPerformance() ? MonsterBoxStateType.Result
        : MonsterBox.GetIsExistSkillLevelPerformance() ? MonsterBoxStateType.SkillResult
        : null;

    protected override IEnumerator Process(MonsterGrowPerformanceContext stage)
    {
        var page = ShowResult(new MonsterGrowLimitOverResultContext(Before, After.MaxLevel));
        bool isDone = false;
        page.PlayLimitOver(() => isDone = true);
        yield return new WaitUntil(() => isDone);

        page.LimitOver.BreakTo(After.limitOverMonsterCount);
        page.IsBroken = true;
        stage.TakeGoodNews();
        page.IsResult = true;
    }
}

/// <summary>A monster's level cap before and after a limit break.</summary>
public sealed partial class MonsterGrowLimitOverResultContext : GrowResultContext
{
    public MonsterGrowLimitOverResultContext(UserMonsterModel before, int afterLevelMax)
    {
        Fill(before);
        BeforeLevelMax = before.MaxLevel;
        AfterLevelMax = afterLevelMax;
    }

    [PropertyName] public partial int BeforeLevelMax { get; set; }
    [PropertyName] public partial int AfterLevelMax { get; set; }

    /// <summary>The new cap and the new medals are uncovered.</summary>
    [PropertyName] public partial bool IsBroken { get; set; }

    [ViewEvent] public partial void PlayLimitOver(Action? done);
}
