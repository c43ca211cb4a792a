using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Turns the player's stars into a filtered and ordered list, as <see cref="UserMonsterListHelper"/> does with monsters.</summary>
public sealed class UserStarListHelper
{
    readonly StarFacts[] inBox;
    readonly LanguageType language = PlayerLanguage.Current;

    public UserStarListHelper()
    {
        var owners = User.GetUserMonsterList().Where(monster => monster.isInMonsterBox).ToLookup(monster => monster.id);
        inBox =
        [
            .. from star in User.GetUserStars()
               where star.deleteFlag == 0
               from owner in owners[star.userMonsterId]
               select new StarFacts(star, owner),
        ];
    }

    /// <summary>In the order of the cache.</summary>
    public List<StarFacts> FilterUserStars(string filterWords, MonsterFilter? filter, IReadOnlyCollection<int>? starIds = null) =>
        [.. inBox.Where(star => FilterStarId(star, starIds) && star.Passes(filterWords, filter))];

    public List<StarFacts> SortUserStars(IEnumerable<StarFacts> stars, SortType sortType, bool isReverse, MonsterFilter? filter) =>
        new StarBoxSortComparer(sortType, isReverse, language).Sort(stars, isWholeBox: filter is not { IsFilteredByAny: true });

    /// <summary>One page of that order; they count from 1.</summary>
    [UnusedByGame]
    public List<StarFacts> SortAndTakeUserStars(
        IEnumerable<StarFacts> stars, int pageNum, int countPerPage, SortType sortType, bool isReverse, MonsterFilter? filter) =>
        [.. SortUserStars(stars, sortType, isReverse, filter).Skip(countPerPage * (pageNum - 1)).Take(countPerPage)];

    static bool FilterStarId(StarFacts star, IReadOnlyCollection<int>? starIds) => starIds is null || starIds.Contains(star.KindId);
}
