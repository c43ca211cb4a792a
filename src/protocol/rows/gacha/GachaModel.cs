/*
 * Describes a gacha together with the player's counts, wishes and tickets for it. ProgressCode
 * feeds the ceiling count, the step-up count (0 without a step-up) and the sorted wished monster
 * ids to StateCode.Of, so the order in which wishes arrive does not matter: 40 draws and wishes 7
 * and 3 give 40, 0, 3, 7. The ticket methods all read through Ticket.
 */
namespace Quillmoor.Protocol;

/// <summary>A gacha on offer, with the player's progress in it.</summary>
[Updatable]
public sealed partial class GachaModel
{
    public int id;
    public string nameJP = "";
    public string nameEN = "";
    public string descriptionJP = "";
    public string descriptionEN = "";
    public int priority;
    public GachaType gachaType;
    public int gachaStepupId;
    public string gachaContentGroupIds = "";
    public string gachaPriceIds = "";
    public string bannerAssetName = "";
    public string pickUpGachaContentIds = "";
    public string startAt = "";
    public string endAt = "";
    [Keep] public int gachaBonusContentGroupId;
    public string gachaBonusNameJa = "";
    public string gachaBonusNameEn = "";
    public string gachaBonusPresentTextJa = "";
    public string gachaBonusPresentTextEn = "";
    public int ceilingTargetCount;
    public int ceilingExecutedCount;
    public int limitCount;
    public int guaranteedOption;
    public int executedLimitCount;
    public GachaWishModel[] wishList = [];
    public UserGachaWishModel[] userWishList = [];
    public int wishListCount;
    public UserGachaTicketItemModel[] userGachaTicketItemList = [];
    public StepUpModel? stepup;

    /// <summary>It changes with all that decides what the next draws bring: those made before, and the wishes.</summary>
    public long ProgressCode => StateCode.Of(
        [ceilingExecutedCount, stepup?.userCount ?? 0, .. userWishList.Select(wish => (long)wish.monsterId).Order()]);

    /// <summary>
    /// Only the first entry of the list counts; with an empty list this is null, and the methods
    /// below fall back to 0 or an empty string.
    /// </summary>
    UserGachaTicketItemModel? Ticket => userGachaTicketItemList.FirstOrDefault();

    [UnusedByGame] public int GetTicketIdIfUseTicket() => Ticket?.gachaTicketItemId ?? 0;
    public int GetTicketAmountIfUseTicket() => Ticket?.amount ?? 0;
    public string GetTicketIconpathIfUseTicket() => Ticket?.iconAssetName ?? "";
    /// <summary>
    /// 0 means that no ticket can pay, not that the draw is free: a ticket worth 10 draws also
    /// gives 0 here.
    /// </summary>
    [UnusedByGame] public int GetTicketUsagePerOneRoll() => Ticket?.GetTicketUsagePerOneRollOrNot() ?? 0;
    /// <summary>
    /// A ticket worth 5 draws gives 2, while one worth 3 gives 0, as 10 is not a multiple of 3.
    /// </summary>
    [UnusedByGame] public int GetTicketUsagePerTenRoll() => Ticket?.GetTicketUsagePerTenRollOrNot() ?? 0;
}
