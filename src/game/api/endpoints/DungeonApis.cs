/*
 * Fetches dungeons, their quests and the details of one quest, and spreads each answer over three
 * caches: Master for dungeons and rankings, User for the player's dungeon records and own ranking,
 * Quest for quests and their records. Optional parts are stored only if the answer has them, so
 * what was cached before stays.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Lists the open dungeons of one tab.</summary>
[ApiPath("/dungeon/activeList", HttpMethod.POST)]
public sealed class DungeonActiveListApi : ApiBase<DungeonActiveListRequest, DungeonActiveListResponse>
{
    protected override void OnSuccess(DungeonActiveListResponse answer)
    {
        Master.UpdateDungeons(answer.dungeons);
        // An empty list leaves the earlier rankings in place instead of clearing them; the damage
        // rankings below follow the same rule.
        if (answer.dungeonEvolutionItemRanking.Length > 0) Master.SetDungeonEvolutionItemRankings(answer.dungeonEvolutionItemRanking);
        User.UpdateUserDungeons(answer.userDungeons);
        if (answer.activeQuestDamageRankings.Length > 0) Master.SetDamageChallengeRankings(answer.activeQuestDamageRankings);
    }
}

/// <summary>Notes that the player has read a dungeon's warning.</summary>
[ApiPath("/dungeon/readWarning", HttpMethod.POST)]
public sealed class DungeonReadWarningApi : ApiBase<DungeonReadWarningRequest, DungeonReadWarningResponse>
{
    protected override void OnSuccess(DungeonReadWarningResponse answer) => User.UpdateUserDungeons(answer.userDungeons);
}

/// <summary>Lists a dungeon's quests.</summary>
[ApiPath("/quest/list", HttpMethod.GET)]
public sealed class QuestListApi : ApiBase<QuestListRequest, QuestListResponse>
{
    /// <summary>
    /// Records are forgotten only for quests in this answer: with quests 1, 2 and 3 and a record
    /// for 2, those of 1 and 3 go, while other dungeons' records stay.
    /// </summary>
    protected override void OnSuccess(QuestListResponse answer)
    {
        Quest.UpdateQuests(answer.quests);
        Quest.UpdateUserQuest(answer.userQuests);

        // An event that has come round again starts without records.
        Quest.ForgetUserQuests(answer.quests.Select(quest => quest.id).Except(answer.userQuests.Select(record => record.questId)));
    }
}

/// <summary>Fetches a quest's waves, enemies and rewards.</summary>
[ApiPath("/quest/showDetail", HttpMethod.GET)]
public sealed class QuestShowDetailApi : ApiBase<QuestShowDetailRequest, QuestShowDetailResponse>
{
    protected override void OnSuccess(QuestShowDetailResponse answer)
    {
        Quest.UpdateQuest(answer.quest);
        answer.masterDataList.Apply();
        if (answer.questMonsterSpecialDrops is not null) Quest.SetQuestMonsterSpecialDrops(answer.questMonsterSpecialDrops);
        // UpdateOwnRanking may still ignore the page, if it lacks the player's row or shows an
        // earlier day of the same item.
        if (answer.evolutionItemRankings is { } gathered) User.UpdateOwnRanking(gathered);
        if (answer.activeQuestDamageRankings is { } damage) Master.SetDamageChallengeRanking(damage);
        // Set without a check, unlike the parts above, so each answer overwrites the previous
        // quest's value.
        Quest.DungeonBonusTime = answer.dungeonBonusTime;
    }
}
