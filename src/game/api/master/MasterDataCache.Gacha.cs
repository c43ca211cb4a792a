/*
 * Holds what the gacha screens look up, filled in two ways. Tickets and ticket items are refilled
 * whole by Set calls, while gachas, prices and both kinds of contents are merged by row id through
 * Update calls. Every getter scans its list by id and gives null for an unknown one.
 */
namespace Quillmoor.Api;

public sealed partial class MasterDataCache
{
    readonly List<GachaTicketModel> gachaTickets = [];
    readonly List<GachaTicketItemModel> gachaTicketItems = [];
    readonly List<GachaContentModel> gachaContents = [];
    readonly List<GachaTicketContentModel> gachaTicketContents = [];

    public void SetGachaTickets(GachaTicketModel[] rows) => gachaTickets.Refill(rows);
    public void SetGachaTicketItems(GachaTicketItemModel[] rows) => gachaTicketItems.Refill(rows);

    /// <summary>
    /// The list itself is exposed, so callers see later updates; looping over it while UpdateGachas
    /// adds a row makes the loop throw.
    /// </summary>
    public List<GachaModel> Gachas { get; } = [];
    public List<GachaPriceModel> GachaPrices { get; } = [];

    public void UpdateGachas(GachaModel[] rows) => Gachas.MergeAll(rows, row => row.id);
    public void UpdateGachaPrices(GachaPriceModel[] rows) => GachaPrices.MergeAll(rows, row => row.id);
    public void UpdateGachaContents(GachaContentModel[] rows) => gachaContents.MergeAll(rows, row => row.id);
    public void UpdateGachaTicketContents(GachaTicketContentModel[] rows) => gachaTicketContents.MergeAll(rows, row => row.id);

    public GachaModel? GetGacha(int id) => Gachas.Find(row => row.id == id);
    public GachaPriceModel? GetGachaPrice(int id) => GachaPrices.Find(row => row.id == id);
    public GachaContentModel? GetGachaContent(ulong id) => gachaContents.Find(row => row.id == id);
    public GachaTicketContentModel? GetGachaTicketContent(ulong id) => gachaTicketContents.Find(row => row.id == id);
    public GachaTicketModel? GetGachaTicket(int id) => gachaTickets.Find(row => row.id == id);
    public GachaTicketItemModel? GetGachaTicketItem(int id) => gachaTicketItems.Find(row => row.id == id);
}
