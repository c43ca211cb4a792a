namespace Quillmoor.Screens;

/// <summary>The last card of the list: some of what the exchange has to offer.</summary>
public sealed partial class GachaExchangeContext : MultiplePrefabContext
{
    const int MostProducts = 7;

    [EventMethod("SelectExchange")] public Action? SelectExchangeEvent;

    public GachaExchangeContext(IEnumerable<ExchangeListModel> offers) =>
        ExchangeContents.AddRange(offers.Take(MostProducts).Select(offer => new ExchangeMaterialContentContext(offer.exchange)));

    [PropertyName] public partial Collection<ExchangeMaterialContentContext> ExchangeContents { get; }
}

/// <summary>One product of the exchange. A price list says how many, even when it is one.</summary>
public sealed class ExchangeMaterialContentContext : GachaPrizeContext
{
    public ExchangeMaterialContentContext(ExchangeModel offer) : base(ProductOf(offer)) =>
        Amount = offer.productGameObjectType == (int)GameObjectType.Monster ? "" : $"x{offer.productGameObjectAmount}";

    static CommonGameObjectParam ProductOf(ExchangeModel offer) => new()
    {
        gameObjectType = offer.productGameObjectType,
        gameObjectId = offer.productGameObjectId,
        gameObjectAmount = offer.productGameObjectAmount,
    };
}
