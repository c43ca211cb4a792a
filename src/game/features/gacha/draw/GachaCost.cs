using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>What one draw or ten take from the player, and how much of that they hold.</summary>
public sealed record GachaCost(int Draws, GameObjectType Kind, int Id, int Amount, int Held, string IconPath)
{
    /// <summary>Of the open gacha; 0 if it names none that can be read.</summary>
    public static int PriceId => WireNumber.Integer(Gacha.Gacha.gachaPriceIds.Split(',')[0]) ?? 0;

    /// <summary>How many paid gems it takes, as the player is told; null if its price is in nothing like them.</summary>
    public int? PaidGems { get; } = Kind == GameObjectType.Gem ? User.User.gem.GetPaidGemCountIn(Amount, Id) : null;

    public int Shortfall => Math.Max(0, Amount - Held);
    public int TicketItemId => Kind == GameObjectType.GachaTicketItem ? Id : 0;
    public bool IsPaidGemsOnly => Kind == GameObjectType.Gem && Id == GemModel.PAID_GEM_ID;

    /// <summary>In tickets if they come out even for so many draws, else the open gacha's price; null if there is none.</summary>
    public static GachaCost? Of(int draws, UserGachaTicketItemModel? ticket = null)
    {
        if (ticket?.GetTicketUsage(draws) is { } tickets)
        {
            string icon = AssetUtility.GetAssetNameByParam(GameObjectType.GachaTicketItem, 0, ticket.iconAssetName);
            return new(draws, GameObjectType.GachaTicketItem, ticket.gachaTicketItemId, tickets, ticket.amount, icon);
        }

        if (Master.GetGachaPrice(PriceId) is not { } price || HeldFor(price) is not { } held) return null;
        var (kind, id) = (price.gameObjectType, price.gameObjectId);
        return new(draws, kind, id, price.gameObjectAmount * draws, held, AssetUtility.GetAssetNameByParam(kind, id));
    }

    static int? HeldFor(GachaPriceModel price) => price.gameObjectType switch
    {
        GameObjectType.Gold => User.User.gold,
        GameObjectType.Item => User.GetUserItemByItemId(price.gameObjectId)?.amount ?? 0,
        GameObjectType.Gem => User.User.gem.GetGemCountFor(price.gameObjectId),
        _ => null,
    };
}
