namespace Quillmoor.UI;

/// <summary>A level and the way to the next one. Its view has a <see cref="UIExpGuage"/> to make them climb.</summary>
public abstract partial class ExpContext : Context, IExpContext
{
    // A gauge may be full without a new level, and a whole number in a rate would stand for one.
    const float Brim = 0.999f;

    [PropertyName] public partial int Level { get; set; }
    [PropertyName] public partial int Exp { get; set; }
    [PropertyName] public partial int NextExp { get; set; }
    [PropertyName] public partial float ExpRate { get; set; }
    [PropertyName] public partial bool IsLevelMax { get; set; }
    [PropertyName] public partial bool HasRisen { get; set; }

    /// <summary>The whole part of a rate counts levels from the one that is shown, the rest is the fill of the level reached.</summary>
    [ViewEvent] public partial void PlayExp(float beforeRate, float afterRate, int afterExp, float duration, Action? done);

    /// <summary>The flash of a new level.</summary>
    [ViewEvent] public partial void Full();

    public void Show(LevelProgress progress)
    {
        Level = progress.Level;
        Exp = progress.Exp;
        NextExp = GetNeedExp(progress.Level);
        IsLevelMax = NextExp == 0;
        ExpRate = IsLevelMax ? 1 : FillOf(progress);
    }

    /// <summary>Runs up to what the server has told, level by level, and ends on exactly that.</summary>
    public void ClimbTo(LevelProgress goal, float seconds, Action? done = null)
    {
        if (IsLevelMax) Arrive();
        else PlayExp(ExpRate, goal.Level - Level + FillOf(goal), goal.Exp, seconds, Arrive);

        void Arrive()
        {
            RiseTo(goal.Level);
            Show(goal);
            done.SafeInvoke();
        }
    }

    public void ShowFill(int level, float fill)
    {
        if (level > Level) Full();
        RiseTo(level);
        Show(new(level, (int)(fill * GetNeedExp(level))));
        if (!IsLevelMax) ExpRate = fill;
    }

    /// <summary>What it takes to leave a level; 0 for the last one.</summary>
    protected abstract int GetNeedExp(int level);

    protected virtual void Rise()
    {
        Level++;
        HasRisen = true;
    }

    void RiseTo(int level)
    {
        while (Level < level) Rise();
    }

    float FillOf(LevelProgress progress) => GetNeedExp(progress.Level) is > 0 and var need ? Math.Min((float)progress.Exp / need, Brim) : 0;
}
