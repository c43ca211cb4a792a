namespace Quillmoor.Server;

/// <summary>Gachas, their tickets and steps, and all lotteries.</summary>
public sealed class GachaTables
{
    readonly Dictionary<string, Lottery> lotteries;

    public GachaTables(TableFolder tables)
    {
        Gachas = tables.Read<Gacha>("Gacha", gacha => gacha.row.id);
        Steps = tables.Read<GachaStep>("GachaStep");
        Tickets = tables.Read<GachaTicket>("GachaTicket", ticket => ticket.row.id);
        TicketItems = tables.Read<GachaTicketItemModel>("GachaTicketItem", row => row.id);
        PrizeGroups = tables.Read<PrizeGroup>("Lottery");
        lotteries = Server.Lottery.ByName(PrizeGroups);
    }

    public Catalog<Gacha> Gachas { get; }
    public Table<GachaStep> Steps { get; }
    public Catalog<GachaTicket> Tickets { get; }
    public Catalog<GachaTicketItemModel> TicketItems { get; }
    public Table<PrizeGroup> PrizeGroups { get; }

    public bool HasLottery(string name) => lotteries.ContainsKey(name);

    public Lottery Lottery(string name) => lotteries.GetValueOrDefault(name) ?? throw PrizeGroups.Mistake($"there is no lottery '{name}'.");

    /// <summary>The worst of luck, for a simulated player.</summary>
    internal void KeepLowestRarities(string except)
    {
        foreach (var (name, lottery) in lotteries.Where(entry => entry.Key != except).ToList())
            lotteries[name] = lottery.Only(lot => lot.Group.rarity == lottery.Lots.Min(other => other.Group.rarity));
    }

    /// <summary>The names of all that it draws from.</summary>
    public IEnumerable<string> LotteriesOf(Gacha gacha) => StepsOf(gacha)
        .Select(step => step.lottery)
        .Concat([gacha.lottery, gacha.guaranteedLottery, gacha.ceilingLottery, gacha.bonusLottery])
        .Where(name => name != "");

    public GachaStep[] StepsOf(Gacha gacha) =>
        [.. Steps.Where(step => step.gachaStepupId == gacha.row.gachaStepupId).OrderBy(step => step.stepupCount)];
}

/// <summary>A line of Gacha.csv. Lotteries are named as in Lottery.csv; an empty name means that the gacha has no such draw.</summary>
public sealed class Gacha
{
    public const int TenDraws = 10;

    [Inline] public GachaModel row = new() { gachaType = GachaType.Default };

    /// <summary>Of one draw; ten cost ten times as much.</summary>
    public Reward price = new(GameObjectType.Gem, 0, 0);
    public string lottery = "";

    /// <summary>What the last of ten draws comes from.</summary>
    public string guaranteedLottery = "";

    /// <summary>What the extra draw at the ceiling comes from.</summary>
    public string ceilingLottery = "";

    /// <summary>What the gift with ten draws comes from.</summary>
    public string bonusLottery = "";

    /// <summary>The prizes of <see cref="lottery"/> that its page shows.</summary>
    public Prize[] pickUps = [];

    public bool IsOpen(DateTime now) => Period.Of(row.startAt, row.endAt).HasBegunAndNotEnded(now);

    public bool Offers(int draws) => draws switch
    {
        1 => row.gachaType != GachaType.ONLY_TENTIME,
        TenDraws => row.gachaType != GachaType.ONLY_ONETIME,
        _ => false,
    };
}

/// <summary>A line of GachaStep.csv: an extra draw after so many draws of a step-up gacha.</summary>
public sealed class GachaStep
{
    public int gachaStepupId;
    public int stepupCount;
    public string descriptionJP = "";
    public string descriptionEN = "";
    public string lottery = "";
}

/// <summary>A line of GachaTicket.csv.</summary>
public sealed class GachaTicket
{
    [Inline] public GachaTicketModel row = new();
    public string lottery = "";
}
