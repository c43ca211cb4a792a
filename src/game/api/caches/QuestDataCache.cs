namespace Quillmoor.Api;

/// <summary>The screen from which the player came to the quests.</summary>
public enum QuestFromType { MainMenu, IngameResult, IngameWin, IngameLose, QuestDetail, PartySelect, DamageChallengeResult }

/// <summary>Carries a quest from the dungeon menu through its waves to the result.</summary>
public sealed class QuestDataCache
{
    readonly List<QuestModel> quests = [];
    readonly List<UserQuestModel> userQuests = [];
    int normalEnergyCost;

    /// <summary>Whoever clears this quest for the second time is asked for a review.</summary>
    public int HardDungeonLastQuestId => 70;

    public int SelectedDungeonId { get; set; }
    public int SelectedQuestId { get; private set; }
    public int SelectedUserMonsterPartyId { get; private set; }
    public RewardItemModel[] SelectedQuestRewardItems { get; private set; } = [];

    /// <summary>All who wait in the selected quest. Empty until the server has told.</summary>
    public EnemyModel[] SelectedQuestEnemies { get; private set; } = [];

    public int NextQuestId { get; private set; }
    public QuestFromType QuestSelect { get; private set; }
    public UserQuestProgressModel CurrentUserQuestProgress { get; private set; } = new();

    /// <summary>Those who set out on that run. The party may have been saved anew since.</summary>
    public UserMonsterPartyModel? FightingParty { get; private set; }

    /// <summary>The server has been told that the player doesn't go on with a left quest, and has not yet answered.</summary>
    public bool IsGivingUp { get; set; }

    public List<WaveInfoModel> WaveInfos { get; } = [];
    public List<QuestWaveTurnSkillModel> TurnSkills { get; set; } = [];
    public List<QuestMonsterSpecialDropModel> QuestMonsterSpecialDrops { get; set; } = [];
    public DungeonBonusTimeModel? DungeonBonusTime { get; set; }

    /// <summary>What the selected quest costs now: less during its dungeon's bonus hours.</summary>
    public int SelectedQuestNeedEnergy => DungeonBonusTime is { } bonus && bonus.Applies(Time.UtcNow) ? bonus.needEnergy : normalEnergyCost;

    public QuestModel? GetQuest(int id) => quests.Find(quest => quest.id == id);
    [UnusedByGame] public UserQuestModel? GetUserQuest(int id) => userQuests.Find(record => record.id == id);
    public UserQuestModel? GetUserQuestByQuestId(int id) => userQuests.Find(record => record.questId == id);

    public WaveInfoModel? GetCurrentWaveInfo() =>
        WaveInfos.Find(wave => wave.questWave.waveNumber == CurrentUserQuestProgress.currentWaveNum);

    public void UpdateQuests(QuestModel[] received) => received.ForEach(UpdateQuest);
    public void UpdateQuest(QuestModel? quest) => quests.Merge(quest, row => row.id);
    public void UpdateUserQuest(UserQuestModel[] received) => userQuests.MergeAll(received, row => row.id);
    public void ForgetUserQuests(IEnumerable<int> questIds) => userQuests.RemoveAll(record => questIds.Contains(record.questId));
    public void UpdateWaveInfos(WaveInfoModel[]? waves) => WaveInfos.Refill(waves);
    public void UpdateTurnSkills(QuestWaveTurnSkillModel[]? skills) => TurnSkills.Refill(skills);
    public void SetQuestMonsterSpecialDrops(QuestMonsterSpecialDropModel[]? drops) => QuestMonsterSpecialDrops.Refill(drops);

    public void UpdateCurrentUserQuestProgress(UserQuestProgressModel progress) => CurrentUserQuestProgress = progress;
    public void UpdateFightingParty(BattleStartResponse answer) => FightingParty = answer.userMonsterParties.FirstOrDefault();
    public void UpdateCurrentWaveCount(int count) => CurrentUserQuestProgress.currentWaveNum = count;

    /// <summary>Takes up a run. Whoever still holds the last run's progress sees the new wave number too.</summary>
    public void Resume(UserQuestProgressModel progress)
    {
        UpdateCurrentWaveCount(progress.currentWaveNum);
        UpdateCurrentUserQuestProgress(progress);
    }

    /// <summary>Another quest's bonus hours go: should no answer come about this one, they must not set its price.</summary>
    public void UpdateSelectedQuestId(int id)
    {
        if (id != SelectedQuestId) DungeonBonusTime = null;
        SelectedQuestId = id;
    }

    public void UpdateNextQuestId(int id) => NextQuestId = id;
    public void UpdateSelectedQuestNeedEnergy(int energy) => normalEnergyCost = energy;
    public void UpdateSelectedMosnterPartyId(int id) => SelectedUserMonsterPartyId = id;
    public void UpdateSelectedClearRewardItems(RewardItemModel[] rewards) => SelectedQuestRewardItems = rewards;
    public void UpdateSelectedQuestEnemies(EnemyModel[] enemies) => SelectedQuestEnemies = enemies;
    public void UpdateQuestSelect(QuestFromType from) => QuestSelect = from;
}
