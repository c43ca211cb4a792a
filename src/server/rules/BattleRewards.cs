namespace Quillmoor.Server;

/// <summary>Rolls and pays what a won battle drops, and keeps the lists that its result screen shows.</summary>
/// <param name="label">What is written on the rewards that go to the present box.</param>
/// <param name="monsters">Who earns the monsters' experience, with <paramref name="stars"/>.</param>
sealed class BattleRewards(Player player, Bilingual label, UserMonsterModel[] monsters, UserStarModel[] stars)
{
    readonly TokenStock tokens = new(player);
    readonly List<RewardItemModel> shown = [];
    readonly List<RewardItemModel> sent = [];
    readonly List<EggHatchResultModel> hatched = [];

    public RewardItemModel[] Shown => [.. shown];

    public EggHatchResultModel[] Hatched => [.. hatched];

    /// <summary>With what has gone to the present box: from these rows the result screen knows of it.</summary>
    public MasterDataListModel MasterRows => new() { eggs = [.. player.Content.Items.EggsByRarity], rewardItems = [.. shown, .. sent] };

    /// <returns>What fell.</returns>
    public List<Reward> Pay(IEnumerable<Drop> drops)
    {
        var fallen = Roll(drops);
        fallen.ForEach(Pay);
        return fallen;
    }

    // Summed by kind, because the result screen shows one amount of gold.
    List<Reward> Roll(IEnumerable<Drop> drops) =>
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
                for (int egg = 0; egg < reward.Amount; egg++) Hatch(tokens.ReserveOrAlternative(reward with { Amount = 1 }));
                return;
            case var kind when !QuestEndQuestResponse.HasPlaceFor(kind):
                player.PresentBox.Send(reward, label, keeps: null);
                sent.Add(player.World.RewardItems.RowOf(reward));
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
        player.HatchCount.AddGiven();
    }
}
