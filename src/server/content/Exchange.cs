namespace Quillmoor.Server;

/// <summary>A line of Exchange.csv: one thing for a few others.</summary>
public sealed class Exchange
{
    [Inline] public ExchangeModel row = new() { type = (int)ExchangeType.Strict, displayType = (int)ExchangeDispalyType.Normal };
    public Reward product = new(GameObjectType.Gold, 0, 0);
    public Reward[] materials = [];

    public bool IsOpen(DateTime now) => Period.Of(row.openAt, row.closeAt).HasBegunAndNotEnded(now);

    public ExchangeListModel ToListing(int userId)
    {
        var offer = WireJson.Copy(row);
        (offer.productGameObjectType, offer.productGameObjectId, offer.productGameObjectAmount) =
            ((int)product.Kind, product.Id, product.Amount);
        return new ExchangeListModel
        {
            exchange = offer,
            userExchangeConsume = new UserExchangeConsumeModel { userId = userId, exchangeId = row.id },
            exchangeMaterial =
            [
                .. materials.Select((material, index) => new ExchangeMaterialModel
                {
                    id = row.id * 10 + index,
                    exchangeId = row.id,
                    materialGameObjectType = (int)material.Kind,
                    materialGameObjectIds = $"{material.Id}",
                    materialAmount = material.Amount,
                }),
            ],
        };
    }
}
