/*
 * Keeps one page and its view between visits, so that a detour to the odds or a draw does not cost
 * the player the page they had. OnEnter chooses the path: Build asks the server, then makes a new
 * page and view, while ShowAgain opens the kept page and refreshes it afterwards. PageOf ties the
 * page's buttons to the handlers below, which change the owner's state, ask for a draw or open a
 * window through the hub. The GachaFromType that the handlers and the other states set before they
 * leave decides which path the next entry takes.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>A gacha's own page and the windows that it opens. Entered with the gacha's card.</summary>
public sealed class GachaStateInfo(GachaStateManager owner) : GachaState(owner)
{
    // How the analytics number the legal pages, and this screen.
    const int FundSettlementAct = 0, Transactions = 1, Screen = 0;

    GachaInfoContext? page;
    ContextBehaviour? view;

    protected override void OnEnter(object? argument)
    {
        ShowTitle(GachaTexts.InfoTitle);
        var card = Expect<GachaContext>(argument);
        // Top means that a card in the list was tapped, perhaps another gacha's, so the kept page
        // can't be used. With any other origin, such as ProvidingRatio on the way back from the
        // odds, the page is reused if there is one.
        Run(page is null || Gacha.GachaFromType == GachaFromType.Top ? Build(card) : ShowAgain(page, card));
    }

    /// <summary>It shows what the player has to pay with.</summary>
    protected override IEnumerator Fetch(PageCalls calls)
    {
        // A closed page or an ended gacha is not asked about. The callback holds on to this page,
        // so the answer reaches the one it was asked for even if the field has changed since.
        if (page is { IsOnScreen: true } open && !open.Card.Row.HasEnded())
            yield return calls.Ask(DetailOf(open.Card), detail => ShowDetail(open, detail));
    }

    /// <summary>
    /// The field is not cleared: ShowAgain needs the closed page.
    /// </summary>
    protected override void OnExit() => page?.Close();

    static GachaDetailApi DetailOf(GachaContext card) => new() { Request = { gachaId = card.Row.id } };

    IEnumerator Build(GachaContext card)
    {
        var detail = DetailOf(card);
        // Remember gets the answer here as the callback, which is why the page below is filled
        // directly and not through the static ShowDetail, which would remember it a second time.
        yield return detail.SendConnecting(GachaPickUps.Remember);
        if (!detail.Succeeded)
        {
            Owner.ChangeState(GachaStateType.List);
            yield break;
        }

        page = PageOf(card);
        page.ShowDetail(detail.Answer);

        // It stays when it closes: the player comes back from the odds to the page as they left it.
        view?.Object.Destroy();
        // The page already has its detail when its view is added and opened. The view is kept so
        // that the next Build can destroy it.
        view = Scene.Object.AddView(page);
        page.Open();
    }

    static IEnumerator ShowAgain(GachaInfoContext page, GachaContext card)
    {
        page.Open();
        if (!card.Row.HasEnded()) yield return DetailOf(card).SendRequest(detail => ShowDetail(page, detail));
    }

    static void ShowDetail(GachaInfoContext page, GachaDetailResponse detail)
    {
        GachaPickUps.Remember(detail);
        page.ShowDetail(detail);
    }

    GachaInfoContext PageOf(GachaContext card) => new(card.Row)
    {
        SelectBackEvent = OnSelectBack,
        SelectProvidingRatio = () => OnSelectProvidingRatio(card),
        SelectFundSettlementActEvent = () => OpenLegalPage(FundSettlementAct, Hub.OnSelectFundSettlementAct),
        SelectSpecifiedCommercialTransactionsEvent = () => OpenLegalPage(Transactions, Hub.OnSelectSpecifiedCommercialTransactions),
        SelectOneTimeGachaEvent = OnSelectOneTimeOnGachaInfo,
        SelectTenTimesGachaEvent = OnSelectTenTimesOnGachaInfo,
        SelectSelectMonsterEvent = () => OnSelectSelectMonster(card.Row),
        SelectPickUpList = () => OnSelectPickUpList(card.Row),
        SelectStepUpInformation = () => Hub.OpenInPlaceOfHeader(new StepUpDetailWindowContext(card.Row.stepup ?? new())),
    };

    void OnSelectBack() => Owner.ChangeState(GachaStateType.List);

    void OnSelectProvidingRatio(GachaContext card)
    {
        // The odds screen reads this when the player goes back: false leads here again with the
        // same card, true leads to the list.
        Gacha.UpdateFromListToProvidingRatio(false);
        Owner.ChangeState(GachaStateType.ProvidingRatio, card);
    }

    void OnSelectOneTimeOnGachaInfo() => AskToDraw(GachaStateManager.GachaPlayCountOne);

    void OnSelectTenTimesOnGachaInfo() => AskToDraw(GachaStateManager.GachaPlayCountTen);

    void AskToDraw(int draws)
    {
        // Any origin but Top will do to have OnEnter show this page again after the draw. It must
        // be set before the owner takes over.
        Gacha.UpdateGachaFromType(GachaFromType.Info);
        Owner.OnProsessGachaPlayDetail(draws, page?.Ticket);
    }

    static void OnSelectPickUpList(GachaModel gacha) =>
        Hub.OpenInPlaceOfHeader(new GachaSelectPickUpListContext(gacha, OpenPickUpMonsterDetail));

    static void OpenPickUpMonsterDetail(int monsterId) =>
        Hub.OverContentParent.OpenWindow(MakePickUpMonsterContext(monsterId), "GachaSelectPickUpMonsterDetail");

    static PickUpContentContext MakePickUpMonsterContext(int monsterId) => new(GachaPrizeContext.OneMonster(monsterId));

    void OnSelectSelectMonster(GachaModel gacha)
    {
        var window = new GachaSelectMonsterContext(gacha, OpenPickUpMonsterDetail);
        // Set after construction because the callback needs the window itself, to close it once
        // the server has answered.
        window.Decided = monsterIds => Run(SendSelectApi(gacha, monsterIds, window));
        Hub.OpenInPlaceOfHeader(window);
    }

    IEnumerator SendSelectApi(GachaModel gacha, int[] monsterIds, Context window)
    {
        yield return new GachaSelectApi { Request = { gachaId = gacha.id, monsterIds = monsterIds } }.SendConnecting();
        page?.RedrawSelectView();
        // Also after the server's refusal: the page shows the wishes that hold. A lost connection is tried again before it comes to that.
        window.Close();
    }

    static void OpenLegalPage(int contentType, Action open)
    {
        AnalyticsEvents.OpenLegalInfo(contentType, Screen);
        open();
    }
}
