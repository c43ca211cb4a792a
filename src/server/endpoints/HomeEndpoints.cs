namespace Quillmoor.Server;

/// <summary>The home screen: the town as a whole, the eggs on its field and the world tree.</summary>
sealed class HomeEndpoints(Player player)
{
    const int MostEggsAtHome = 100;

    GameContent Content => player.Content;

    [Post("/town/getInfo")]
    public TownGetInfoResponse Town()
    {
        player.EggField.Tend();
        UserMonsterPartyModel[] parties = [.. player.Parties.Of(MonsterPartyType.Quest)];
        LaidEgg[] eggs = [.. player.Eggs];
        var arena = Arena.Opening(player);
        return player.News.Into(new TownGetInfoResponse
        {
            user = player.User(),
            userTown = new UserTownModel { id = (int)player.Id, rank = player.Ranks.Current },
            userWorldTree = player.EggField.DescribeTree(),
            userEggs = Array.ConvertAll(eggs, player.EggField.Describe),
            hatchResults = TokensIn(eggs),
            masterDataList = RowsOf(eggs),
            userMonsterParties = parties,
            userMonsters = player.Parties.MonstersIn(parties),
            userMonsterBooks = [.. player.Book],
            userItems = [.. player.Items.Where(item => item.amount > 0)],
            userEvolutionItems = [.. player.EvolutionItems.Where(item => item.amount > 0)],
            articleDatas = ArticleLinks.Of(Content.Home.Articles),
            eventArenaOpenFlag = (int)arena.Phase,
            eventArenaPeriod = arena.TurningPoint,
            hasFriendRequest = player.Friends.Asking.Count > 0,
        });
    }

    [Post("/worldTree/updateStatus")]
    public WorldTreeUpdateStatusResponse ReportHatches(WorldTreeUpdateStatusRequest request)
    {
        // All of them come back in the answer, which is kept for a while.
        if (request.hatchedUserEggIds.Length > MostEggsAtHome) throw Refusal.Invalid("Nobody has so many eggs.");
        player.EggField.Tend();
        var hatched = player.EggField.Hatch(request.hatchedUserEggIds);
        bool countAccepted = player.HatchCount.Accept(request, filled: hatched.Count);

        // The client shows what the tree's egg held only after this answer, so that egg is listed one last time.
        LaidEgg[] eggs = [.. hatched.Where(egg => egg.type == UserEggType.HATCH_NORMAL), .. player.Eggs];
        return new()
        {
            user = player.User(),
            changedUserDataList = player.Changes(),
            userWorldTree = player.EggField.DescribeTree(),
            userEggs = Array.ConvertAll(eggs, player.EggField.Describe),
            hatchResults = TokensIn(eggs),
            masterDataList = RowsOf(eggs),
            isValidRequestForAddCount = countAccepted,
            showBanAlertForAddCount = !countAccepted && player.HatchCount.NoteRefusal(),

            // Those settled by an earlier report too, or the client would send them for ever.
            resultHatchedUserEggIds = [.. request.hatchedUserEggIds.Where(id => player.Eggs.Find(id) is null)],
        };
    }

    [Get("/worldTree/getMonsterSupplyDatas")]
    public WorldTreeGetMonsterSupplyDatasResponse TreeOdds()
    {
        var lots = player.EggField.TreeOdds.Lots.ToLookup(lot => Content.TokenIn(lot.Reward) is not null);
        var stock = new TokenStock(player);
        return new()
        {
            masterDataList = RowsOf([]),
            monsterSupplyDatas = [.. lots[false].Select(DescribeSupply)],
            tokenMonsterSupplyDatas = [.. lots[true].Select(lot => stock.Describe(lot.Reward, lot.Percent))],
        };
    }

    [Get("/pvpBattle/getPvpBattleRank")]
    public GetPvpBattleRankResponse Crowns() => new() { pvpBattleRank = [.. Content.Crowns] };

    EggHatchResultModel[] TokensIn(LaidEgg[] eggs) =>
    [
        .. from egg in eggs
           let token = Content.TokenIn(egg.Inside)
           where token is not null
           select new EggHatchResultModel
           {
               userEggId = egg.id,
               eggId = Content.EggOf(egg.Inside).id,
               rewardItem = player.World.RewardItems.RowOf(egg.Inside),
               monster = token,
           },
    ];

    MasterDataListModel RowsOf(LaidEgg[] eggs) =>
        new() { eggs = [.. Content.Items.EggsByRarity], rewardItems = [.. eggs.Select(egg => player.World.RewardItems.RowOf(egg.Inside))] };

    static MonsterSupplyDataModel DescribeSupply(Lot lot) => new()
    {
        eggContentGroupId = lot.GroupId,
        gameObjectType = lot.Reward.Kind,
        gameObjectId = lot.Reward.Id,
        rarity = lot.Group.rarity,
        probability = lot.Percent,
    };
}
