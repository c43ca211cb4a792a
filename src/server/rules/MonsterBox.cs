namespace Quillmoor.Server;

/// <summary>Where a player's monsters are born and live, and how large it is.</summary>
sealed class MonsterBox(Player player)
{
    public const int BestIndividualValue = 31;
    const int FirstPlaces = 200, PlacesPerExpansion = 10;

    MonsterTables Tables => player.Content.Monsters;

    /// <summary>A monster that has become a star takes no room.</summary>
    public IEnumerable<UserMonsterModel> Residents => player.Monsters.Where(IsResident);

    public int Count => Residents.Count();

    public int Room => Size.GetMonsterBoxCount() - Count;

    public MonsterBoxExpansionInfoModel Size => new()
    {
        maxMonsterCountInMonsterBox = FirstPlaces,
        monsterBoxCountExpansionNumByGem = PlacesPerExpansion,
        requiredGem = 50,
        limitExpansionCount = 30,
        nowExpansionCount = player.Profile.boxExpansions,
    };

    public static bool IsResident(UserMonsterModel monster) => monster is { isInMonsterBox: true, isStar: false };

    /// <summary>The fewest expansions after which so many monsters leave room for another.</summary>
    public static int ExpansionsFor(int monsters) => Math.Max(0, monsters + PlacesPerExpansion - FirstPlaces) / PlacesPerExpansion;

    public UserMonsterModel Owned(ulong id) => player.Monsters.Find(id) ?? throw Refusal.Invalid("The player has no such monster.");

    /// <summary>Else the player would lose more than they have agreed to, or gain less.</summary>
    /// <param name="givenIds">Of the monsters that the request gives away.</param>
    /// <param name="others">The growth codes of the monsters that it only changes, and of all stars in it.</param>
    public void RequireAsShown(AgreedRequest request, IEnumerable<ulong> givenIds, params IEnumerable<long> others)
    {
        if (request.leaderId is { } told && told != player.Profile.leaderId && givenIds.Contains(player.Profile.leaderId))
            throw Refusal.Invalid("The leader is another one since the player agreed.");
        if (request.growth is not { } shown) return;
        long growth = givenIds.Sum(id => Owned(id).WorthCode) + others.Sum();
        if (growth != shown) throw Refusal.Invalid("Somebody has been raised since the player agreed.");
    }

    /// <summary>Takes the monsters out of the box for good, or refuses if one of them must stay.</summary>
    public List<UserMonsterModel> GiveAway(ulong[] ids)
    {
        var given = FreeToGo(ids);
        given.ForEach(player.Monsters.Remove);
        return given;
    }

    /// <summary>The monsters of those ids, or a refusal if one of them must not be given away.</summary>
    /// <param name="ids">As the client has sent them.</param>
    /// <param name="eater">It can't eat itself.</param>
    public List<UserMonsterModel> FreeToGo(ulong[] ids, UserMonsterModel? eater = null)
    {
        if (ids.Distinct().Count() != ids.Length) throw Refusal.Invalid("A material is named twice.");
        List<UserMonsterModel> materials = [.. ids.Select(Owned)];
        if (materials.Exists(monster => monster == eater || monster.isToken || !IsResident(monster)))
            throw Refusal.Invalid("Such a monster is no material.");
        if (materials.Exists(monster => monster.isLock)) throw Refusal.Notify(RefusalCode.MaterialLocked, "A material is locked.");
        player.Parties.RequireNotInParty(ids);
        return materials;
    }

    public void RequireRoom()
    {
        if (Room <= 0) throw Refusal.Notify(ServerErrorCode.MonsterBoxFull, "The monster box is full.");
    }

    public void Expand(int steps, int? agreedPaidGems = null)
    {
        if (steps < 1) throw Refusal.Invalid("An expansion has at least one step.");
        if (steps > Size.limitExpansionCount - Size.nowExpansionCount) throw Refusal.Notify(RefusalCode.BoxAtItsLargest, "Too many steps.");
        player.Belongings.Take(new Reward(GameObjectType.Gem, 0, steps * Size.requiredGem), agreedPaidGems);
        player.Profile.boxExpansions += steps;
    }

    public UserMonsterModel Add(int monsterId, int level = 1)
    {
        var monster = player.Monsters.Add(Bear(Tables.Species[monsterId]));
        player.Growth.StartAt(monster, level);
        EnterInBook(monsterId);
        if (monster.isToken) player.TokenMonsters.Mint(monster);
        return monster;
    }

    public void EnterInBook(int monsterId) =>
        player.Book.FindOrAdd(monsterId, () => new UserMonsterBookModel { monsterId = monsterId, isNew = true }).birthCount++;

    public int DrawNature(int except = 0)
    {
        var natures = Tables.Natures.Where(nature => nature.id != except).ToList();
        int point = player.Chance.Next(natures.Sum(nature => nature.appearRate));
        return natures.First(nature => (point -= nature.appearRate) < 0).id;
    }

    UserMonsterModel Bear(MonsterModel species)
    {
        string now = WireTime.Format(player.Now);
        return new UserMonsterModel
        {
            id = (ulong)player.Monsters.NewId(),
            monsterId = species.id,
            size = species.size,
            isToken = species.isToken,
            isNew = true,
            isInMonsterBox = true,
            skillLevel = 1,
            limitOverMonsterCount = Tables.LimitOverOf(species.id).CountFrom(0),
            nature = DrawNature(),
            hpUnique = DrawIndividualValue(),
            attackUnique = DrawIndividualValue(),
            defenseUnique = DrawIndividualValue(),
            magicAttackUnique = DrawIndividualValue(),
            magicDefenseUnique = DrawIndividualValue(),
            speedUnique = DrawIndividualValue(),
            createdAt = now,
            bornAt = now,
            caughtAt = now,
        };
    }

    int DrawIndividualValue() => player.Chance.Next(BestIndividualValue + 1);
}
