using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Tickets for a gacha that is not open. Elsewhere they are seen only where they can be used.</summary>
public sealed partial class GachaKeptTicketContext : MultiplePrefabContext
{
    public GachaKeptTicketContext(GachaModel gacha, UserGachaTicketItemModel ticket)
    {
        IconPath = AssetUtility.GetAssetNameByParam(GameObjectType.GachaTicketItem, ticket.gachaTicketItemId, ticket.iconAssetName);
        Name = Master.GetGachaTicketItem(ticket.gachaTicketItemId)?.GetName() ?? "";
        Amount = ticket.amount;

        // For some days after an event, its rows still have the dates of that run.
        Use = Time.UtcNow < WireTime.Parse(gacha.startAt)
            ? Texts.Format("GACHA_RETURNS", gacha.Title, gacha.StartText)
            : Texts.Format("GACHA_KEPT_TICKET", gacha.Title);
    }

    [PropertyName] public partial string IconPath { get; set; }
    [PropertyName] public partial string Name { get; set; }
    [PropertyName] public partial int Amount { get; set; }

    /// <summary>What they are for, and from when on.</summary>
    [PropertyName] public partial string Use { get; set; }
}
