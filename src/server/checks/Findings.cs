namespace Quillmoor.Server;

/// <summary>Collects what the checks find.</summary>
sealed class Findings(GameContent content)
{
    public GameContent Content => content;

    public List<string> Mistakes { get; } = [];

    public void Each<TRow>(Catalog<TRow> catalog, Action<TRow, RowCheck> check) where TRow : class => Each(catalog.Table, check);

    public void Each<TRow>(Table<TRow> table, Action<TRow, RowCheck> check) where TRow : class
    {
        foreach (var row in table) check(row, new RowCheck(content, problem => Mistakes.Add(table.Mistake(row, problem).Message)));
    }

    public RowCheck Whole<TRow>(Table<TRow> table) where TRow : class =>
        new(content, problem => Mistakes.Add(table.Mistake(problem).Message));
}

/// <summary>What can be insisted on about one row. Each check answers whether it held.</summary>
sealed class RowCheck(GameContent content, Action<string> report)
{
    public bool That(bool holds, string otherwise)
    {
        if (!holds) report(otherwise);
        return holds;
    }

    public bool Names<TRow>(Catalog<TRow> catalog, int id, string what) where TRow : class =>
        That(catalog.Has(id), $"there is no {what} {id}.");

    /// <summary>0 stands for none.</summary>
    public bool MayName<TRow>(Catalog<TRow> catalog, int id, string what) where TRow : class => id == 0 || Names(catalog, id, what);

    /// <summary>A monster's skill, which must be of that category; 0 stands for none.</summary>
    public bool MayUse(int skillId, int category) => skillId == 0
        || Names(content.Monsters.Skills, skillId, "skill")
            && That(content.Monsters.Skills[skillId].categoryType == category, $"skill {skillId} must be of categoryType {category} here.");

    public bool Within(double value, double least, double most, string what) =>
        That(value >= least && value <= most, $"{what} is {value}; it must be from {least} to {most}.");

    public bool Dates(string from, string until) => That(!(WireTime.Parse(until) <= WireTime.Parse(from)), "it ends before it begins.");

    /// <summary>Dates that were copied from another event would leave it closed while its place is open.</summary>
    public bool DatesWithin(Period dates, string whose, params Period[] places) =>
        That(places.Length == 0 || Array.Exists(places, dates.LiesWithin), $"its dates must lie within those of {whose}.");

    public bool Lottery(string name) => That(content.Gachas.HasLottery(name), $"there is no lottery '{name}'.");

    /// <summary>For a text such as "3,11": whatever isn't among those numbers would be passed over.</summary>
    public bool Numbers(string list, int least, int most, string what) =>
        That(
            list == "" || list.Split(',').All(piece => WireNumber.Integer(piece) is { } number && number >= least && number <= most),
            $"{what} is '{list}'; it must list numbers from {least} to {most}, as in \"{least},{most}\".");

    public bool Falls(Drop drop) =>
        That(drop.Ppm is > 0 and <= Drop.Sure, $"the chance of {drop.Reward} must be above 0% and at most 100%.");

    /// <summary>The reward exists and is of a kind that a player can hold, or of one of the further kinds.</summary>
    public bool Gives(Reward reward, params GameObjectType[] furtherKinds) => reward.Kind switch
    {
        _ when reward.Amount < 1 => That(false, $"{reward} gives nothing."),
        GameObjectType.Gem when reward.Id is not (0 or GemModel.PAID_GEM_ID) =>
            That(false, $"there are no gems {reward.Id}. An amount stands behind a space."),
        GameObjectType.Gold or GameObjectType.UserExp or GameObjectType.MonsterExp when reward.Id != 0 =>
            That(false, $"there is only one kind of {reward.Kind}. An amount stands behind a space."),
        GameObjectType.Gold or GameObjectType.Gem => true,
        GameObjectType.Monster => Names(content.Monsters.Species, reward.Id, "monster"),
        GameObjectType.Star => Names(content.Monsters.Stars, reward.Id, "star"),
        GameObjectType.Item => Names(content.Items.Items, reward.Id, "item"),
        GameObjectType.EvolutionItem => Names(content.Items.EvolutionItems, reward.Id, "evolution item"),
        GameObjectType.GachaTicket => Names(content.Gachas.Tickets, reward.Id, "ticket"),
        GameObjectType.GachaTicketItem => Names(content.Gachas.TicketItems, reward.Id, "ticket item"),
        _ => That(furtherKinds.Contains(reward.Kind), $"{reward.Kind} can't be given here."),
    };
}
