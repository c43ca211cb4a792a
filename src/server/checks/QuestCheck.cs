namespace Quillmoor.Server;

/// <summary>Dungeons, quests and waves.</summary>
sealed class QuestCheck(Findings findings)
{
    /// <summary>A page has room for so many leaves.</summary>
    const int MostDifficult = 7;

    /// <summary>Whoever writes 150 for half as much again is stopped by this.</summary>
    const int HighestCampaign = 10;

    /// <summary>A hundredth of a percent. Whoever writes 5 means percent.</summary>
    const int LeastPpm = 100;

    GameContent Content => findings.Content;

    QuestTables Tables => Content.Quests;

    public void Run()
    {
        findings.Each(Tables.Dungeons, CheckDungeon);
        findings.Each(Tables.Quests, CheckQuest);
        findings.Each(Tables.Waves, CheckWave);
        findings.Each(Tables.Warnings, (row, check) =>
        {
            check.Names(Tables.Dungeons, row.dungeonId, "dungeon");
            check.That(Tables.Warnings.Count(other => other.dungeonId == row.dungeonId) == 1, "a dungeon gives only one warning.");
        });
        findings.Each(Tables.Adjusts, (row, check) =>
        {
            check.MayUse(row.passiveSkillId, SkillModel.PassiveCategory);
            check.MayUse(row.activeSkillId1, SkillModel.ActiveCategory);
            check.MayUse(row.activeSkillId2, SkillModel.ActiveCategory);
        });
        findings.Each(Tables.TurnSkills, (row, check) =>
        {
            check.Names(Content.Monsters.Skills, row.skillId, "skill");
            check.That(
                Tables.Quests.Find(row.questId) is { IsDamageChallenge: true }, "only the bosses of a damage challenge follow a script.");
            var wave = Tables.WavesOf(row.questId).FirstOrDefault(wave => wave.waveNumber == row.waveNumber);
            check.That(row.enemyId >= 1 && row.enemyId <= wave?.enemies.Length, "that wave has no enemy in that slot.");
            check.Within(row.turn, 1, Tables.Quests.Find(row.questId)?.row.limitTurnCount ?? QuestModel.MostTurns, "turn");
        });
        findings.Each(Tables.SpecialDrops, (row, check) =>
        {
            check.Names(Tables.Quests, row.questId, "quest");
            check.Names(Content.Items.EvolutionItems, row.evolutionItemId, "evolution item");
            check.Within(row.baseDropPpm, LeastPpm, Drop.Sure, "baseDropPpm");
            if (Tables.Quests.Find(row.questId) is { } quest)
                check.DatesWithin(Period.Of(row.startAt, row.endAt), "its quest", quest.Dates);
        });
        findings.Each(Tables.DropBonuses, (row, check) =>
        {
            check.Names(Tables.Quests, row.questId, "quest");
            check.Names(Content.Monsters.Species, row.monsterId, "monster");
        });

        var lands = findings.Whole(Tables.Dungeons.Table);
        foreach (var (before, next) in Tables.DungeonsOf(DungeonType.Main).Zip(Tables.DungeonsOf(DungeonType.Main).Skip(1)))
            lands.That(
                next.row.id > before.row.id,
                $"dungeon {before.row.id} stands before {next.row.id}: a new one goes to the end, or players who are past it are locked out.");

        var road = findings.Whole(Tables.Quests.Table);
        foreach (var (before, next) in Tables.MainRoad.Zip(Tables.MainRoad.Skip(1)))
            road.That(
                next.row.difficultyLevel >= before.row.difficultyLevel,
                $"quest {next.row.id} is marked easier than the one before it.");
    }

    void CheckDungeon(Dungeon dungeon, RowCheck check)
    {
        check.Dates(dungeon.row.openAt, dungeon.row.closeAt);
        check.That(
            !(WireTime.Parse(dungeon.row.eventEndAt) < WireTime.Parse(dungeon.row.closeAt)),
            "from eventEndAt on it is no longer listed, so that can't come before closeAt.");
        float[] campaigns =
        [
            dungeon.row.campaignMonsterExpTimes, dungeon.row.campaignGoldTimes,
            dungeon.row.campaignEtherTimes, dungeon.row.campaignKappaTimes,
        ];
        foreach (float times in campaigns) check.Within(times, 0, HighestCampaign, "a campaign, which multiplies,");
        check.That(Tables.QuestsOf(dungeon.row.id).Any(), "the dungeon has no quest.");
        check.That(
            dungeon.row.damageRankingStatus == (Tables.QuestsOf(dungeon.row.id).Any(quest => quest.IsDamageChallenge) ? 1 : 0),
            "damageRankingStatus is 1 for a dungeon with damage challenges, and empty for any other.");
        check.Numbers(dungeon.bonusHours, 1, EventPeriod.HoursPerDay, "bonusHours");
        check.That(
            dungeon.row.newsContentId == "" || Content.Home.News.Any(item => item.newsContentId == dungeon.row.newsContentId),
            $"there is no news '{dungeon.row.newsContentId}'.");
        foreach (var reward in dungeon.completeRewards) check.Gives(reward);
    }

