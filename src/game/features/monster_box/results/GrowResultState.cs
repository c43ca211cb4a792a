namespace Quillmoor.Screens;

/// <summary>
/// One of the results of a feeding or an item. They follow each other in front of one stage: the limit break, the level, the skill.
/// Each is handed a copy of the monster from before.
/// </summary>
abstract class GrowResultState(MonsterBoxStateManager owner) : MonsterBoxState(owner)
{
    protected UserMonsterModel Before { get; private set; } = new();

    protected UserMonsterModel After => Owner.Selected;

    /// <summary>The result that follows this one; null if the monster's page does.</summary>
    protected abstract MonsterBoxStateType? Next { get; }

    protected override void OnEnter(object? argument)
    {
        Before = Expect<UserMonsterModel>(argument);
        Run(Begin(Owner.OpenGrowStage()));
    }

    IEnumerator Begin(MonsterGrowPerformanceContext stage)
    {
        yield return Owner.HandOver(stage);
        yield return Process(stage);
    }

    protected abstract IEnumerator Process(MonsterGrowPerformanceContext stage);

    /// <summary>Opens the result's sheet. Its button counts once it says <see cref="MonsterDetailContext.IsResult"/>.</summary>
    protected T ShowResult<T>(T page) where T : GrowResultContext
    {
        page.IsLast = Next is null;
        page.SelectOKEvent = () => OnSelectOK(page);
        return Show(page);
    }

    void OnSelectOK(GrowResultContext page)
    {
        if (!page.IsResult) return;
        page.IsResult = false;
        if (Next is null) Owner.MonsterGrowPerformanceContext?.Close();
        Owner.ChangeState(Next ?? MonsterBoxStateType.Detail, Before);
    }
}

/// <summary>The sheet of such a result.</summary>
public abstract partial class GrowResultContext : MonsterDetailContext
{
    /// <summary>No other result follows.</summary>
    [PropertyName] public partial bool IsLast { get; set; }
}
