using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Lists what a draw gave, counts it towards the ceiling or the next step, and offers what follows from it.</summary>
public sealed class GachaStateResult(GachaStateManager owner) : GachaState(owner)
{
    const float LeavingSeconds = 0.25f;

    GacheExecuteResponse response = new();
    GachaResultContext page = new();
    ContextBehaviour? view;

    /// <summary>Asked for when the player goes on: now they look at whom they have drawn.</summary>
    bool isWorthAReview;

    static GachaModel Row => Gacha.Gacha;

    UserGachaTicketItemModel? Ticket => Owner.IsUseTicketGacha ? response.userGachaTicketItemList.FirstOrDefault() : null;

    protected override void OnEnter(object? argument)
    {
        SoundManager.Instance.PlaySE(SEType.GachaResult);
        SoundManager.Instance.PlayBGM(BGMType.Gacha, fadeoutDuration: 0.5f, fadeinDuration: 2);
        response = Expect<GacheExecuteResponse>(argument);
        page = NewPage();
        Owner.GachaResultContext = page;

        bool isPaidDraw = !Owner.IsExtraGacha && !Owner.IsStepUpGacha;
        if (isPaidDraw) Count(response.resultContents.Length);
        ShowProgress();
        ShowWaysOn();
        ShowPrizes();
        isWorthAReview = isPaidDraw && IsLuckyDraw() && IGachaGuide.Current is null;
        Owner.IsStepUpGacha = false;
        Owner.IsExtraGacha = false;

        // It stays when it closes: a declined draw opens it again.
        view = Scene.Object.AddView(page);
        page.Open();
        IGachaGuide.Current?.FirstDrawEnded(isDrawn: true);
    }

    protected override void OnExit()
    {
        Owner.GachaResultContext = null;
        if (view?.Object is not { } left) return;

        // The scene's own backdrop is pale: until the next acorn or the list is there, the result stays before it.
        left.Interactable = false;
        left.SetParent(Hub.ContentParent);
        left.TweenAlpha(0, LeavingSeconds).Eased(Ease.InCubic).OnComplete(left.Destroy);
    }

    static void Count(int draws)
    {
        if (Row.ceilingTargetCount > 0) Row.ceilingExecutedCount += draws;
        if (Row.stepup is { maxCount: > 0 } stepUp) stepUp.userCount += draws;
    }

    GachaResultContext NewPage() => new()
    {
        IsOneTimeGacha = Gacha.ExecuteCount == GachaStateManager.GachaPlayCountOne,
        IsShowExtra = response.extraGachaContents is { resultContents.Length: > 0 },
        IsShowStepUp = response.stepupResultContents is { stepupResultContents.Length: > 0 },
        SelectOneTimeGachaEvent = OnSelectOneTimeGacha,
        SelectTenTimesGachaEvent = OnSelectTenTimesGacha,
        SelectBackEvent = OnSelectBack,
        SelectExtraGachaEvent = OnSelectExtraGacha,
        SelectStepUpGachaEvent = OnSelectStepUpGacha,
    };

    void ShowProgress()
    {
        if (!page.IsShowExtra) page.CeilingGauge = GachaGaugeContext.ToCeiling(Row);
        if (Row.stepup is not { maxCount: > 0 } stepUp) return;

        if ((page.IsShowStepUp || Owner.IsStepUpGacha) && stepUp.Reached is { } step)
            page.StepUpDescription = Texts.Format(GachaTexts.StepPrize, step.stepupCount, step.GetDescription());

        // After the last step's prize the steps begin anew.
        if (Owner.IsStepUpGacha) stepUp.userCount %= stepUp.maxCount;
        if (!page.IsShowStepUp && response.stepupResultContents?.stepupCount < stepUp.maxCount)
            page.StepUpGauge = GachaGaugeContext.ToNextStep(Row);
    }

    void ShowWaysOn()
    {
        page.IsShowBack = !page.IsShowExtra && !page.IsShowStepUp;
        page.IsShowRetry = page.IsShowBack && Row.gachaType is not (GachaType.ONLY_ONETIME or GachaType.ONLY_TENTIME) && CanPayAgain();
        if (page.IsShowRetry) page.RetryPrice = GachaPriceContext.Of(GachaCost.Of(Gacha.ExecuteCount, Ticket));
    }

    // Gems are left to the question, which shows how many of each kind there are.
    bool CanPayAgain()
    {
        int draws = Gacha.ExecuteCount;
        if (Owner.IsUseTicketGacha && !(Ticket?.GetTicketUsage(draws) <= Ticket?.amount)) return false;
        return GachaCost.Of(draws) is not { Kind: not GameObjectType.Gem, Shortfall: > 0 };
    }

    void ShowPrizes()
    {
        page.ShowResults(response.resultContents, Owner.NotNewMonsterIds);
        if (response.bonusResultContents is { gameObjectAmount: > 0 } bonus) page.Bonus = new GachaPrizeContext(bonus);
        Owner.NotNewMonsterIds.UnionWith(Monsters(response.resultContents.Select(result => result.gachaContent)));
    }

    bool IsLuckyDraw() =>
        response.productionId == GachaResultModel.FinestProductionId
        && Gacha.GachaFromType != GachaFromType.Ticket
        && Row.guaranteedOption == 0
        && Monsters([.. response.resultContents.Select(result => result.gachaContent), response.bonusResultContents])
            .Any(Gacha.PickedUpMonsterIds.Contains);

    static IEnumerable<int> Monsters(IEnumerable<CommonGameObjectParam?> prizes) =>
        from prize in prizes where prize?.Kind == GameObjectType.Monster select prize.gameObjectId;

    void OnSelectOneTimeGacha() => AskToDrawAgain(GachaStateManager.GachaPlayCountOne);

    void OnSelectTenTimesGacha() => AskToDrawAgain(GachaStateManager.GachaPlayCountTen);

    void AskToDrawAgain(int draws)
    {
        Gacha.UpdateGachaFromType(GachaFromType.Result);
        page.Close();
        Owner.OnProsessGachaPlayDetail(draws, Ticket);
    }

    void OnSelectBack()
    {
        if (Gacha.GachaFromType != GachaFromType.Ticket)
        {
            if (isWorthAReview) StoreReviewManager.Review(StoreReviewTiming.GachaRainbow, ignoreLastStoreReviewTime: false);
            Owner.ChangeState(GachaStateType.List);
            return;
        }

        Gacha.UpdateGachaFromType(GachaFromType.Top);
        Hub.GoTo(SceneType.MainMenu);
    }

    void OnSelectExtraGacha()
    {
        if (response.extraGachaContents is not { } extra) return;
        extra.productionId = GachaResultModel.FinestProductionId;
        Owner.IsExtraGacha = true;
        Row.ceilingExecutedCount -= Row.ceilingTargetCount;
        Owner.ChangeState(GachaStateType.Production, extra.ToGachaExecuteResponse());
    }

    void OnSelectStepUpGacha()
    {
        if (response.stepupResultContents is not { } reached) return;
        Owner.IsStepUpGacha = true;
        Owner.ChangeState(GachaStateType.Production, new GacheExecuteResponse
        {
            productionId = GachaResultModel.FinestProductionId,
            resultContents = reached.stepupResultContents,
            user = response.user,
            consumedGems = response.consumedGems,
            stepupResultContents = new() { stepupCount = reached.stepupCount },
        });
    }
}
