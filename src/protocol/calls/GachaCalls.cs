namespace Quillmoor.Protocol;

/// <summary>Asks to list the gachas on offer.</summary>
public sealed class GachaListRequest : ApiRequest;

public sealed class GachaListResponse
{
    public GachaModel[] activeGachas = [];

    /// <summary>Those that are closed until they return, and for which the player keeps tickets.</summary>
    public GachaModel[] awaitedGachas = [];
}

/// <summary>Asks to fetch a gacha's prices and featured contents.</summary>
public sealed class GachaDetailRequest : ApiRequest
{
    public int gachaId;
}

public sealed class GachaDetailResponse
{
    public GachaModel? gacha;
    public GachaPriceModel[] gachaPrices = [];
    public PickUpGachaContentModel[] pickUpGachaContents = [];
}

/// <summary>Asks to store the monsters that the player wishes for.</summary>
public sealed class GachaSelectRequest : ApiRequest
{
    public int gachaId;
    public int[] monsterIds = [];
}

public sealed class GachaSelectResponse
{
    public GachaModel? gacha;
}

/// <summary>Asks to pay for one draw or ten.</summary>
public sealed class GachaExecuteRequest : AgreedRequest
{
    public int gachaId;
    public int gachaPriceId;
    public int executeCount;
    public int gachaTicketItemId;

    /// <summary>The gacha's <see cref="GachaModel.ProgressCode"/>.</summary>
    public long? progress;
}

/// <summary>The answer to <see cref="GachaExecuteRequest"/>.</summary>
public sealed class GacheExecuteResponse
{
    public int productionId;
    public GachaResultModel[] resultContents = [];
    public UserModel? user;
    public ConsumedGemsModel consumedGems = new();
    public GacheExecuteExtraResponseModel? extraGachaContents;
    public GachaBonusModel? bonusResultContents;
    public UserGachaTicketItemModel[] userGachaTicketItemList = [];
    public GacheExecuteStepUpResponseModel? stepupResultContents;
    public ChangedUserDataListModel? changedUserDataList;
}

/// <summary>Asks to fetch a gacha's chances.</summary>
public sealed class GachaProvidingRatioRequest : ApiRequest
{
    public int gachaId;
}

public sealed class GachaProvidingRatioResponse
{
    public GachaContentModel[] gachaContents = [];
    public GachaPercentageModel gachaPercentages = new();
    public GachaPercentageModel? guaranteedGachasPercentages;
    public GachaPercentageModel? extraGachaPercentages;
    public GachaTicketPercentageModel? gachaTicketPercentages;
    public GachaTicketContentModel[] gachaTicketContents = [];
    public UserGachaWishModel[] userWishList = [];
    public StepUpPercentageModel[] gachaStepupPercentages = [];
}

/// <summary>Asks to fetch a ticket's chances.</summary>
public sealed class GetGachaTicketProvidingRatioRequest : ApiRequest
{
    public int gachaTicketId;
}

public sealed class GetGachaTicketProvidingRatioResponse
{
    public GachaTicketPercentageModel gachaTicketPercentages = new();
    public GachaTicketContentModel[] gachaTicketContents = [];
}

/// <summary>The further draws that a gacha can add for free.</summary>
public sealed class GacheExecuteExtraResponseModel
{
    public int productionId;
    public GachaResultModel[] resultContents = [];
    public UserModel? user;
    public ConsumedGemsModel consumedGems = new();

    /// <summary>These draws as an answer of their own, so that they can be shown like any other.</summary>
    public GacheExecuteResponse ToGachaExecuteResponse() =>
        new() { productionId = productionId, resultContents = resultContents, user = user, consumedGems = consumedGems };
}

/// <summary>What the reached step of a step-up gacha adds.</summary>
public sealed class GacheExecuteStepUpResponseModel
{
    public GachaResultModel[] stepupResultContents = [];
    public int stepupCount;
}
