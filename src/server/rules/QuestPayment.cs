namespace Quillmoor.Server;

/// <summary>Rolls and pays the rewards of a won quest.</summary>
sealed class QuestPayment(Player player, Quest quest, UserMonsterPartyModel party)
{
    readonly UserMonsterModel[] monsters = player.Parties.MonstersIn(party);
    readonly UserStarModel[] stars = player.Parties.StarsIn(party);
    readonly TokenStock tokens = new(player.World);
    readonly List<RewardItemModel> shown = [];
    readonly List<EggHatchResultModel> hatched = [];

    public QuestEndQuestResponse Pay()
    {
        var drops = new QuestDrops(player.Content, quest, player.Now);
        var special = drops.SpecialFor(monsters);
        Drop[] firstClear = player.QuestLog.HasCleared(quest) ? [] : quest.firstClearRewards;
        foreach (var reward in Roll([.. drops.Ordinary, .. special, .. firstClear])) Pay(reward);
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
            rewardItems = [.. shown],
            hatchResults = [.. hatched],
            masterDataList = new MasterDataListModel { eggs = [.. player.Content.Items.EggsByRarity], rewardItems = [.. shown] },
            specialDropProbabilities = Array.ConvertAll(special, ChanceOf),
            userNewsContentsIsNew = player.News.HasUnread,
        };
    }

    static SpecialDropProbabilityModel ChanceOf(Drop drop) => new() { evolutionItemId = drop.Reward.Id, dropPpb = drop.Ppm * 1000 };

    // Summed by kind, because the result screen shows one amount of gold.
    List<Reward> Roll(Drop[] drops) =>
    [
        .. drops.Where(drop => drop.Falls(player.Chance)).GroupBy(
            drop => (drop.Reward.Kind, drop.Reward.Id),
            (thing, fallen) => new Reward(thing.Kind, thing.Id, fallen.Sum(drop => drop.Reward.Amount))),
    ];

    void Pay(Reward reward)
    {
        switch (reward.Kind)
        {
            case GameObjectType.Monster:
                for (int egg = 0; egg < reward.Amount; egg++) Hatch(tokens.TakeOrAlternative(reward with { Amount = 1 }));
                return;
            case GameObjectType.Gem or GameObjectType.GachaTicket or GameObjectType.GachaTicketItem:
                // The result screen has no cell for these, and a gift should be seen.
                player.PresentBox.Send(reward, $"「{quest.row.nameJP}」のクリア報酬", $"For clearing {quest.row.nameEN}", keeps: null);
                return;
            case GameObjectType.MonsterExp:
                foreach (var monster in monsters) player.Growth.Gain(monster, reward.Amount);
                foreach (var star in stars) player.Growth.Gain(star, reward.Amount);
                break;
            default:
                player.Belongings.Give(reward);
                break;
        }
        shown.Add(player.World.RewardItems.RowOf(reward));
    }

    void Hatch(Reward monster)
    {
        hatched.Add(new EggHatchResultModel
        {
            userEggId = player.Eggs.NewId(),
            eggId = player.Content.EggOf(monster).id,
            rewardItem = player.World.RewardItems.RowOf(monster),
            monster = player.Content.TokenIn(monster),
            isNew = player.Book.Find(monster.Id) is null,
        });
        player.Belongings.Give(monster);
        player.Missions.Count(MissionActionType.GiveBirthMonster);
    }
}
