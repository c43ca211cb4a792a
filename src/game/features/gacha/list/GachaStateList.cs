using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The gacha's top screen.</summary>
public sealed class GachaStateList(GachaStateManager owner) : GachaState(owner)
{
    GachaListContext page = new();

    /// <summary>The gacha that the player has looked at last.</summary>
    int visited;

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
        Run(Load(isSilent: false));
    }

    protected override void OnHour() => Run(Load(isSilent: true));

    protected override void OnUpdate() => page.IsNotReceivedPresentsExist = Hub.IsNotReceivedPresentsExist;

    IEnumerator Load(bool isSilent)
    {
        using var connecting = new ConnectingScope();
        Hours.Restart();
        bool isNew = page.Gachas.Count == 0;
        var list = new GachaListApi { IsSilent = isSilent };
        yield return list.SendRequest(ShowGachas);
        if (!list.Succeeded) Hours.TryAgain();

        // The cards have their places after a frame. Whoever is reading the list stays where they are.
        yield return null;
        if (isNew) page.GoBackTo(visited);
        if (list.Succeeded) yield return new ExchangeListApi { IsSilent = isSilent }.SendRequest(AddExchange);
        page.IsEmpty = list.Succeeded && page.Gachas.Count == 0;
    }

    void ShowGachas(GachaListResponse answer) =>
        page.Gachas.Renew([
            .. answer.activeGachas.OrderByDescending(row => row.priority).Select(CardOf),
            .. page.Gachas.Where(card => card is GachaExchangeContext),
        ]);

    GachaContext CardOf(GachaModel listed) => new(Master.GetGacha(listed.id) ?? listed)
    {
        SelectGachaInfoEvent = OnSelectGachaInfo,
        SelectGachaProvisionRatioEvent = OnSelectGachaProvidingRatio,
    };

    void AddExchange(ExchangeListResponse answer) =>
        page.Gachas.Renew([
            .. page.Gachas.Where(card => card is GachaContext),
            new GachaExchangeContext(answer.exchangeList) { SelectExchangeEvent = OnSelectExchange },
        ]);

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
        Hub.IsNewGachaTicketItemExist = false;
        Hub.OnSelectPresentList(OnPresentListClosed);
    }

    // The rows of the list say which tickets the player holds.
    void OnPresentListClosed()
    {
        if (!Hub.IsNewGachaTicketItemExist) return;
        Hub.IsNewGachaTicketItemExist = false;
        Run(Load(isSilent: false));
    }
}
