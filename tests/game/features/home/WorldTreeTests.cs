namespace Quillmoor.Tests;

public sealed class WorldTreeTests : HubTest
{
    [Theory]
    [InlineData(3909, "1:05:09")]
    [InlineData(26 * 3600, "2:00:00")]
    [InlineData(-61, "0:00:00")]
    public void The_countdown_shows_hours_minutes_and_seconds(int seconds, string shown) =>
        Assert.Equal(shown, WorldTree.Countdown(TimeSpan.FromSeconds(seconds)));

    [Fact]
    public void The_eggs_are_fetched_once_when_the_countdown_ends()
    {
        Network.Usually = Replies.Success("""{"isValidRequestForAddCount":true}""");
        Caches.User.UpdateUser(new UserModel { normalEggEndIncubateAt = WireTime.Format(Time.UtcNow.AddSeconds(2)) });
        var home = new MainMenuContext();
        var tree = new WorldTree(home, new HatchReport(Hub, new FilledEggs(), new EggTimers()));

        Watch(frames: 20);
        Assert.Equal((false, 0), (home.HasRaremonEgg, Network.Sent.Count));
        Watch(frames: 100);
        Assert.Equal((true, 1), (home.HasRaremonEgg, Network.Sent.Count));

        void Watch(int frames)
        {
            for (int frame = 0; frame < frames; frame++, Game.Steps()) tree.Update();
        }
    }

    [Fact]
    public void A_player_who_has_turned_the_reminder_off_is_not_told_of_the_egg()
    {
        var display = new Display();
        Stage.Provide<IReminderDisplay>(display);
        Caches.User.UpdateUser(new UserModel { normalEggEndIncubateAt = WireTime.Format(Time.UtcNow.AddSeconds(4)) });

        TreeEggReminder.Schedule();
        TreeEggReminder.Switch();
        TreeEggReminder.Schedule();
        Game.Seconds(5);
        Assert.Equal((false, 0), (TreeEggReminder.IsOn, display.Count));

        Caches.User.UpdateUser(new UserModel { normalEggEndIncubateAt = WireTime.Format(Time.UtcNow.AddSeconds(4)) });
        TreeEggReminder.Switch();
        Game.Seconds(5);
        Assert.Equal((true, 1), (TreeEggReminder.IsOn, display.Count));
    }

    [Fact]
    public void The_odds_stand_in_sections_with_their_sums_and_empty_ones_are_left_out()
    {
        Caches.Master.SetMonsters([new MonsterModel { id = 1, nameEN = "Koeda" }]);
        Caches.Master.SetItems([new ItemModel { id = 1, nameEN = "Sunberry" }]);
        var supply = new WorldTreeGetMonsterSupplyDatasResponse
        {
            masterDataList = new() { eggs = [new() { id = 6 }, new() { id = 5 }, new() { id = 3 }] },
            tokenMonsterSupplyDatas =
            [
                new() { eggId = 3, monsterId = 1, probability = 2 },
                new() { eggId = 6, monsterId = 1, supplyLimit = 10, suppliedCount = 4 },
            ],
            monsterSupplyDatas =
            [
                Lot(GameObjectType.Item, rarity: 1, percent: 40), Lot(GameObjectType.Monster, rarity: 1, percent: 0.5),
                Lot(GameObjectType.Monster, rarity: 4, percent: 1), Lot(GameObjectType.Monster, rarity: 1, percent: 7),
            ],
        };

        Assert.Equal(
            [
                "Token monsters 0.0000000000%", "6 left", "Token monsters 2.0000000000%", "0 left",
                "Rarity 4 monsters 1.0000000000%", "Koeda",
                "Rarity 1 monsters 7.5000000000%", "Koeda", "Koeda", "Items 40.0000000000%", "Sunberry",
            ],
            WorldTreeOdds.Rows(supply).Select(Describe));
    }

    sealed class Display : IReminderDisplay
    {
        public int Count { get; private set; }

        public bool TryShow(Reminder reminder) => ++Count > 0;

        public void Clear() => Count = 0;
    }

    static MonsterSupplyDataModel Lot(GameObjectType type, int rarity, double percent) =>
        new() { gameObjectType = type, gameObjectId = 1, rarity = rarity, probability = percent };

    static string Describe(Context row) => row switch
    {
        WorldTreeProbabilityTextContext head => $"{head.PROBABILITY_TEXT} {head.PROBABILITY}",
        WorldTreeEggContext token => $"{token.RemainingCount} left",
        _ => Assert.IsType<WorldTreeSupplyItemContext>(row).Name,
    };
}
