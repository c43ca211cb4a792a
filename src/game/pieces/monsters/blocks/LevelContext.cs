using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The level of a monster or a star, under its cap. It can climb, and it can look ahead.</summary>
public partial class LevelContext : ExpContext
{
    Func<int, ILevelModel?> getLevelModel = _ => null;

    // Up to here experience counts. A climb may run towards a cap that is only being uncovered.
    int cap;

    [PropertyName] public partial int MaxLevel { get; set; }

    /// <summary>Where a forecast ends.</summary>
    [PropertyName] public partial int AfterLevel { get; set; }

    [PropertyName] public partial bool IsLevelUp { get; set; }

    /// <summary>Called for each level that a climb passes.</summary>
    public Action? Risen { get; set; }

    /// <summary>The experience that fills every gauge up to the cap.</summary>
    public int ExpToCap => Math.Max(0, Enumerable.Range(Level, Math.Max(0, MaxLevel - Level)).Sum(GetNeedExp) - Exp);

    public int LevelAfter(int gainedExp) => new LevelProgress(Level, Exp).Gain(gainedExp, cap, getLevelModel).Level;

    public void Show(UserMonsterModel monster) => Show(monster.Species, new(monster.level, monster.exp), monster.MaxLevel);

    public void Show(UserStarModel star) => Show(star.Kind, new(star.level, star.exp), star.GetMaxLevel());

    public void Show(MonsterModel species, LevelProgress progress, int maxLevel) =>
        Show(level => Master.GetMonsterLevel(level, species.growType), progress, maxLevel);

    public void Show(StarModel kind, LevelProgress progress, int maxLevel) =>
        Show(level => Master.GetStarLevel(kind.growType, level), progress, maxLevel);

    /// <summary>After a limit break, and before the climb that it allows.</summary>
    public void RaiseCap(int maxLevel) => Show(getLevelModel, new(Level, Exp), maxLevel);

    /// <summary>The same for a climb that runs while the limit breaks are counted: <see cref="MaxLevel"/> is raised by those.</summary>
    public void RaiseCapUnseen(int maxLevel)
    {
        int shown = MaxLevel;
        RaiseCap(maxLevel);
        MaxLevel = shown;
    }

    /// <summary>The gauge shows what would be; the level stays, with the one that would be reached beside it.</summary>
    public void Forecast(LevelProgress after, int maxLevel)
    {
        int level = Level;
        Show(getLevelModel, after, maxLevel);
        Level = level;
        IsLevelUp = AfterLevel != level;
    }

    protected override int GetNeedExp(int level) => level < cap ? getLevelModel(level + 1)?.NeedExp ?? 0 : 0;

    protected override void Rise()
    {
        base.Rise();
        Risen.SafeInvoke();
    }

    void Show(Func<int, ILevelModel?> levels, LevelProgress progress, int maxLevel)
    {
        getLevelModel = levels;
        cap = maxLevel;
        MaxLevel = maxLevel;
        AfterLevel = progress.Level;
        IsLevelUp = false;
        Show(progress);
    }
}
