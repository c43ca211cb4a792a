namespace Quillmoor.Screens;

/// <summary>The offers, under their two tabs. The device remembers the tab.</summary>
public sealed partial class ExchangeListContext : Context
{
    const string TabPreference = "EXCHANGE_CurrentDisplayType";

    [EventMethod("SelectExchange")] public Action<ExchangeContentContext>? OnSelectExchangeEvent;
    [EventMethod("SelectOdds")] public Action<ExchangeContentContext>? OnSelectOddsEvent;
    [EventMethod("SelectEtc")] public Action<ExchangeMaterialContentContext>? OnSelectEtcEvent;

    bool knowsOffers;

    public ExchangeListContext() => ShowRememberedTab();

    [PropertyName] public partial Collection<ExchangeContentContext> EventExchangeInfos { get; }
    [PropertyName] public partial Collection<ExchangeContentContext> NormalExchangeInfos { get; }
    [PropertyName] public partial bool IsActiveEventTab { get; set; }
    [PropertyName] public partial bool IsActiveNormalTab { get; set; }
    [PropertyName] public partial bool IsEmpty { get; set; }

    public void Fill(ExchangeListModel[] offers)
    {
        knowsOffers = true;
        EventExchangeInfos.Renew(CardsOf(ExchangeDispalyType.Event));
        NormalExchangeInfos.Renew(CardsOf(ExchangeDispalyType.Normal));
        ShowRememberedTab();

        IEnumerable<ExchangeContentContext> CardsOf(ExchangeDispalyType tab) =>
            offers.Where(offer => offer.exchange.displayType == tab).Select(offer => new ExchangeContentContext(offer));
    }

    void ShowRememberedTab()
    {
        var remembered = (ExchangeDispalyType)Preferences.GetInt(TabPreference, (int)ExchangeDispalyType.Event);
        if (remembered is ExchangeDispalyType.Event or ExchangeDispalyType.Normal) ShowTab(remembered);
    }

    void ShowTab(ExchangeDispalyType tab)
    {
        IsActiveEventTab = tab == ExchangeDispalyType.Event;
        IsActiveNormalTab = tab == ExchangeDispalyType.Normal;
        IsEmpty = knowsOffers && (IsActiveEventTab ? EventExchangeInfos : NormalExchangeInfos).Count == 0;
        Preferences.SaveInt(TabPreference, (int)tab);
    }

    [EventMethod("SelectEventTab")] void OnSelectEventTab() => ShowTab(ExchangeDispalyType.Event);
    [EventMethod("SelectNormalTab")] void OnSelectNormalTab() => ShowTab(ExchangeDispalyType.Normal);
}
