/*
 * Writes a MonsterFilter as the values of a server query. Most groups of flags become numbers
 * joined by the query separator, and a group without a choice gives an empty string. Selling and
 * attack type are sent as the raw value of their flags instead.
 */
using System.Collections.Immutable;

namespace Quillmoor.Screens;

/// <summary>A filter as the server's monster lists are asked for it.</summary>
public static class MonsterFilterQuery
{
    static readonly ImmutableArray<ElementType> Elements =
        [ElementType.Fire, ElementType.Water, ElementType.Light, ElementType.Dark, ElementType.Grass];

    /// <summary>
    /// The position decides the number: the entry at index 0 is sent as 1, so the order has to
    /// stay.
    /// </summary>
    static readonly ImmutableArray<CTFlag> CastTimes = [CTFlag.One, CTFlag.Two, CTFlag.Three, CTFlag.Four, CTFlag.Five, CTFlag.Six];

    extension(MonsterFilter filter)
    {
        // Rarity n sits at bit n − 1, so a flags value of 5 gives the numbers 1 and 3.
        public string GetRarity() =>
            Join(Enumerable.Range(1, 6).Where(rarity => filter.FilterRarity.HasFlag((RarityFlag)(1 << (rarity - 1)))));
        public string GetCT() => Join(Enumerable.Range(1, 6).Where(turns => filter.FilterCt.HasFlag(CastTimes[turns - 1])));
        // Here the bit is the element's own enum number, without the shift by one: an element
        // numbered 3 is sent as 3 if the bit worth 8 is set.
        public string GetElement() => Join(Elements.Cast<int>().Where(id => filter.FilterElement.HasFlag((ElementFlag)(1 << id))));
        [UnusedByGame] public string GetResistance() => Join(filter.ChosenResistances.Select(effect => (int)effect));
        public int GetSelling() => (int)filter.FilterSelling;
        public int GetAttackType() => (int)filter.FilterAttackType;
        [UnusedByGame] public string GetRareMonster() => filter.FilterIsRareMonster ? "1" : "";
        [UnusedByGame] public string GetLock() => filter.FilterIsLock ? "1" : "";
    }

    static string Join(IEnumerable<int> values) => string.Join(PackedList.QuerySeparator, values);
}
