/*
 * Checks the filtering and ordering of the monster book without opening its page. The constructor
 * gives the shared species table predictable book numbers, hit points and speeds, and Listed turns
 * a query's result into a string of species ids to compare.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

/// <summary>The book numbers run against the ids: species 1 is the last. Species 3 is the token monster, and 4 has no number.</summary>
public sealed class BookListTests : BoxTest
{
    public BookListTests()
    {
        foreach (var species in Master.Monsters)
        {
            // Species 1, 2 and 5 get the numbers 9, 8 and 5, so the highest number first reads
            // 1,2,5. Number 0 keeps species 4 out.
            species.bookId = species.id == 4 ? 0 : 10 - species.id;
            species.hp = species.id == 2 ? 90 : 50;
            species.speed = 10 * species.id;
        }
    }

    /// <summary>
    /// Species 1 and 5 tie at 50 hit points; reversing turns the tied pair round as well, from
    /// 2,5,1 to 1,5,2.
    /// </summary>
    [Theory]
    [InlineData(false, SortType.BookId, false, "1,2,5")]
    [InlineData(false, SortType.BookId, true, "5,2,1")]
    [InlineData(false, SortType.HP, false, "2,5,1")]
    [InlineData(false, SortType.HP, true, "1,5,2")]
    [InlineData(false, SortType.Speed, false, "5,2,1")]
    [InlineData(true, SortType.BookId, false, "3")]
    public void Each_half_lists_its_numbered_kinds_with_the_highest_first(bool tokens, SortType order, bool isReverse, string ids) =>
        Assert.Equal(ids, Listed(tokens, new("", new(), (int)order, isReverse)));

    [Fact]
    public void The_filter_goes_by_the_shortest_cast_time_and_the_search_narrows_it()
    {
        foreach (var species in Master.Monsters) species.skillLevelGroupId = 9;
        Master.SetSkillLevels([new() { skillLevelGroupId = 9, level = 1 }, new() { skillLevelGroupId = 9, level = 2 }]);
        var query = new ListQuery("", new() { FilterCt = CTFlag.Three }, (int)SortType.BookId, IsReverse: false);

        Assert.Equal("1,5", Listed(tokens: false, query));
        // The copied query keeps the cast time filter, so the words have to narrow 1,5 down to 1.
        Assert.Equal("1", Listed(tokens: false, query with { Words = Master.Monsters[0].GetName() }));
    }

    /// <summary>
    /// Prepare returns a function, and the second pair of brackets runs it to get the list.
    /// </summary>
    static string Listed(bool tokens, ListQuery query) =>
        string.Join(',', new DictionaryMonsterListHelper(tokens).Prepare(query)().Select(monster => monster.Species.id));
}
