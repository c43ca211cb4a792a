using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The monsters in the player's box, as the source of a list.</summary>
public sealed record MonsterSource : IListSource<MonsterFacts>
{
    /// <summary>The species that the list is made for, such as the one to be fed; 0 for none.</summary>
    public int TargetMonsterId { get; init; }

    /// <summary>How the list stands to that species' group.</summary>
    public ESameMonsterFlag SameMonster { get; init; }

    /// <summary>The only species that are listed; null for all.</summary>
    public IReadOnlyCollection<int>? MonsterIds { get; init; }

    /// <summary>Narrows the player's own filter, as the rules of an event do. The filter's button doesn't show that.</summary>
    public Func<MonsterFilter, MonsterFilter>? Narrow { get; init; }

    public IEnumerator? FetchMissing() => User.KnowsAllMonsters ? null : new GetAllUserMonsterApi().SendRequest();

    public Func<IReadOnlyList<MonsterFacts>> Prepare(ListQuery query)
    {
        var helper = new UserMonsterListHelper(TargetMonsterId, SameMonster);
        var filter = Narrow?.Invoke(query.Filter) ?? query.Filter;
        return () => helper.SortUserMonsters(
            helper.FilterUserMonsters(query.Words, filter, MonsterIds), query.SortType, query.IsReverse, query.Filter);
    }
}

/// <summary>The player's stars, as the source of a list.</summary>
/// <param name="Admits">Keeps only some. A worker asks it, so it must not look into caches or into what the screen changes.</param>
public sealed record StarSource(Func<StarFacts, bool>? Admits = null) : IListSource<StarFacts>
{
    public IEnumerator? FetchMissing() => User is { KnowsAllStars: true, KnowsAllMonsters: true } ? null : Fetch();

    public Func<IReadOnlyList<StarFacts>> Prepare(ListQuery query)
    {
        var helper = new UserStarListHelper();
        return () => helper.SortUserStars(
            helper.FilterUserStars(query.Words, query.Filter).Where(Admits ?? (_ => true)), query.SortType, query.IsReverse, query.Filter);
    }

    // A star is listed with the monster that it was.
    static IEnumerator Fetch()
    {
        if (!User.KnowsAllStars) yield return new StarListApi().SendRequest();
        if (!User.KnowsAllMonsters) yield return new GetAllUserMonsterApi().SendRequest();
    }
}
