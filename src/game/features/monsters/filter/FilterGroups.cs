/*
 * Builds the groups of switches for four filter dialogs: monsters, stars, species and tokens. Each
 * public method picks and orders groups from the private builders below. A switch holds two
 * functions, one that reads its choice from a MonsterFilter and one that returns a changed copy,
 * so the switches share no state of their own. The bits set here have to agree with those that
 * MonsterFilter tests in Accepts.
 */
using static System.FormattableString;

namespace Quillmoor.Screens;

/// <summary>The switches of each filter dialog, from top to bottom.</summary>
public static class FilterGroups
{
    const int LongestCastTime = 6;

    /// <summary>
    /// Passives go last, because the section heading on their first group stands over all that
    /// follows.
    /// </summary>
    public static IEnumerable<FilterGroupContext> OfMonsters() =>
        [Rarities(), Elements(), new("FILTER_KIND", 4, [.. AttackTypes(isExclusive: true), Rare(), Locked()]), CastTimes(), .. Passives()];

    /// <summary>
    /// Offers no attack types, and its cast times start at one turn rather than two.
    /// </summary>
    public static IEnumerable<FilterGroupContext> OfStars() =>
        [Rarities(), Elements(), new("FILTER_KIND", 2, [Rare(), Locked()]), CastTimes(shortest: 1), .. Passives()];

    /// <summary>
    /// Physical and magic can be chosen together here, unlike in the dialogs that pass isExclusive
    /// as true.
    /// </summary>
    public static IEnumerable<FilterGroupContext> OfSpecies() =>
        [Rarities(), Elements(), new("FILTER_ATTACK_TYPE", 2, AttackTypes(isExclusive: false)), CastTimes(), .. Passives()];

    public static IEnumerable<FilterGroupContext> OfTokens() =>
    [
        new("FILTER_SALE", 2, [Sale(SellingFlag.Selling, "FILTER_SELLING"), Sale(SellingFlag.NotSelling, "FILTER_NOT_SELLING")]),
        Rarities(), Elements(), new("FILTER_ATTACK_TYPE", 2, AttackTypes(isExclusive: true)), CastTimes(),
    ];

    static FilterGroupContext Rarities() => new("FILTER_RARITY", 6, Enumerable.Range(1, 6).Select(Rarity));

    static FilterGroupContext Elements() => new("FILTER_ELEMENT", 5, MonsterFilterQuery.Elements.Select(Element));

    static FilterGroupContext CastTimes(int shortest = 2)
    {
        // Both ends count: 2 to 6 gives 5 switches, 1 to 6 gives 6. The same number serves as the
        // column count, which keeps them in one row.
        int count = LongestCastTime - shortest + 1;
        return new("FILTER_CT", count, Enumerable.Range(shortest, count).Select(CastTime)) { Info = Texts.Get("FILTER_CT_INFO") };
    }

    static IEnumerable<FilterGroupContext> Passives() =>
    [
        new("FILTER_AILMENT_IMMUNITY", 4, ResistanceCriterion.All.Select(Resistance))
        {
            Section = Texts.Get("FILTER_PASSIVE_SKILL"),
            Info = Texts.Get("FILTER_AILMENT_IMMUNITY_INFO"),
        },
        new("FILTER_GUTS", 5, Targets(filter => filter.Guts, (filter, targets) => filter with { Guts = targets })),
        .. StatUpCriterion.All.Select(StatUp),
    ];

    static FilterSwitchContext Rarity(int rarity)
    {
        // Rarity 1 is bit 0, so rarity 3 gives 1 << 2 = 4. FilterRarity takes off the same 1.
        var bit = (RarityFlag)(1 << (rarity - 1));
        // The exclusive or flips this bit alone and leaves the other rarities as they were.
        return new(filter => filter.Rarity.HasFlag(bit), filter => filter with { Rarity = filter.Rarity ^ bit })
        {
            Icon = Invariant($"blooms/{rarity}"),
        };
    }