    void CheckQuest(Quest quest, RowCheck check)
    {
        check.Dates(quest.row.startAt, quest.row.endAt);
        check.Names(Tables.Dungeons, quest.row.dungeonId, "dungeon");
        if (Tables.Dungeons.Find(quest.row.dungeonId) is { } dungeon) check.DatesWithin(quest.Dates, "its dungeon", dungeon.Dates);
        check.That(
            Tables.QuestsOf(quest.row.dungeonId).Count(other => other.row.displayPriority == quest.row.displayPriority) == 1,
            "another quest of its dungeon has its displayPriority, so their order isn't clear.");
        check.That(quest.row.recommendedBp > 0, "recommendedBp is missing.");
        check.That(quest.row is { backgroundAssetName: not "", foregroundAssetName: not "" }, "it needs a background and a foreground.");
        check.Within(quest.row.needEnergy, 0, Content.Ranks.Min(rank => rank.maxEnergy), "the stamina that it costs");

        check.Within(quest.row.limitTurnCount, 1, QuestModel.MostTurns, "limitTurnCount");
        check.Within(quest.row.battleType, 1, QuestModel.DamageChallengeType, "battleType");
        check.Within(quest.row.difficultyLevel, 1, MostDifficult, "difficultyLevel");

        int[] waves = [.. Tables.WavesOf(quest.row.id).Where(wave => !wave.IsRare).Select(wave => wave.waveNumber)];
        check.Within(waves.Length, 1, Wave.MostInAQuest, "the number of its waves");
        check.That(waves.SequenceEqual(Enumerable.Range(1, waves.Length)), "its waves must be numbered 1, 2, 3 … without a gap.");
        check.That(
            Tables.WavesOf(quest.row.id).All(wave => wave.boss == (wave.waveNumber == waves.Length)),
            "its last wave, and no other, must be the boss wave.");
        foreach (var drop in quest.clearRewards.Concat(quest.firstClearRewards))
        {
            if (check.Gives(drop.Reward, GameObjectType.UserExp, GameObjectType.MonsterExp)) CheckSupply(Content, drop.Reward, check);
            check.Falls(drop);
        }
        foreach (var reward in quest.clearRewards.Select(drop => drop.Reward))
            check.That(
                QuestEndQuestResponse.HasPlaceFor(reward.Kind),
                $"a quest's result has no place for {reward}: only a first clear may bring it.");
        foreach (var reward in quest.firstClearRewards.Select(drop => drop.Reward))
            check.That(
                reward.Kind == GameObjectType.Gem || QuestEndQuestResponse.HasPlaceFor(reward.Kind),
                $"{reward} would go to the present box, but the result tells only of gems there (RESULT_PRESENT).");
    }

    public static void CheckSupply(GameContent content, Reward reward, RowCheck check)
    {
        if (content.TokenIn(reward) is null) return;
        int alternative = content.Monsters.TokenSupplies.Find(reward.Id)?.alternativeMonsterId ?? 0;
        check.That(
            content.Monsters.Species.Find(alternative) is { isToken: false },
            $"token monster {reward.Id} needs an ordinary monster as its alternative in TokenSupply.csv.");
    }

    void CheckWave(Wave wave, RowCheck check)
    {
        check.Names(Tables.Quests, wave.questId, "quest");
        check.Names(Content.Monsters.Formations, wave.formationId, "formation");
        check.MayName(Content.Monsters.Skills, wave.partySkillId, "skill");
        check.Within(wave.enemies.Length, 1, UserMonsterPartyModel.MonsterNumber, "the number of enemies");
        check.That(
            Tables.WavesOf(wave.questId).Any(other => !other.IsRare && other.waveNumber == wave.waveNumber),
            "it has no normal wave to replace.");
        check.That(Tables.WavesOf(wave.questId).Count(other => other.Id == wave.Id) == 1, "the quest has two such waves of that number.");
        foreach (var enemy in wave.enemies)
        {
            check.Names(Content.Monsters.Species, enemy.MonsterId, "monster");
            check.That(enemy.Level > 0, "an enemy's level must be 1 or more.");
            check.MayName(Tables.Adjusts, enemy.AdjustId, "enemy adjustment");
        }
    }
}
