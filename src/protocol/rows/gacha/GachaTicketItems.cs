namespace Quillmoor.Protocol;

/// <summary>A ticket that pays for draws of one gacha.</summary>
[Updatable]
public sealed partial class GachaTicketItemModel
{
    public int id;
    public int gachaId;
    public int executeCount;
    public string nameJP = "";
    public string nameEN = "";
    public string iconAssetName = "";
}

/// <summary>The tickets that the player holds for one gacha.</summary>
[Updatable]
public sealed partial class UserGachaTicketItemModel
{
    public int gachaTicketItemId;
    public int executeCount; // draws for one ticket
    public int amount;
    public string iconAssetName = "";

    /// <summary>The tickets that a single draw takes; null when this ticket cannot pay for one.</summary>
    [UnusedByGame] public int? GetTicketUsagePerOneRollOrNot() => GetTicketUsage(draws: 1);

    /// <summary>The tickets that ten draws take; null when they do not come out even.</summary>
    [UnusedByGame] public int? GetTicketUsagePerTenRollOrNot() => GetTicketUsage(draws: 10);

    public int? GetTicketUsage(int draws) => executeCount >= 1 && draws % executeCount == 0 ? draws / executeCount : null;
}
