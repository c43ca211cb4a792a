namespace Quillmoor.Server;

/// <summary>The monster box, its size, and the book of all species ever owned.</summary>
sealed class MonsterEndpoints(Player player)
{
    /// <summary>Only the box names the player. It shows who is new this once; the login's call leaves them so.</summary>
    [Get("/user/getAllUserMonster")]
    public GetAllUserMonsterResponse All(GetAllUserMonsterRequest request)
    {
        UserMonsterModel[] listed = [.. player.Monsters.Select(row => row.isNew ? WireJson.Copy(row) : row)];
        if (request.userId == (ulong)player.Id)
            foreach (var monster in player.Monsters) monster.isNew = false;
        return new() { userMonsters = listed };
    }

    [Get("/user/monsterList")]
    public UserMonsterListResponse List(UserMonsterListRequest request) =>
        new MonsterQuery(player, request).Answer<UserMonsterListResponse>(player.Box.Residents);

    /// <summary>Evolved forms count too: they are the same kind when a monster is fed.</summary>
    [Get("/monster/getMonsterBoxDetail")]
    public MonsterBoxDetailResponse Detail(MonsterBoxDetailRequest request)
    {
        var kin = player.Content.Monsters.Kin(request.monsterId);
        return new() { totalCount = player.Box.Residents.Count(monster => kin.Contains(monster.monsterId)) };
    }

    [Post("/monster/grow")]
    public MonsterGrowMonsterResponse Grow(MonsterGrowMonsterRequest request)
    {
        var eater = player.Box.Owned(request.targetUserMonsterId);
        player.Box.RequireAsShown(request, request.materialUserMonsterIds, eater.GrowthCode);
        return new MonsterFeeding(player).Grow(eater, request.materialUserMonsterIds);
    }

    [Post("/monster/changeLockStatus")]
    public MonsterChangeLockStatusResponse SetLock(MonsterChangeLockStatusRequest request)
    {
        var monster = player.Box.Owned(request.userMonsterId);
        monster.isLock = request.isLock ?? !monster.isLock;
        return new() { userMonster = monster };
    }

    [Get("/monster/getKizunaLevelLog")]
    public GetKizunaLevelLogResponse BondLog(GetKizunaLevelLogRequest request) =>
        new() { kizunaLevelLog = new Bonds(player).LogOf(player.Box.Owned(request.userMonsterId)) };

    /// <summary>This server has no market, so there is no permission to change: the monster is answered as it is.</summary>
    [Post("/monster/changePermissionForSale")]
    public MonsterChangePermissionForSaleResponse PermitSale(MonsterChangePermissionForSaleRequest request) =>
        new() { userMonster = player.Box.Owned(request.userMonsterId) };

    [Get("/user/getUserMonsterBoxCountExpansionInfo")]
    public MonsterBoxExpansionInfoModel BoxSize() => player.Box.Size;

    [Post("/user/monsterBoxCountExpansionByGem")]
    public MonsterBoxExpansionResponse ExpandBox(MonsterBoxExpansionRequest request)
    {
        if (request.nowExpansionCount is { } shown && shown != player.Profile.boxExpansions)
            throw Refusal.Invalid("The box has grown since the player agreed.");
        player.Box.Expand(request.expansionCount, request.paidGems);
        return new()
        {
            user = player.User(),
            userMonsterBoxCountExpansion =
                new() { id = (int)player.Id, userId = (int)player.Id, totalCount = player.Profile.boxExpansions },
            consumedGem = player.Belongings.GemsLeft(),
            afterUserGem = player.Profile.gems,
        };
    }

    [Get("/monster/bookList")]
    public MonsterBookListResponse Book() => new()
    {
        userMonsterBooks = [.. player.Book],
        hasMonsterCount = player.Book.Count(),
        maxMonsterCount = player.Content.Monsters.Species.Count(),
    };

    [Get("/monster/detail")]
    public MonsterBookDetailResponse BookEntry(MonsterBookDetailRequest request)
    {
        var entry = player.Book.Find(request.monsterId) ?? throw Refusal.Invalid("The player has never had such a monster.");
        entry.isNew = false;
        return new() { userMonsterBook = entry };
    }
}
