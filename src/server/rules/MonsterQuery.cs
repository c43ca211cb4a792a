namespace Quillmoor.Server;

/// <summary>The filters and the order that a page of monsters is asked for with. An empty filter lets all through.</summary>
sealed class MonsterQuery(Player player, UserMonsterListRequest request)
{
    const int PageSize = 30;

    MonsterTables Tables => player.Content.Monsters;

    /// <summary>A monster that stops being new by this call is still answered as new.</summary>
    public TAnswer Answer<TAnswer>(IEnumerable<UserMonsterModel> candidates) where TAnswer : MonsterPageResponse, new()
    {
        var sorted = Sort(candidates.Where(Matches)).ThenByDescending(monster => monster.id);
        var page = (request.isReverse ? sorted.Reverse() : sorted).Page(request.pageNum, PageSize);
        var told = Array.ConvertAll(page.Rows, WireJson.Copy);
        if (request.makeIsNewFalse) Array.ForEach(page.Rows, monster => monster.isNew = false);
        return new() { userMonsters = told, currentPageNum = page.Number, maxPageNum = page.Last };
    }

    bool Matches(UserMonsterModel monster)
    {
        var species = SpeciesOf(monster);
        return Allows(request.elementType, (int)species.elementType)
            && Allows(request.rarity, species.rarity)
            && Allows(request.castTime, Tables.CastTimeOf(monster))
            && Allows(request.isToken, monster.isToken ? 1 : 0)
            && Allows(request.isLock, monster.isLock ? 1 : 0)
            && PackedList.Integers(request.skillEffectType).All(ailment => Resists(species, ailment))
            && IsNamed(species, request.filterWords)
            && request.monsterType switch
            {
                "same" => species.id == request.targetMonsterId,
                "other" => species.id != request.targetMonsterId,
                _ => true,
            };
    }

    public static bool Allows(string filter, int value) => filter == "" || PackedList.Integers(filter).Contains(value);

    public static bool IsNamed(MonsterModel species, string words) =>
        NameSearch.Finds(words, species.name) || NameSearch.Finds(words, species.nameEN);

    // The same test as the client's own filter: an ailment's effect in a passive skill, with a range above 4, is a resistance.
    bool Resists(MonsterModel species, int ailment) => Tables.Skills.Find(species.passiveSkillId) is { } passive
        && passive.castEffectIds.Select(Tables.Effects.Find).Any(effect => effect?.type == (EffectType)ailment && effect.maxRange > 4);

    IOrderedEnumerable<UserMonsterModel> Sort(IEnumerable<UserMonsterModel> monsters) => request.sortType switch
    {
        SortType.BP or SortType.Recommend => monsters.OrderByDescending(monster => monster.bp),
        SortType.Level => monsters.OrderByDescending(monster => monster.level),
        SortType.Name =>
            monsters.OrderBy(monster => player.Reads(SpeciesOf(monster).name, SpeciesOf(monster).nameEN), StringComparer.Ordinal),
        SortType.Element => monsters.OrderBy(monster => SpeciesOf(monster).elementType),
        SortType.SameElement => monsters.OrderByDescending(monster => SpeciesOf(monster).elementType == TargetElement),
        SortType.Rarity => monsters.OrderByDescending(monster => SpeciesOf(monster).rarity),
        SortType.HP => monsters.OrderByDescending(monster => monster.hp),
        SortType.Attack => monsters.OrderByDescending(monster => monster.attack),
        SortType.Defense => monsters.OrderByDescending(monster => monster.defense),
        SortType.MagicAttack => monsters.OrderByDescending(monster => monster.magicAttack),
        SortType.MagicDefense => monsters.OrderByDescending(monster => monster.magicDefense),
        SortType.Speed => monsters.OrderByDescending(monster => monster.speed),
        SortType.BookId => monsters.OrderBy(monster => SpeciesOf(monster).bookId),
        _ => monsters.OrderByDescending(monster => monster.id), // the newest first, also if the request names no order
    };

    ElementType? TargetElement => Tables.Species.Find(request.targetMonsterId)?.elementType;

    MonsterModel SpeciesOf(UserMonsterModel monster) => Tables.Species[monster.monsterId];
}
