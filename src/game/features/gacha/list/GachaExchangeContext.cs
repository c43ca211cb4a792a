namespace Quillmoor.Screens;

/// <summary>The last card of the list: some of what the exchange has to offer.</summary>
public sealed partial class GachaExchangeContext : MultiplePrefabContext
{
    const int MostProducts = 7;

    public Action? SelectExchangeEvent;

    public GachaExchangeContext(IEnumerable<ExchangeListModel> offers) =>
        ExchangeContents.AddRange(offers.Take(MostProducts).Select(offer => ProductOf(offer.exchange)));

    [PropertyName] public partial Collection<GachaPrizeContext> ExchangeContents { get; }

    static GachaPrizeContext ProductOf(ExchangeModel offer) => new(new CommonGameObjectParam
    {
        gameObjectType = offer.productGameObjectType,
        gameObjectId = offer.productGameObjectId,
        gameObjectAmount = offer.productGameObjectAmount,
    })
    {
        // A price list says how many, even when it is one.
        Amount = offer.productGameObjectType == (int)GameObjectType.Monster ? "" : $"x{offer.productGameObjectAmount}",
    };

    [EventMethod] void SelectExchange() => SelectExchangeEvent.SafeInvoke();
}
