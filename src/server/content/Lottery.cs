namespace Quillmoor.Server;

/// <summary>
/// One thing that a lottery can give: "Item:7 2", or a monster's bare id; " *3" behind it makes it three times as likely.
/// </summary>
public sealed record Prize(Reward Reward, int Weight)
{
    public static Prize Parse(string text) => text.Split('*', StringSplitOptions.TrimEntries) switch
    {
        [var reward] => new Prize(ParseReward(reward), 1),
        [var reward, var times] when WireNumber.Integer(times) is > 0 and var weight => new Prize(ParseReward(reward), weight),
        _ => throw new FormatException($"'{text}' is not like '12', '12 *3' or 'Item:7 2 *3'."),
    };

    static Reward ParseReward(string text) =>
        WireNumber.Integer(text) is { } monsterId ? new Reward(GameObjectType.Monster, monsterId, 1) : Reward.Parse(text);
}

/// <summary>A line of Lottery.csv: prizes of one rarity that share a part of a lottery's chances.</summary>
public sealed class PrizeGroup
{
    public string lottery = "";
    public int rarity;
    public double percent;

    /// <summary>Of these prizes only the ones that the player has wished for fall.</summary>
    public bool wishes;
    public Prize[] prizes = [];
}

/// <summary>A prize with its exact chance in a lottery.</summary>
public sealed record Lot(int Id, int GroupId, PrizeGroup Group, Prize Prize, double Percent)
{
    public Reward Reward => Prize.Reward;
}

/// <summary>
/// What gachas, tickets and eggs draw from. The odds that are shown and the draw both read <see cref="Lots"/>, so they can't differ.
/// </summary>
public sealed class Lottery(IReadOnlyList<Lot> lots)
{
    const int MostPrizesInAGroup = 1000;

    public IReadOnlyList<Lot> Lots => lots;

    /// <summary>The groups are numbered by their place in the table, from 1.</summary>
    public static Dictionary<string, Lottery> ByName(Table<PrizeGroup> groups) => groups
        .Select((group, index) => new { Group = group, Id = index + 1 })
        .GroupBy(entry => entry.Group.lottery)
        .ToDictionary(named => named.Key, named => Weigh(named.SelectMany(entry => LotsOf(entry.Group, entry.Id))));

    /// <summary>The lottery without some lots: their chances go to the rest of their group, an empty group's to all others.</summary>
    public Lottery Only(Func<Lot, bool> stays) => Weigh(lots.Where(stays));

    public Lot Draw(Random chance)
    {
        double point = chance.NextDouble() * 100;
        foreach (var lot in lots)
            if ((point -= lot.Percent) < 0) return lot;
        return lots[^1]; // rounding can leave the percentages a hair short of 100
    }

    static IEnumerable<Lot> LotsOf(PrizeGroup group, int groupId) =>
        group.prizes.Select((prize, index) => new Lot(groupId * MostPrizesInAGroup + index, groupId, group, prize, Percent: 0));

    static Lottery Weigh(IEnumerable<Lot> lots)
    {
        var groups = lots.GroupBy(lot => lot.Group).ToList();
        double allPercent = groups.Sum(group => group.Key.percent);
        return new Lottery(
        [
            .. from siblings in groups
               let perWeight = siblings.Key.percent * 100 / allPercent / siblings.Sum(lot => lot.Prize.Weight)
               from lot in siblings
               select lot with { Percent = perWeight * lot.Prize.Weight },
        ]);
    }
}