    static FilterSwitchContext Element(ElementType element)
    {
        // The element's own value is the bit's place, with no 1 taken off, as FilterElementType
        // expects.
        var bit = (ElementFlag)(1 << (int)element);
        return new(filter => filter.Element.HasFlag(bit), filter => filter with { Element = filter.Element ^ bit })
        {
            Icon = $"elements/{element}",
        };
    }

    static FilterSwitchContext Rare() =>
        new(filter => filter.IsRareMonster, filter => filter with { IsRareMonster = !filter.IsRareMonster })
        {
            Text = Texts.Get("FILTER_RARE"),
        };

    static FilterSwitchContext Locked() =>
        new(filter => filter.IsLock, filter => filter with { IsLock = !filter.IsLock }) { Text = Texts.Get("FILTER_LOCK") };

    static FilterSwitchContext[] AttackTypes(bool isExclusive) =>
        [Attack(AttackTypeFlag.Physical, "FILTER_PHYSICAL", isExclusive), Attack(AttackTypeFlag.Magic, "FILTER_MAGIC", isExclusive)];

    /// <summary>
    /// When exclusive, the mask first drops the other type and the flip then acts on what is left.
    /// With magic chosen, pressing physical leaves physical alone; pressing it again leaves
    /// nothing.
    /// </summary>
    static FilterSwitchContext Attack(AttackTypeFlag type, [TextKey] string textKey, bool isExclusive) =>
        new(filter => filter.AttackType.HasFlag(type),
            filter => filter with { AttackType = (isExclusive ? filter.AttackType & type : filter.AttackType) ^ type })
        {
            Text = Texts.Get(textKey),
        };

    // The two exclude each other.
    static FilterSwitchContext Sale(SellingFlag state, [TextKey] string textKey) =>
        new(filter => filter.Selling == state, filter => filter with { Selling = filter.Selling == state ? 0 : state })
        {
            Text = Texts.Get(textKey),
        };

    static FilterSwitchContext CastTime(int turns)
    {
        // The place comes from MonsterFilter, so switch and test cannot drift apart: 2 turns is
        // bit 0 and 6 turns bit 4, while 1 turn has a place of its own.
        var bit = (CTFlag)(1 << MonsterFilter.BitOfCastTime(turns));
        return new(filter => filter.CT.HasFlag(bit), filter => filter with { CT = filter.CT ^ bit }) { Text = Invariant($"{turns}") };
    }

    static FilterSwitchContext Resistance(ResistanceCriterion ailment) =>
        new(filter => filter.Resistance.HasFlag(ailment.Flag), filter => filter with { Resistance = filter.Resistance ^ ailment.Flag })
        {
            Text = Texts.Get(ailment.TextKey),
        };

    static FilterGroupContext StatUp(StatUpCriterion stat)
    {
        // Only the targets are replaced. The amount is read from the filter at hand and carried
        // over, so turning a switch does not reset it.
        var switches = Targets(
            filter => filter.StatUp(stat.Type).Targets,
            (filter, targets) => filter.WithStatUp(stat.Type, filter.StatUp(stat.Type) with { Targets = targets }));
        // Passing the stat along makes the group show its amount as well.
        return new(stat.TextKey, 5, switches, stat);
    }

    /// <summary>
    /// The count itself is the bit's place, so 3 targets gives 1 &lt;&lt; 3 = 8 and bit 0 stays
    /// unused. MonsterFilter.Reaches tests maxRange against the same places. Guts and the stat-ups
    /// share this through their own read and write functions.
    /// </summary>
    static IEnumerable<FilterSwitchContext> Targets(
        Func<MonsterFilter, TargetNumFlag> read, Func<MonsterFilter, TargetNumFlag, MonsterFilter> write) =>
        from count in Enumerable.Range(1, PartyLineup.MonsterNumber)
        let bit = (TargetNumFlag)(1 << count)
        select new FilterSwitchContext(filter => read(filter).HasFlag(bit), filter => write(filter, read(filter) ^ bit))
        {
            Text = Texts.Format("FILTER_TARGETS", count),
        };
}
