namespace Quillmoor.Protocol;

/// <summary>A kind of egg.</summary>
[Updatable]
public sealed partial class EggModel
{
    public int id;
    public string name = "";
    public int rarity;
    public int incubateDurationMinutes;
    public string modelAssetName = "";
    public string iconAssetName = "";
}

/// <summary>An egg that the player has.</summary>
[Updatable]
public sealed partial class UserEggModel
{
    public ulong id;
    public int eggId;
    public UserEggType eggType;
    public UserEggStatus status;
    public int placeIndex;
    public int rewardItemId;
    public int userTokenMonsterId;
    public string createdAt = "";
    public string endIncubateAt = "";
}

/// <summary>A place in which an egg ripens.</summary>
[Updatable]
public sealed partial class UserMonsterIncubator
{
    public ulong id;
    public int placeId;
    public UserMonsterIncubatorStatus status;
    public ulong userEggId;
}

/// <summary>What came out of an egg.</summary>
[Updatable]
public sealed partial class EggHatchResultModel
{
    public int userEggId;
    public int eggId;
    public RewardItemModel? rewardItem;
    public MonsterModel? monster;
    public bool isNew;
}
