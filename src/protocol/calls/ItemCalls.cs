namespace Quillmoor.Protocol;

/// <summary>Asks to use an item.</summary>
public sealed class ItemConsumeRequest : AgreedRequest
{
    public int itemId;
    public int amount;
    public ulong targetId;

    /// <summary>When the gauge that it fills would be full by itself. Unlike its points, that doesn't change with time.</summary>
    public string? endRecoveryEnergyAt;

    /// <summary>Whether it is drunk only to set out for a quest at once.</summary>
    public bool? beginsQuest;
}

public sealed class ItemConsumeResponse
{
    public UserModel? user;
    public UserPvpBattleSeasonModel? userPvpBattleSeason;
    public UserEventArenaEventModel[] userPvpBattleEvents = [];
    public UserMonsterModel? userMonster;
    public int[] skillLevelSuccess = [];
    public UserItemModel? userItem;
    public MonsterModel? monster;
    public EggModel? egg;
    public UserStarModel[] userStarEvolutionMonsters = [];
    public ChangedUserDataListModel? changedUserDataList;
}

/// <summary>Asks to list the player's items that act on one target.</summary>
[UnusedByGame]
public sealed class ItemListRequest : ApiRequest
{
    public ItemEffectTarget effectTarget;
}

[UnusedByGame]
public sealed class ItemListResponse
{
    public UserItemModel[] userItems = [];
}
