/*
 * Turns the answer about one quest into the rows and flags that a view shows. The constructor does
 * all the work, once and in order: the helpers fill the collections, MarkCampaigns writes on the
 * finished rows, and last the flags are taken from the counts. A row added afterwards would get no
 * campaign mark and leave the flags as they were.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>All that a quest can give, as its detail and the drop window show it.</summary>
public sealed partial class DropSectionContext : Context
{
    public DropSectionContext(QuestShowDetailResponse answer, int dungeonId)
    {
        AddRewards(answer);
        RewardEventMonsters.AddRange(answer.eventMonsters.Select(QuestRewardEventMonsterContext.Of));
        AddRareMonsters(answer);
        AddSpecialDrops(answer);
        MarkCampaigns(dungeonId);

        EventMonsterText = Texts.Get(IsCollaboration(dungeonId) ? RewardTexts.GuestMonsters : RewardTexts.MayJoin);
        HasRewards = Rewards.Count > 0;
        HasFirstTimeLimitedRewards = FirstTimeLimitedRewards.Count > 0;
        HasEventMonster = RewardEventMonsters.Count > 0;
        HasSpecialDrop = RewardSpecialDrops.Count > 0;
        // True unless the quest is known to be a damage challenge, so a missing quest counts as an
        // ordinary one. It doesn't look at the rows, while IsNoRaremon does: both are true for an
        // ordinary quest without token monsters.
        HasRaremon = answer.quest is not { IsDamageChallenge: true };
        IsNoRaremon = RewardTokenMonsters.Count == 0;
    }

    [PropertyName] public partial Collection<QuestRewardContext> Rewards { get; }
    [PropertyName] public partial Collection<QuestRewardContext> FirstTimeLimitedRewards { get; }
    [PropertyName] public partial Collection<QuestRewardEventMonsterContext> RewardEventMonsters { get; }
    [PropertyName] public partial Collection<QuestRewardTokenMonsterContext> RewardTokenMonsters { get; }
    [PropertyName] public partial Collection<QuestRewardSpecialDropContext> RewardSpecialDrops { get; }

    [PropertyName] public partial bool HasRewards { get; set; }
    [PropertyName] public partial bool HasFirstTimeLimitedRewards { get; set; }
    [PropertyName] public partial bool HasEventMonster { get; set; }
    [PropertyName] public partial bool HasRaremon { get; set; }
    [PropertyName] public partial bool IsNoRaremon { get; set; }
    [PropertyName] public partial bool HasSpecialDrop { get; set; }
    [PropertyName] public partial string EventMonsterText { get; set; }

    /// <summary>
    /// Compares whole entries between commas, without trimming: in "12,15" dungeon 15 is found, but
    /// 1 and 5 are not.
    /// </summary>
    static bool IsCollaboration(int dungeonId) =>
        Master.GetOperationConfigString("collaboration_dungeon_id_info").Split(',').Contains($"{dungeonId}");

    void AddRewards(QuestShowDetailResponse answer)
    {
        Rewards.AddRange(answer.normalClearRewards
            .Select(reward => QuestRewardContext.Of(reward, isFirstClear: false))
            .OfType<QuestRewardContext>());
        // The limited monster goes last. Of gives null for a reward without a picture, for no
        // supply and for an unknown monster, and OfType drops those nulls.
        FirstTimeLimitedRewards.AddRange(answer.firstClearRewards
            .Select(reward => QuestRewardContext.Of(reward, isFirstClear: true))
            .Append(QuestRewardContext.Of(answer.limitedMonsterSupplyData))
            .OfType<QuestRewardContext>());
    }

    /// <summary>On what every clear gives: a first clear pays no more than usual.</summary>
    void MarkCampaigns(int dungeonId)
    {
        foreach (var cell in Rewards) cell.Campaign = CampaignMark.Of(dungeonId, cell.Kind);
        foreach (var row in RewardEventMonsters) row.Campaign = CampaignMark.Of(dungeonId, GameObjectType.Monster);
        foreach (var row in RewardTokenMonsters) row.Campaign = CampaignMark.Of(dungeonId, GameObjectType.Monster);
        foreach (var cell in RewardSpecialDrops) cell.Campaign = CampaignMark.Of(dungeonId, GameObjectType.EvolutionItem);
    }

    void AddRareMonsters(QuestShowDetailResponse answer)
    {
        // Counts rows, not their amounts, in both groups. Two egg rows for every clear and one for
        // the first make 3, so a probability of 0.5 is shown as 1.5000000000.
        int eggs = answer.normalClearRewards.Concat(answer.firstClearRewards).Count(row => row.gameObjectType == GameObjectType.Egg);
        RewardTokenMonsters.AddRange(QuestRewardTokenMonsterContext.AllOf(answer.tokenMonsterSupplyDatas, eggs));
    }

    /// <summary>
    /// The lowest displayPriority comes first, and equal ones keep the answer's order. Items that
    /// the master data lacks are skipped.
    /// </summary>
    void AddSpecialDrops(QuestShowDetailResponse answer) =>
        RewardSpecialDrops.AddRange(answer.questSpecialDrops
            .OrderBy(drop => drop.displayPriority)
            .Select(drop => QuestRewardSpecialDropContext.Of(drop.evolutionItemId, drop.baseDropPpm / DropChance.PpmPerPercent))
            .OfType<QuestRewardSpecialDropContext>());
}
