namespace Quillmoor.Protocol;

/// <summary>A series of waves to be beaten in one go.</summary>
[Updatable]
public sealed partial class QuestModel
{
    /// <summary>A value of <see cref="battleType"/>.</summary>
    public const int DamageChallengeType = 2;

    /// <summary>No battle may take longer, be it a quest or a match.</summary>
    public const int MostTurns = 99;

    public int id;
    public string name = "";
    public string nameJP = "";
    public string nameEN = "";
    public int dungeonId;
    public int displayPriority;
    public string iconAssetName = "";
    public string clearRewardIds = "";
    public string firstClearRewardIds = "";
    public int limitTurnCount;
    public int difficultyLevel;
    public int needEnergy;
    public string startAt = "";
    public string endAt = "";
    public string backgroundAssetName = "";
    public string foregroundAssetName = "";
    public int recommendedBp;
    [Keep] public string createdAt = "";
    [Keep] public string updatedAt = "";
    public string tips = "";
    public int battleType;
    public string damageRankingRewardAssetName = "";
    public int battleLogSendDamageThreshold;

    /// <summary>Sorts a dungeon's quests as they are shown and opened.</summary>
    public (int, int) Order => (-displayPriority, id);

    public bool IsDamageChallenge => battleType == DamageChallengeType;

    public bool IsDuration(DateTime now) => Period.Of(startAt, endAt).IsUndatedOrContains(now);
}

/// <summary>How often the player has cleared a quest.</summary>
[Updatable]
public sealed partial class UserQuestModel
{
    public int id;
    public int questId;
    public int clearCount;
    public bool isNew;
}

/// <summary>The quest that is being played.</summary>
public sealed class UserQuestProgressModel
{
    public int id;
    public int questId;
    public int allWaveCount;
    public int currentWaveNum;
    public int userMonsterPartyId;
    public int recentWonWaveId;
    public int rareWaveId;
    public int status;

    [UnusedByGame] public UserMonsterPartyStatus CastStatus => (UserMonsterPartyStatus)status;

    /// <summary>After a won wave: on to the next one, or the quest is cleared.</summary>
    public void ProceedBattleEnd()
    {
        if (currentWaveNum == allWaveCount) status = (int)UserMonsterPartyStatus.CLEARED;
        else currentWaveNum++;
    }
}
