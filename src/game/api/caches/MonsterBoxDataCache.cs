namespace Quillmoor.Api;

/// <summary>What one screen of the monster box or star box leaves for the next: mostly how a growth is to be shown.</summary>
public sealed class MonsterBoxDataCache
{
    bool isExistLevelPerformance;
    bool isExistSkillLevelPerformance;
    bool isExistLimitOverPerformance;
    bool isAlreadyLevelMax;
    bool usingItem;
    MonsterGrowSuccessType successType;
    bool keepShowDetail;
    int[] skillLevelSuccess = [];

    public int SkillLevelTotalTimes { get; private set; }

    /// <summary>How many the player owns of the species whose detail was last fetched.</summary>
    public int TotalCount { get; private set; }

    public void UpdateSkillLevelTotalTimes(int times) => SkillLevelTotalTimes = times;
    public void UpdateTotalCount(int count) => TotalCount = count;

    public bool GetIsExistLevelPerformance() => isExistLevelPerformance;
    public void SetIsExistLevelPerformance(bool value) => isExistLevelPerformance = value;

    public bool GetIsExistSkillLevelPerformance() => isExistSkillLevelPerformance;
    public void SetIsExistSkillLevelPerformance(bool value) => isExistSkillLevelPerformance = value;

    public bool GetIsExistLimitOverPerformance() => isExistLimitOverPerformance;
    public void SetIsExistLimitOverPerformance(bool value) => isExistLimitOverPerformance = value;

    public bool GetIsAlreadyLevelMax() => isAlreadyLevelMax;
    public void SetIsAlreadyLevelMax(bool value) => isAlreadyLevelMax = value;

    public bool GetUsingItem() => usingItem;
    public void SetUsingItem(bool value) => usingItem = value;

    public MonsterGrowSuccessType GetSuccessType() => successType;
    public void SetSuccessType(MonsterGrowSuccessType value) => successType = value;

    public bool IsKeepShowDetail() => keepShowDetail;
    public void SetKeepShowDetail(bool value) => keepShowDetail = value;

    /// <summary>How many of the materials the last growth has not needed.</summary>
    public int SparedCount { get; private set; }

    /// <summary>One <see cref="SkillLevelSuccessType"/> for each attempt of the last growth.</summary>
    public int[] GetSkillLevelSuccess() => skillLevelSuccess;

    public void UpdateSkillLevelSuccess(int[] attempts, int spared = 0)
    {
        skillLevelSuccess = attempts;
        SparedCount = spared;
    }
}
