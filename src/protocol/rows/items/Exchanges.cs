namespace Quillmoor.Protocol;

/// <summary>An offer as listed: what it gives, what it takes, how often the player has used it.</summary>
[Updatable]
public sealed partial class ExchangeListModel
{
    public ExchangeModel exchange = new();
    public ExchangeMaterialModel[] exchangeMaterial = [];
    public UserExchangeConsumeModel userExchangeConsume = new();
}

/// <summary>What an offer of the exchange gives, and when.</summary>
[Updatable]
public sealed partial class ExchangeModel
{
    public int id;
    public ExchangeType type;
    public string openAt = "";
    public string closeAt = "";
    public int limitCount;
    public GameObjectType productGameObjectType;
    public int productGameObjectId;
    public int productGameObjectAmount;
    public ExchangeDispalyType displayType;

    public CommonGameObjectParam Product =>
        new() { gameObjectType = productGameObjectType, gameObjectId = productGameObjectId, gameObjectAmount = productGameObjectAmount };
}

/// <summary>One thing that an offer takes.</summary>
[Updatable]
public sealed partial class ExchangeMaterialModel
{
    public int id;
    public int exchangeId;
    public GameObjectType materialGameObjectType;
    public string materialGameObjectIds = "";
    public int materialAmount;

    public GameObjectType Kind => materialGameObjectType;

    /// <summary>The one that counts in a strict offer; 0 when none is named.</summary>
    public int FirstId => GetMaterialObjectIdList()?.FirstOrDefault() ?? 0;

    /// <summary>The objects that may serve as this material; null when the offer names none.</summary>
    public List<int>? GetMaterialObjectIdList() => materialGameObjectIds == "" ? null : PackedList.Integers(materialGameObjectIds);
}

/// <summary>The player's use of one offer.</summary>
[Updatable]
public sealed partial class UserExchangeConsumeModel
{
    public int userId;
    public int exchangeId;
    public int limitCount;
}
