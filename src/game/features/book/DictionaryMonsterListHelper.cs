/*
 * Supplies a list in two steps: Prepare picks the candidates from the master data, and the
 * function it returns filters and sorts them by the query. MainValue serves both the sorting and
 * the number on a cell.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>One half of the book as the source of a list: the token monsters, or all others.</summary>
public sealed class DictionaryMonsterListHelper(bool listsTokens) : IListSource<SpeciesFacts>
{
    public static IEnumerable<SpeciesFacts> FilterMonsters(IEnumerable<SpeciesFacts> candidates, string words, MonsterFilter filter) =>
        candidates.Where(monster => monster.Passes(words, filter));

    public static List<SpeciesFacts> SortMonsters(IEnumerable<SpeciesFacts> monsters, SortType sortType, bool isReverse) =>
        [.. monsters.OrderBy(monster => monster.Species, new DictionarySortComparer(sortType, isReverse))];

    /// <summary>The base stat that an order goes by; 0 for the book's own order.</summary>
    public static int MainValue(MonsterModel monster, SortType sortType) => sortType switch
    {
        SortType.BookId => 0,
        >= SortType.HP and <= SortType.Speed => StatSet.Of(monster)[sortType - SortType.HP],
        _ => throw new ArgumentOutOfRangeException(nameof(sortType), sortType, "The book has no such order."),
    };

    /// <summary>
    /// The candidates are put into an array at once, so the returned function doesn't go through
    /// Master.Monsters again.
    /// </summary>
    public Func<IReadOnlyList<SpeciesFacts>> Prepare(ListQuery query)
    {
        SpeciesFacts[] candidates = [.. Master.Monsters.Where(IsListed).Select(monster => new SpeciesFacts(monster))];
        return () => SortMonsters(FilterMonsters(candidates, query.Words, query.Filter), query.SortType, query.IsReverse);
    }

    /// <summary>
    /// Leaves out kinds without a positive book number and those that the stream control reports.
    /// </summary>
    bool IsListed(MonsterModel monster) =>
        monster.bookId > 0 && monster.isToken == listsTokens && !Master.CheckStreamControl(StreamControlType.MonsterBook, monster.id);

    /// <summary>The highest number or stat comes first.</summary>
    sealed class DictionarySortComparer(SortType sortType, bool isReverse) : IComparer<MonsterModel>
    {
        /// <summary>
        /// In book order the stat is 0 for both, so bookId decides: 7 comes before 3, or after it
        /// when reversed. Equal stats fall back to the id, which is reversed too.
        /// </summary>
        public int Compare(MonsterModel? x, MonsterModel? y) =>
            x is null || y is null ? 0 : isReverse ? KeyOf(x).CompareTo(KeyOf(y)) : KeyOf(y).CompareTo(KeyOf(x));

        (int, int) KeyOf(MonsterModel monster) => (MainValue(monster, sortType), sortType == SortType.BookId ? monster.bookId : monster.id);
    }
}
