namespace Quillmoor.Server;

/// <summary>The calls that no screen of the game makes, only the developers' page of endpoints.</summary>
[ForDevelopers]
sealed class TrialEndpoints(Player player)
{
    const int EggsOnAPage = 30;

    EggField Field => player.EggField;

    [Get("/worldTree/world-treeList")]
    public WorldTreeListResponse Trees() => new() { UserWorldTrees = [Field.DescribeTree()] };

    [Get("/user/eggList")]
    public UserEggListResponse Eggs(UserEggListRequest request)
    {
        var page = player.Eggs.Page(request.pageNum, EggsOnAPage);
        return new()
        {
            eggs = [.. player.Content.Items.EggsByRarity],
            userEggs = Array.ConvertAll(page.Rows, Field.Describe),
            incubatingUserEggs = [.. player.Eggs.Where(egg => egg.readyAt > player.Now).Select(Field.Describe)],
            currentPageNum = page.Number,
            maxPageNum = page.Last,
        };
    }

    /// <summary>The incubators are the nests: 0 is the world tree's, 1 to 14 are the field's.</summary>
    [Post("/egg/incubate")]
    public EggIncubateResponse Incubate(EggIncubateRequest request)
    {
        var egg = player.Eggs.FirstOrDefault(egg => (ulong)NestOf(egg) == request.userMonsterIncubatorId);
        if (egg is not { kind: GameObjectType.Monster } || Field.Hatch([egg.id]) is [])
            throw Refusal.Invalid("No monster is ready to hatch there.");
        return new()
        {
            userMonster = player.Monsters.OrderBy(monster => monster.id).Last(),
            monster = player.Content.Monsters.Species[egg.contentId],
            userMonsterIncubatorId = new() { id = request.userMonsterIncubatorId, placeId = NestOf(egg) },
        };
    }

    /// <summary>A monster is worth, for each of its levels, what one material costs at its rarity.</summary>
    [Post("/monster/convert-monster")]
    public MonsterConvertMonsterResponse TurnIntoGold(MonsterConvertMonsterRequest request)
    {
        var tables = player.Content.Monsters;
        var monster = player.Box.GiveAway([request.UserMonsterId]).Single();
        int gold = monster.level * tables.GrowInfos[tables.Species[monster.monsterId].rarity].requiredGold;
        player.Belongings.Give(new Reward(GameObjectType.Gold, 0, gold));
        return new() { Gold = gold };
    }

    /// <summary>A token is minted when its monster is born, so this only says where it is held.</summary>
    [Post("/token/registerMonster")]
    public TokenRegisterMonsterResponse RegisterToken(TokenRegisterMonsterRequest request)
    {
        var monster = player.Box.Owned(request.UserMonsterId);
        var token = player.Tokens.FirstOrDefault(token => token.userMonsterId == monster.id)
            ?? throw Refusal.Invalid("This is no token monster.");
        return new() { UserMonsterId = monster.id, UserMonster = monster, TokenAddress = token.ownerAddress };
    }

    static int NestOf(LaidEgg egg) => egg.type == UserEggType.HATCH_NORMAL ? 0 : egg.place + 1;
}
