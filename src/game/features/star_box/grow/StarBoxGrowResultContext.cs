namespace Quillmoor.Screens;

/// <summary>What a star has gained. It starts as the star was, and climbs: first the limit breaks, then the levels.</summary>
public sealed partial class StarBoxGrowResultContext : StarSheetContext
{
    const float ClimbSeconds = 1;

    [EventMethod] public Action? SelectClose;

    readonly UserStarModel before;

    public StarBoxGrowResultContext(UserStarModel before)
    {
        this.before = before;
        LimitOver = new() { IsWordy = true };
        Fill(before);
    }

    [PropertyName] public partial Collection<FlyingMaterialContext> Materials { get; }

    /// <summary>The materials are on their way. To stop that ends the show.</summary>
    [PropertyName] public partial bool IsFeeding { get; set; }

    /// <summary>The card comes when the caption has played.</summary>
    [PropertyName] public partial bool IsCardShown { get; set; }

    /// <summary>The final values are shown.</summary>
    [PropertyName] public partial bool IsResult { get; set; }

    [ViewEvent] public partial void PlayFeeding(Action done);

    public IWait Feed(IReadOnlyCollection<string> pictures)
    {
        // Shown first: who is made in a hidden box doesn't fly.
        IsFeeding = true;
        Materials.Refill(FlyingMaterialContext.Ring(pictures));
        PlayFeeding(() => IsFeeding = false);
        return new WaitWhile(() => IsFeeding);
    }

    /// <param name="after">The star as the server has answered it.</param>
    /// <param name="owner">The climb ends with it.</param>
    public IEnumerator ClimbTo(UserStarModel after, SceneObject owner)
    {
        LimitOver.Broken = ShowNewCap;
        Level.Risen = () => ShowBuffs(StatSet.Of(before.Kind, Level.Level));
        yield return LimitOver.ClimbTo(after.limitOverMonsterCount, ClimbSeconds, owner);

        bool hasArrived = false;
        Level.ClimbTo(new(after.level, after.exp), ClimbSeconds, () => hasArrived = true);
        yield return new WaitUntil(() => hasArrived);

        ShowBuffs(StatSet.Of(after));
        IsResult = true;
    }

    [EventMethod] void SelectSkip() => IsFeeding = false;

    void ShowNewCap()
    {
        Level.RaiseCap(LimitOver.MaxLevel);
        ShowSkill(before.Kind.GetSkillIdAtCap(LimitOver.MaxLevel));
    }

    void ShowBuffs(StatSet buffs) => Stats.Forecast(buffs, buffs.Sum);
}
