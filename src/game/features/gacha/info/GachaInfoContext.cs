using System.Diagnostics.CodeAnalysis;

namespace Quillmoor.Screens;

/// <summary>One gacha's page: all that there is to know before a draw, and the buttons that make one.</summary>
public sealed partial class GachaInfoContext : Context
{
    const int NoBonus = -1;

    [EventMethod("SelectBack")] public Action? SelectBackEvent;
    [EventMethod] public Action? SelectProvidingRatio;
    [EventMethod("SelectFundSettlementAct")] public Action? SelectFundSettlementActEvent;
    [EventMethod("SelectSpecifiedCommercialTransactions")] public Action? SelectSpecifiedCommercialTransactionsEvent;
    [EventMethod("SelectOneTimeGacha")] public Action? SelectOneTimeGachaEvent;
    [EventMethod("SelectTenTimesGacha")] public Action? SelectTenTimesGachaEvent;
    [EventMethod("SelectSelectMonster")] public Action? SelectSelectMonsterEvent;
    [EventMethod] public Action? SelectPickUpList;
    [EventMethod] public Action? SelectStepUpInformation;

    readonly GachaModel gacha;

    public GachaInfoContext(GachaModel gacha)
    {
        this.gacha = gacha;
        TITLE_TEXT = gacha.Title;
        DESCRIPTION_TEXT = gacha.Description;
        PERIOD_TEXT = gacha.startAt + gacha.endAt == "" ? "" : $"{gacha.StartText} ~ {gacha.EndText}";
        SetActivateGachaButton(gacha.gachaType);
        IsShowArticle = Article is not null;
        ShowProgress();
    }

    /// <summary>The tickets that draws are paid with while the player has some.</summary>
    public UserGachaTicketItemModel? Ticket => gacha.userGachaTicketItemList.FirstOrDefault();

    [PropertyName] public partial GachaContext Card { get; set; }
    [PropertyName] public partial string TITLE_TEXT { get; set; }
    [PropertyName] public partial string DESCRIPTION_TEXT { get; set; }

    /// <summary>Empty for a gacha that is always open.</summary>
    [PropertyName] public partial string PERIOD_TEXT { get; set; }

    [PropertyName] public partial GachaStepsContext? StepUp { get; set; }
    [PropertyName] public partial Collection<PickUpContentContext> PickUpContents { get; }
    [PropertyName] public partial bool HasPickUps { get; set; }
    [PropertyName] public partial bool IsShowArticle { get; set; }

    [PropertyName] public partial bool IsSelect { get; set; }
    [PropertyName] public partial Collection<GachaWishSlotContext> SelectMonsters { get; }
    [PropertyName] public partial string WishText { get; set; } = "";

    [PropertyName] public partial bool NeedTicket { get; set; }
    [PropertyName] public partial int TicketNum { get; set; }
    [PropertyName] public partial string TicketIconPathName { get; set; } = "";

    [PropertyName] public partial bool IsShowOneTimeGacha { get; set; }
    [PropertyName] public partial bool IsShowTenTimeGacha { get; set; }
    [PropertyName] public partial GachaPriceContext? OneTimePrice { get; set; }
    [PropertyName] public partial GachaPriceContext? TenTimesPrice { get; set; }

    /// <summary>No draws are left, or not all wishes are made.</summary>
    [PropertyName] public partial bool IsGachaDisabled { get; set; }

    /// <summary>The balloon over the draw buttons: what ten draws bring, or why there can be none yet. Empty for none.</summary>
    [PropertyName] public partial string TOOLTIP_TEXT { get; set; } = "";

    GachaArticleModel? Article => Caches.Master.GetGachaArticle(gacha.id);

    public void ShowDetail(GachaDetailResponse detail)
    {
        ShowProgress();
        var featured = detail.pickUpGachaContents.Where(prize => prize.IsMonsterOrItem);
        PickUpContents.Renew(featured.Select(prize => new PickUpContentContext(prize)));
        HasPickUps = PickUpContents.Count > 0;
        OneTimePrice = GachaPriceContext.Of(GachaCost.Of(GachaStateManager.GachaPlayCountOne, Ticket));
        TenTimesPrice = GachaPriceContext.Of(GachaCost.Of(GachaStateManager.GachaPlayCountTen, Ticket));
        TicketNum = gacha.GetTicketAmountIfUseTicket();
        NeedTicket = TicketNum > 0;
        TicketIconPathName = AssetUtility.GetAssetNameByParam(GameObjectType.GachaTicketItem, 0, gacha.GetTicketIconpathIfUseTicket());
    }

    public void RedrawSelectView()
    {
        IsSelect = gacha.wishList.Length > 0;
        IsGachaDisabled = gacha.limitCount > 0 && gacha.executedLimitCount >= gacha.limitCount;
        TOOLTIP_TEXT = IsShowOneTimeGacha && IsShowTenTimeGacha && gacha.gachaBonusContentGroupId != NoBonus ? BonusTips() : "";
        if (!IsSelect) return;

        var wishes = gacha.userWishList;
        int missing = gacha.wishListCount - wishes.Length;
        if (missing > 0) TOOLTIP_TEXT = Texts.Format(GachaTexts.WishesMissing, missing);
        WishText = Texts.Format(GachaTexts.WishCount, wishes.Length, gacha.wishListCount, gacha.wishListCount);
        IsGachaDisabled |= missing > 0;
        SelectMonsters.Refill(Enumerable.Range(1, gacha.wishListCount).Select(number => new GachaWishSlotContext
        {
            Wish = Array.Find(wishes, wish => wish.number == number) is { } made ? new(GachaPrizeContext.OneMonster(made.monsterId)) : null,
        }));
    }

    /// <summary>By the row: draws and wishes may have been made on another device.</summary>
    [MemberNotNull(nameof(Card))]
    void ShowProgress()
    {
        // The steps have a panel of their own here.
        Card = new GachaContext(gacha) { Gauge = GachaGaugeContext.ToCeiling(gacha) };
        StepUp = GachaStepsContext.Of(gacha);
        RedrawSelectView();
    }

    void SetActivateGachaButton(GachaType type) =>
        (IsShowOneTimeGacha, IsShowTenTimeGacha) = (type != GachaType.ONLY_TENTIME, type != GachaType.ONLY_ONETIME);

    string BonusTips()
    {
        const int Ten = GachaStateManager.GachaPlayCountTen;
        if (StepUp is not null) return Texts.Format(GachaTexts.PrizeInDraws, (StepUp.DrawsLeft + Ten - 1) / Ten * Ten);
        string name = PlayerLanguage.Pick(gacha.gachaBonusNameJa, gacha.gachaBonusNameEn);
        return name == "" ? Texts.Get(GachaTexts.WithGift) : name;
    }

    [EventMethod]
    void SelectArticle()
    {
        if (Article is { } article) Hub.OpenArticle(article.articleId);
    }
}

/// <summary>A place for one wish.</summary>
public sealed partial class GachaWishSlotContext : Context
{
    [PropertyName] public partial GachaPrizeContext? Wish { get; set; }
}
