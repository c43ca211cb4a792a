namespace Quillmoor.Protocol;

/// <summary>Asks to pay a quest's energy and start it.</summary>
public sealed class QuestStartQuestRequest : AgreedRequest
{
    public int questId;
    public int userMonsterPartyId;
    public int debug;

    /// <summary>The most stamina that it may cost: a bonus hour may end between the player's yes and the payment.</summary>
    public int? energy;
}

public sealed class QuestStartQuestResponse : BattleStartResponse
{
    public UserQuestProgressModel userQuestProgress = new();
    public int questWaveCount;
    public UserModel? user;
    public WaveInfoModel[] wavesInfo = [];
    public QuestWaveTurnSkillModel[] questWaveTurnSkills = [];
}

/// <summary>Asks to report a won quest, and collect its rewards.</summary>
public sealed class QuestEndQuestRequest : ApiRequest
{
    public int questId;
    public string result = "";
    public int totalDamage;
}

public sealed class QuestEndQuestResponse : BattleEndResponse
{
    public UserMonsterPartyModel userMonsterParty = new();
    public bool autoQuestPlayFlag;
    public EvolutionItemRankingListModel? evolutionItemRankings;
    public bool userNewsContentsIsNew;
    public SpecialDropProbabilityModel[] specialDropProbabilities = [];

    /// <summary>What the result screen has no cell for goes to the present box: a gift should be seen.</summary>
    public static bool HasPlaceFor(GameObjectType reward) =>
        reward is not (GameObjectType.Gem or GameObjectType.Star or GameObjectType.GachaTicket or GameObjectType.GachaTicketItem);
}

/// <summary>Asks to give up the unfinished quest.</summary>
public sealed class QuestDeleteProgressRequest : ApiRequest
{
    public int userId;
}

public sealed class QuestDeleteProgressResponse;

/// <summary>Asks to look for an unfinished quest.</summary>
public sealed class QuestGetRejoinInfoRequest : ApiRequest
{
    public int userId;
}

public sealed class QuestGetRejoinInfoResponse
{
    public bool isExists;
    public UserQuestProgressModel userQuestProgress = new();
    public QuestModel? quest;
}

/// <summary>Asks to take the unfinished quest up again.</summary>
public sealed class QuestRejoinRequest : ApiRequest
{
    public int userId;
}

public sealed class QuestRejoinResponse : BattleStartResponse
{
    public UserFormationModel[] userFormations = [];
    public WaveInfoModel[] wavesInfo = [];
    public QuestWaveTurnSkillModel[] questWaveTurnSkills = [];
}

/// <summary>Asks to start a single wave.</summary>
[UnusedByGame]
public sealed class QuestStartBattleRequest : ApiRequest
{
    public int questId;
}

[UnusedByGame]
public sealed class QuestStartBattleResponse
{
    public UserQuestProgressModel userQuestProgress = new();
    public QuestWaveModel questWave = new();
    public EnemyModel[] enemies = [];
    public EnemyParameterAdjustModel[] enemyParameterAdjusts = [];
    public bool bossWaveFlag;
}

/// <summary>Asks to end a single wave.</summary>
[UnusedByGame]
public sealed class QuestEndBattleRequest : ApiRequest
{
    public int questId;
}

[UnusedByGame]
public sealed class QuestEndBattleResponse
{
    public UserQuestProgressModel userQuestProgress = new();
}

/// <summary>Asks to report a lost quest.</summary>
[UnusedByGame]
public sealed class QuestEndQuestForLoseRequest : ApiRequest
{
    public int questId;
}

[UnusedByGame]
public sealed class QuestEndQuestForLoseResponse
{
    public UserModel? user;
}

/// <summary>Asks to upload the replay of a battle.</summary>
public sealed class SendBattleLogRequest : ApiRequest
{
    public string logType = "";
    public string logData = "";
    public int referenceId;
    public string subType = "";
}

public sealed class SendBattleLogResponse;
