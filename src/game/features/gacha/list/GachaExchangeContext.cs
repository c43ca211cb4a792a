namespace Quillmoor.Screens;

/// <summary>The last card of the list: some of what the exchange has to offer.</summary>
public sealed partial class GachaExchangeContext : MultiplePrefabContext
{
    const int MostProducts = 7;

    [EventMethod("SelectExchange")] public Action? SelectExchangeEvent;

    public GachaExchangeContext(IEnumerable<ExchangeListModel> offers) =>
        ExchangeContents.AddRange(offers.Take(MostProducts).Select(offer => IconOf(offer.exchange.Product)));

    [PropertyName] public partial Collection<ExchangeMaterialContentContext> ExchangeContents { get; }

    // A price list says how many, even when it is one.
    static ExchangeMaterialContentContext IconOf(CommonGameObjectParam product) => product.Kind == GameObjectType.Monster
        ? ExchangeMaterialContentContext.OfMonster(product.gameObjectId)
        : ExchangeMaterialContentContext.OfItem(product.Kind, product.gameObjectId, $"x{product.gameObjectAmount}");
}
