namespace Quillmoor.Screens;

/// <summary>A monster's skill level and first skill, before and after its tries.</summary>
public sealed partial class MonsterGrowSkillResultContext : GrowResultContext
{
    int triesMade;

    public MonsterGrowSkillResultContext(UserMonsterModel before, UserMonsterModel after)
    {
        Fill(after);
        Skills = new();
        Skills.Show(after.Species, before.skillLevel);
        BeforeSkillLevel = before.skillLevel;
        AfterSkillLevel = after.skillLevel;
        SuccessTimes = AfterSkillLevel - BeforeSkillLevel;
    }

    [PropertyName] public partial int BeforeSkillLevel { get; set; }
    [PropertyName] public partial int AfterSkillLevel { get; set; }
    [PropertyName] public partial int SuccessTimes { get; set; }
    [PropertyName] public partial bool IsRevealed { get; set; }
    [PropertyName] public partial bool IsSkillLevelUp { get; set; }

    [PropertyName] public partial int CombinedMonstersCount { get; set; }
    [PropertyName] public partial int NotCombinedMonstersCount { get; set; }
    [PropertyName] public partial bool IsAlreadyLevelMaxAndSkillLevelMax { get; set; }
    [PropertyName] public partial bool IsSomebodySpared { get; set; }

    /// <param name="offered">The materials of the monster's own kind. Only the outcome tells how many were needed.</param>
    /// <param name="made">At the highest level no more are made, however many materials of its kind there are.</param>
    /// <param name="spared">Those of the materials that were not needed, and have stayed in the box.</param>
    /// <param name="wasAtLevelCap">Before it was fed.</param>
    public void CountTries(int offered, int made, int spared, bool wasAtLevelCap)
    {
        IsAlreadyLevelMaxAndSkillLevelMax = wasAtLevelCap && Skills.IsSkillLevelMax;
        CombinedMonstersCount = offered;
        triesMade = made;
        NotCombinedMonstersCount = spared;
    }

    public void Reveal()
    {
        CombinedMonstersCount = triesMade;
        IsSomebodySpared = NotCombinedMonstersCount > 0;
        Skills.ReachTo(AfterSkillLevel);
        Skills.SkillLevelRate = (float)AfterSkillLevel / Math.Max(Skills.MaxSkillLevel, AfterSkillLevel);
        IsSkillLevelUp = SuccessTimes > 0;
        IsRevealed = true;
    }
}

/// <summary>The caption over a skill result.</summary>
public sealed partial class MonsterGrowSkillResultTextContext : Context
{
    [PropertyName] public partial bool IsFailure { get; set; }
    [PropertyName] public partial bool IsSuccess { get; set; }
    [PropertyName] public partial bool IsGreatSuccess { get; set; }
    [PropertyName] public partial bool IsUltraSuccess { get; set; }

    public void Play(int levelsGained)
    {
        IsFailure = levelsGained == 0;
        IsSuccess = levelsGained == 1;
        IsGreatSuccess = levelsGained == 2;
        IsUltraSuccess = levelsGained >= 3;
        if (levelsGained >= 0) SoundManager.Instance.PlaySE(IsFailure ? SEType.LoseFailure : SEType.Win);
    }
}

/// <summary>The band that crosses the screen while the tries are made.</summary>
public sealed partial class MonsterSkillGrowCutInContext : Context
{
    [PropertyName] public partial ElementType ElementType { get; set; }
    [PropertyName] public partial int TotalTimes { get; set; }
}
