using System.Globalization;
using System.Text.RegularExpressions;

namespace Quillmoor.Server;

/// <summary>A line of Exchange.csv: one thing for a few others.</summary>
public sealed class Exchange
{
    [Inline] public ExchangeModel row = new() { displayType = ExchangeDispalyType.Normal };
    public Reward product = new(GameObjectType.Gold, 0, 0);
    public ExchangeMaterial[] materials = [];

    public bool IsChoice => materials.Any(material => material.Options.Length > 1);

    public bool IsOpen(DateTime now) => Period.Of(row.openAt, row.closeAt).HasBegunAndNotEnded(now);

    public ExchangeListModel ToListing(int userId, int timesUsed)
    {
        var offer = WireJson.Copy(row);
        offer.closeAt = WireTime.LastSecondBefore(row.closeAt);
        offer.type = IsChoice ? ExchangeType.MultiSelection : ExchangeType.Strict;
        offer.productGameObjectType = product.Kind;
        offer.productGameObjectId = product.Id;
        offer.productGameObjectAmount = product.Amount;
        return new ExchangeListModel
        {
            exchange = offer,
            userExchangeConsume = new UserExchangeConsumeModel { userId = userId, exchangeId = row.id, limitCount = timesUsed },
            exchangeMaterial =
            [
                .. materials.Select((material, index) => new ExchangeMaterialModel
                {
                    id = row.id * 10 + index,
                    exchangeId = row.id,
                    materialGameObjectType = material.First.Kind,
                    materialGameObjectIds = string.Join(',', material.Options.Select(option => option.Id)),
                    materialAmount = material.First.Amount,
                }),
            ],
        };
    }
}

/// <summary>What an offer takes: a price like "Item:6 10", or "Monster:16/22/31 5" for any five of those.</summary>
public sealed partial record ExchangeMaterial(Reward[] Options)
{
    public Reward First => Options[0];

    public static ExchangeMaterial Parse(string text)
    {
        if (Choice().Match(text) is not { Success: true } choice) return new([Reward.Parse(text)]);

        var first = Reward.Parse(choice.Result("${first}${amount}"));
        var further = choice.Groups["further"].Captures.Select(id => int.Parse(id.Value, CultureInfo.InvariantCulture));
        return new([first, .. further.Select(id => first with { Id = id })]);
    }

    [GeneratedRegex("^(?<first>[^/ ]+)(/(?<further>[0-9]+))+(?<amount> .*)?$")]
    private static partial Regex Choice();
}
