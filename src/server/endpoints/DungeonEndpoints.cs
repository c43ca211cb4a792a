namespace Quillmoor.Server;

/// <summary>What the player sees before a quest: the dungeons, their quests, and one quest's enemies and rewards.</summary>
sealed class DungeonEndpoints(Player player)
{
    QuestTables Tables => player.Content.Quests;

    [Post("/dungeon/activeList")]
    public DungeonActiveListResponse Dungeons(DungeonActiveListRequest request)
    {
        var dungeons = Tables.DungeonsOf(request.type).Where(dungeon => dungeon.IsListed(player.Now)).ToList();
        var quests = dungeons.SelectMany(dungeon => Tables.QuestsOf(dungeon.row.id));
        var gatherings = dungeons.Select(dungeon => GatheringRanking.In(player, dungeon.row.id)).OfType<GatheringRanking>().ToList();
        return new()
        {
            dungeons = [.. dungeons.Select(Describe)],
            userDungeons = [.. dungeons.Select(player.QuestLog.RecordOf)],
            dungeonEvolutionItemRanking = [.. gatherings.Select(gathering => gathering.Describe())],
            evolutionItemRankings = [.. gatherings.Select(gathering => gathering.OwnPage())],
            activeQuestDamageRankings = [.. quests.Select(DamageRankingOf).OfType<DamageRankingListModel>()],
        };
    }

    [Post("/dungeon/readWarning")]
    public DungeonReadWarningResponse ReadWarning(DungeonReadWarningRequest request)
    {
        var dungeon = Tables.Dungeons.Find(request.dungeonId) ?? throw Refusal.Invalid("There is no such dungeon.");
        player.QuestLog.ReadWarning(dungeon);
        return new() { userDungeons = [player.QuestLog.RecordOf(dungeon)] };
    }

    [Get("/quest/list")]
    public QuestListResponse Quests(QuestListRequest request)
    {
        QuestModel[] quests = [.. Tables.QuestsOf(request.dungeonId).Select(quest => quest.row)];

        // A record is what tells the game that a quest is open: only those that were entered have one.
        return new() { quests = quests, userQuests = [.. quests.Select(quest => player.Quests.Find(quest.id)).OfType<UserQuestModel>()] };
    }

    [Get("/quest/showDetail")]
    public QuestShowDetailResponse Detail(QuestShowDetailRequest request)
    {
        var quest = Tables.Quests.Find(request.questId) ?? throw Refusal.Invalid("There is no such quest.");
        var waves = Tables.WavesOf(quest.row.id).Select(wave => wave.ToInfo(Tables.Adjusts)).ToList();
        var partySkills = waves.Select(wave => wave.questWave.partySkillId).Distinct().Select(player.Content.Monsters.Skills.Find);
        var answer = new QuestShowDetailResponse
        {
            quest = quest.row,
            userQuest = player.QuestLog.RecordOf(quest.row.id),
            questWaves = [.. waves.Select(wave => wave.questWave)],
            enemies = [.. waves.SelectMany(wave => wave.enemies)],
            partySkills = [.. partySkills.OfType<SkillModel>()],
            questWaveTurnSkills = Tables.TurnSkillsOf(quest.row.id),
            dungeonBonusTime = Tables.Dungeons[quest.row.dungeonId].BonusTimeOf(quest.row, player.Now),
            activeQuestDamageRankings = DamageRankingOf(quest),
            evolutionItemRankings = GatheringRanking.In(player, quest.row.dungeonId)?.OwnPage(),
        };
        new QuestRewardPreview(player, quest).WriteInto(answer);
        return answer;
    }

    DamageRankingListModel? DamageRankingOf(Quest quest) => quest.IsDamageChallenge ? new DamageRanking(player, quest).OwnPage() : null;

    DungeonModel Describe(Dungeon dungeon)
    {
        var row = WireJson.Copy(dungeon.row);
        int[] questIds = [.. Tables.QuestsOf(row.id).Select(quest => quest.row.id)];
        row.questIds = string.Join(',', questIds);
        row.questCount = questIds.Length;
        row.name = row.nameEN;
        row.isEvent = row.type == DungeonType.Event;
        row.isOpen = dungeon.IsOpen(player.Now);
        row.damageRankingStatus = dungeon.DamageRankingStatus(player.Now);
        return row;
    }
}
