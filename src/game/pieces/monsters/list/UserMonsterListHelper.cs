using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Whether a list keeps to the group of a target monster, or keeps out of it.</summary>
public enum ESameMonsterFlag { None, Different, Same }

/// <summary>
/// Turns the player's monsters into the filtered and ordered list that a screen shows. It takes what it needs from the caches when it
/// is made, so that filtering and sorting can be left to a worker.
/// </summary>
public sealed class UserMonsterListHelper
{
    readonly MonsterFacts[] inBox;
    readonly MonsterModel? target;
    readonly List<int>? targetGroup;
    readonly ESameMonsterFlag sameMonster;
    readonly LanguageType language = PlayerLanguage.Current;

    /// <param name="targetMonsterId">The species that the list is made for, such as the one to be fed; 0 for none.</param>
    /// <param name="sameMonster">How the list stands to that species' group.</param>
    public UserMonsterListHelper(int targetMonsterId = 0, ESameMonsterFlag sameMonster = ESameMonsterFlag.None)
    {
        this.sameMonster = Enum.IsDefined(sameMonster) ? sameMonster : throw new ArgumentOutOfRangeException(nameof(sameMonster));
        inBox = [.. MonsterFacts.Of(User.MonstersInBox)];
        target = Master.GetMonster(targetMonsterId);
        if (targetMonsterId != 0 && sameMonster != ESameMonsterFlag.None) targetGroup = Master.GetMonsterGroup(targetMonsterId);
    }

    /// <summary>In the order of the cache. A list of the target's own group takes no notice of words and filter.</summary>
    public List<MonsterFacts> FilterUserMonsters(string filterWords, MonsterFilter? filter, IReadOnlyCollection<int>? monsterIds = null) =>
    [
        .. from monster in inBox
           where FilterSameMonster(monster) && FilterMonsterId(monster, monsterIds)
           where sameMonster == ESameMonsterFlag.Same || monster.Passes(filterWords, filter)
           select monster,
    ];

    public List<MonsterFacts> SortUserMonsters(IEnumerable<MonsterFacts> monsters, SortType sortType, bool isReverse, MonsterFilter? filter)
    {
        bool isWholeBox = sameMonster == ESameMonsterFlag.None && filter is not { IsFilteredByAny: true };
        return new MonsterBoxSortComparer(sortType, isReverse, target, language).Sort(monsters, isWholeBox);
    }

    /// <summary>One page of that order; they count from 1.</summary>
    [UnusedByGame]
    public List<MonsterFacts> SortAndTakeUserMonsters(
        IEnumerable<MonsterFacts> monsters, int pageNum, int countPerPage, SortType sortType, bool isReverse, MonsterFilter? filter) =>
        [.. SortUserMonsters(monsters, sortType, isReverse, filter).Skip(countPerPage * (pageNum - 1)).Take(countPerPage)];

    /// <summary>For developers: asks the server for the same page, and logs where the two differ.</summary>
    [UnusedByGame]
    public IEnumerator Check(IEnumerable<MonsterFacts> page, int pageNum, SortType sortType, bool isReverse, MonsterFilter? filter)
    {
        filter ??= new();
        var list = new UserMonsterListApi
        {
            Request =
            {
                pageNum = pageNum, sortType = sortType, isReverse = isReverse,
                rarity = filter.GetRarity(), castTime = filter.GetCT(), elementType = filter.GetElement(),
                skillEffectType = filter.GetResistance(), isToken = filter.GetRareMonster(), isLock = filter.GetLock(),
                targetMonsterId = targetGroup?[0] ?? 0,
                monsterType = sameMonster switch
                {
                    ESameMonsterFlag.None => "",
                    ESameMonsterFlag.Same => "same",
                    ESameMonsterFlag.Different => "other",
                },
            },
        };
        yield return list.SendRequest();
        foreach (var (theirs, ours) in list.Answer.userMonsters.Zip(page.Select(monster => monster.Owned)))
        {
            Log.Info($"{theirs.Describe()} / {ours.Describe()}");
            if (theirs.id != ours.id) Log.Warning($"{theirs.id} != {ours.id}");
        }
    }

    bool FilterSameMonster(MonsterFacts monster) =>
        targetGroup is null || targetGroup.Contains(monster.Owned.monsterId) == (sameMonster == ESameMonsterFlag.Same);

    static bool FilterMonsterId(MonsterFacts monster, IReadOnlyCollection<int>? monsterIds) =>
        monsterIds is null || monsterIds.Contains(monster.Owned.monsterId);
}
