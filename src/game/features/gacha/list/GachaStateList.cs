/*
 * Fills the list from two server calls, the gachas and the exchange, and remembers across visits
 * where the player was. Each entry shows a new, empty page. Fetch puts the cards in and, on a page
 * that was empty, goes back to the position that OnExit saved and the gacha that a card's handler
 * noted. Those handlers also record where the player comes from, before they change the state,
 * because the page and odds screens read it.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The gacha's top screen.</summary>
public sealed class GachaStateList(GachaStateManager owner) : GachaState(owner)
{
    /// <summary>
    /// Starts as an empty page so that the overrides below need no null check before the first
    /// entry.
    /// </summary>
    GachaListContext page = new();

    /// <summary>The gacha that the player has looked at last, and where the list stood then.</summary>
    int visited;
    Vector2 leftAt;

    protected override void OnEnter(object? argument)
    {
        SoundManager.Instance.PlayBGM(BGMType.Gacha, fadeoutDuration: 1, fadeinDuration: 0);
        ShowTitle("GACHA_TITLE");
        page = Show(new GachaListContext
        {
            SelectBackEvent = OnSelectBack,
            SelectPresentListEvent = OnSelectPresentList,
        });
        Run(Hub.CheckNotReceivedPresents());
        Run(Load());
    }

    protected override void OnExit() => leftAt = page.Position;

    protected override void OnUpdate() => page.IsNotReceivedPresentsExist = Hub.IsNotReceivedPresentsExist;

    protected override IEnumerator Fetch(PageCalls calls)
    {
        // Taken before the calls, since Renew below fills the list. A later refresh finds cards
        // there and leaves the scroll position alone.
        bool isNew = page.Gachas.Count == 0;
        var list = new GachaListApi();
        var exchange = new ExchangeListApi();
        // Started without waiting, so both calls are under way together. Its result is awaited
        // further down, once the list has succeeded.
        var offers = Run(calls.Ask(exchange));
        yield return calls.Ask(list);
        // Without the list's answer the cards on the page stay as they are.
        if (!list.Succeeded) yield break;

        yield return offers;
        // Waiting tickets come first, one card for each ticket, then the open gachas from high to
        // low priority, where equal ones keep the server's order. If the exchange call failed, the
        // exchange card already on the page is carried over.
        page.Gachas.Renew([
            .. from awaited in list.Answer.awaitedGachas
               from ticket in awaited.userGachaTicketItemList
               select new GachaKeptTicketContext(awaited, ticket),
            .. list.Answer.activeGachas.OrderByDescending(row => row.priority).Select(CardOf),
            .. exchange.Succeeded ? [CardOf(exchange.Answer)] : page.Gachas.Where(card => card is GachaExchangeContext),
        ]);
        page.IsEmpty = page.Gachas.Count == 0;

        // Whoever is reading the list stays where they are.
        if (isNew) page.GoBackTo(leftAt, visited);
    }

    /// <summary>
    /// The row from the master data is preferred because it is kept up to date. The listed one
    /// serves when the master data has none with that id.
    /// </summary>
    GachaContext CardOf(GachaModel listed) => new(Master.GetGacha(listed.id) ?? listed)
    {
        SelectGachaInfoEvent = OnSelectGachaInfo,
        SelectGachaProvisionRatioEvent = OnSelectGachaProvidingRatio,
    };

    static GachaExchangeContext CardOf(ExchangeListResponse answer) => new(answer.exchangeList) { SelectExchangeEvent = OnSelectExchange };

    static void OnSelectBack() => Hub.GoTo(SceneType.MainMenu);

    static void OnSelectExchange() => Hub.GoTo(SceneType.Exchange, SceneType.Gacha);

    void OnSelectGachaInfo(GachaContext card)
    {
        visited = card.Row.id;
        Gacha.UpdateGachaFromType(GachaFromType.Top);
        Owner.ChangeState(GachaStateType.Info, card);
    }

    void OnSelectGachaProvidingRatio(GachaContext card)
    {
        visited = card.Row.id;
        Gacha.UpdateFromListToProvidingRatio(true);
        Owner.ChangeState(GachaStateType.ProvidingRatio, card);
    }

    void OnSelectPresentList()
    {
        // Lowered before the presents open, so that finding it raised when they close means a
        // ticket came in meanwhile and the list has to be loaded again.
        Hub.IsNewGachaTicketItemExist = false;
        Hub.OnSelectPresentList(OnPresentListClosed);
    }

    // The rows of the list say which tickets the player holds.
    void OnPresentListClosed()
    {
        if (!Hub.IsNewGachaTicketItemExist) return;
        Hub.IsNewGachaTicketItemExist = false;
        Run(Load());
    }
}
