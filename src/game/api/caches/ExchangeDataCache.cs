namespace Quillmoor.Api;

/// <summary>The offers of the exchange, as last listed.</summary>
public sealed class ExchangeDataCache
{
    readonly List<ExchangeListModel> offers = [];

    public void SetExchangeList(ExchangeListModel[] received) => offers.Refill(received);

    /// <summary>The species that an offer takes as material.</summary>
    public List<int> GetExchangeMaterialMonsterList(int exchangeId) =>
    [
        .. (offers.Find(offer => offer.exchange.id == exchangeId)?.exchangeMaterial ?? [])
            .Where(material => material.materialGameObjectType == GameObjectType.Monster)
            .SelectMany(material => material.GetMaterialObjectIdList() ?? []),
    ];
}
