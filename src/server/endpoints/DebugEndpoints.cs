namespace Quillmoor.Server;

/// <summary>What the debug panel gives away, and the tables that the simulations fight with.</summary>
[ForDevelopers]
sealed class DebugEndpoints(Player player)
{
    const int MostMonstersAtOnce = 1000;

    GameContent Content => player.Content;

    [Post("/debug/addGold")]
    public void AddGold(DebugAddGoldRequest request) => Give(GameObjectType.Gold, 0, request.amount);

    [Post("/debug/addGem")]
    public void AddGems(DebugAddGemRequest request) => Give(GameObjectType.Gem, 0, request.amount);

    [Post("/debug/addItem")]
    public void AddItems(DebugAddItemRequest request) =>
        Give(GameObjectType.Item, Known(Content.Items.Items, request.itemId).id, request.amount);

    [Post("/debug/addEvolutionItem")]
    public DebugAddEvolutionItemResponse AddEvolutionItems(DebugAddItemEvolutionRequest request)
    {
        var given = Give(GameObjectType.EvolutionItem, Known(Content.Items.EvolutionItems, request.evolutionItemId).id, request.amount);
        if (request.isRanking)
            foreach (var gathering in Content.Others.Gatherings) new GatheringRanking(player, gathering).Count([given]);
        return new() { userEvolutionItem = player.EvolutionItems.Find(given.Id) };
    }

    [Post("/debug/addGachaTicketItem")]
    public DebugAddGachaTicketItemResponse AddTickets(DebugAddGachaTicketItemRequest request)
    {
        var ticket = Known(Content.Gachas.TicketItems, request.gachaTicketItemId);
        Give(GameObjectType.GachaTicketItem, ticket.id, request.amount);
        return new()
        {
            userGachaTicketItem = new()
            {
                gachaTicketItemId = ticket.id,
                executeCount = ticket.executeCount,
                iconAssetName = ticket.iconAssetName,
                amount = player.Belongings.Count(GameObjectType.GachaTicketItem, ticket.id),
            },
        };
    }

    /// <summary>A level beyond the species' cap is cut to it.</summary>
    [Post("/debug/addMonster")]
    public DebugAddMonsterResponse AddMonsters(DebugAddMonsterRequest request)
    {
        var species = Known(Content.Monsters.Species, request.monsterId);
        if (request.level < 1) throw Refusal.Invalid("Levels begin at 1.");
        return new() { userMonster = AddToBox(request.amount, () => species, request.level)[^1] };
    }

    [Post("/debug/monster/addMonster")]
    public DebugMonsterAddMonsterResponse AddAnyMonsters(DebugMonsterAddMonsterRequest request)
    {
        MonsterModel[] plain = [.. Content.Monsters.Species.Where(species => species.bookId != 0 && !species.isToken)];
        return new() { userMonsters = AddToBox(request.amount, () => plain[player.Chance.Next(plain.Length)], level: 1) };
    }

    [Post("/debug/createStarMonsterFromMaster")]
    public DebugAddStarResponse AddStar(DebugAddStarRequest request) =>
        new() { userStarEvolutionMonster = new StarBox(player).Add(Known(Content.Monsters.Stars, request.starEvolutionMonsterId).id) };

    [Post("/debug/egg/addEgg")]
    public DebugEggAddEggResponse AddEggs(DebugEggAddEggRequest request)
    {
        LaidEgg[] before = [.. player.Eggs];
        player.EggField.Scatter(AtLeastOne(request.amount));
        return new() { userEggs = [.. player.Eggs.Except(before).Select(player.EggField.Describe)] };
    }

    [Post("/debug/recoverEnergy")]
    public void RecoverStamina() => player.Stamina.Set(Math.Max(player.Stamina.Current, player.Stamina.Maximum));

    [Post("/debug/recoverPvpEnergy")]
    public void RecoverMatchEnergy()
    {
        var season = Season.Of(player);
        season.Energy.Set(season.Terms.MaxEnergy);
    }

    [Post("/debug/unlockQuests")]
    public void UnlockQuests() => player.QuestLog.UnlockAll();

    [Get("/debug/battle/getAllMaster")]
    public DebugGetAllMasterBattleResponse BattleTables()
    {
        var tables = Content.Quests;
        WaveInfoModel[] waves = [.. tables.Waves.OrderBy(wave => wave.Id).Select(wave => wave.ToInfo(tables.Adjusts))];
        var answer = new DebugGetAllMasterBattleResponse
        {
            eggs = [.. Content.Items.EggsByRarity],
            dungeons = [.. tables.Dungeons.Select(dungeon => WireJson.Copy(dungeon.row))],
            quests = [.. tables.Quests.Select(quest => WireJson.Copy(quest.row))],
            questWaves = [.. waves.Select(wave => wave.questWave)],
            enemies = [.. waves.SelectMany(wave => wave.enemies)],
            enemyParameterAdjusts = [.. tables.Adjusts],
        };
        foreach (var dungeon in answer.dungeons) dungeon.name = dungeon.nameEN;
        foreach (var quest in answer.quests) quest.name = quest.nameEN;
        return answer;
    }

    static TRow Known<TRow>(Catalog<TRow> rows, int id) where TRow : class =>
        rows.Find(id) ?? throw Refusal.Invalid($"There is no row {id}.");

    static int AtLeastOne(int amount) => amount >= 1 ? amount : throw Refusal.Invalid("An amount is at least 1.");

    Reward Give(GameObjectType kind, int id, int amount)
    {
        var reward = new Reward(kind, id, AtLeastOne(amount));
        player.Belongings.Give(reward);
        return reward;
    }

    UserMonsterModel[] AddToBox(int amount, Func<MonsterModel> species, int level) => amount <= MostMonstersAtOnce
        ? [.. Enumerable.Range(0, AtLeastOne(amount)).Select(_ => player.Box.Add(species().id, level))]
        : throw Refusal.Invalid($"At most {MostMonstersAtOnce} monsters come at once.");
}
