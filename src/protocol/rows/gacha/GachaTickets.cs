namespace Quillmoor.Protocol;

/// <summary>A ticket that is drawn as soon as it is taken from the present box.</summary>
[Updatable]
public sealed partial class GachaTicketModel
{
    public int id;
    public string nameJP = "";
    public string nameEN = "";
    public string iconAssetName = "";
}

/// <summary>Something that a ticket can give.</summary>
[Updatable]
public sealed partial class GachaTicketContentModel : CommonGameObjectParam
{
    public ulong id;
    [Keep] public int gachaTicketGroupId;
    public int appearRateWeight;

    public GachaContentModel ToGachaContentModel() => new()
    {
        id = id,
        gachaContentGroupId = gachaTicketGroupId,
        gameObjectType = gameObjectType,
        gameObjectId = gameObjectId,
        gameObjectAmount = gameObjectAmount,
        appearRateWeight = appearRateWeight,
    };
}

/// <summary>One ticket's draw.</summary>
[Updatable]
public sealed partial class GachaTicketResultModel
{
    public int rarity;
    public GachaTicketContentModel gachaTicketContent = new();
    public UserMonsterModel? userMonster;

    public GachaResultModel ToGachaResultModel() =>
        new() { rarity = rarity, gachaContent = gachaTicketContent.ToGachaContentModel(), userMonster = userMonster };
}

/// <summary>The chances of a ticket, by rarity and by content.</summary>
[Updatable]
public sealed partial class GachaTicketPercentageModel
{
    public GachaTicketGroupPercentageModel[] gachaTicketGroupPercentages = [];
    public GachaTicketContentPercentageModel[] gachaTicketContentPercentages = [];
}

/// <summary>The chance of one rarity.</summary>
[Updatable]
public sealed partial class GachaTicketGroupPercentageModel
{
    public int gachaTicketGroupId;
    public int rarity;
    public float gachaTicketGroupPercentage;
}

/// <summary>The chance of one content.</summary>
[Updatable]
public sealed partial class GachaTicketContentPercentageModel
{
    public ulong gachaTicketContentId;
    public double gachaTicketContentPercentage;
}
