namespace Quillmoor.Server;

/// <summary>Pays the rewards of a won quest, and counts the clear.</summary>
sealed class QuestPayment(Player player, Quest quest, UserMonsterPartyModel party)
{
    readonly UserMonsterModel[] monsters = player.Parties.MonstersIn(party);
    readonly UserStarModel[] stars = player.Parties.StarsIn(party);

    public QuestEndQuestResponse Pay()
    {
        var drops = new QuestDrops(player.Content, quest, player.Now);
        var special = drops.SpecialFor(monsters);
        Drop[] firstClear = player.QuestLog.HasCleared(quest) ? [] : quest.firstClearRewards;
        var label = player.Texts.Get("PRESENT_QUEST", new Bilingual(quest.row.nameJP, quest.row.nameEN));
        var battleRewards = new BattleRewards(player, label, monsters, stars);
        var won = battleRewards.Pay([.. drops.Ordinary, .. special, .. firstClear]);
        var gathering = GatheringRanking.In(player, quest.row.dungeonId);
        gathering?.Count(won);
        player.QuestLog.CountClear(quest);

        // The result screen moves a gauge for each of the party, changed or not.
        var changes = player.Changes();
        changes.userMonsters = [.. changes.userMonsters.Union(monsters)];
        changes.userStarEvolutionMonsters = stars;
        return new QuestEndQuestResponse
        {
            user = player.User(),
            userMonsterParty = party,
            changedUserDataList = changes,
            rewardItems = battleRewards.Shown,
            hatchResults = battleRewards.Hatched,
            masterDataList = battleRewards.MasterRows,
            evolutionItemRankings = gathering?.OwnPage(),
            specialDropProbabilities = Array.ConvertAll(special, ChanceOf),
            userNewsContentsIsNew = player.News.HasUnread,
        };
    }

    static SpecialDropProbabilityModel ChanceOf(Drop drop) => new() { evolutionItemId = drop.Reward.Id, dropPpb = drop.Ppb };
}
