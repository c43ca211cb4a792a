namespace Quillmoor.Tests;

public sealed class EggFieldTests : HubTest
{
    readonly MainMenuContext home = new();
    readonly FilledEggs eggs = new();
    readonly EggTimers timers = new();
    readonly EggField field;

    public EggFieldTests()
    {
        Caches.Master.UpdateEggs([new EggModel { id = 1, iconAssetName = "001.png" }]);
        field = new EggField(home, eggs, timers);
    }

    [Theory]
    [InlineData(UserEggType.HATCH_NORMAL, 0, -1, 0)]
    [InlineData(UserEggType.HATCH_NORMAL, 0, 60, null)]
    [InlineData(UserEggType.HATCH_COUNT, 2, -1, 3)]
    [InlineData(UserEggType.HATCH_COUNT, 14, -1, null)]
    public void A_filled_egg_lies_in_its_nest_once_it_is_ready(UserEggType type, int serverPlace, int readyInSeconds, int? nest)
    {
        Receive(type, serverPlace, readyInSeconds);
        field.Refresh(laysEggs: true);

        Assert.Equal(nest, home.Eggs.SingleOrDefault(place => place.Egg is not null)?.UserEggPlaceIndex);
        Assert.Equal(nest == 0 ? 15 : 14, home.Eggs.Count(place => !place.IsBlank));
    }

    [Fact]
    public void Plain_eggs_need_no_picture_but_the_one_that_every_server_has()
    {
        field.Refresh(laysEggs: true);
        Assert.All(home.Eggs, nest => Assert.Equal("000.png", nest.AssetPath));
    }

    [Fact]
    public void A_plain_egg_follows_the_one_that_was_taken_after_the_interval_unless_eggs_are_held_back()
    {
        Receive(UserEggType.HATCH_COUNT, serverPlace: 0, readyInSeconds: -1);
        timers.ExpEggBirthIntervalSeconds = 200;
        var nest = home.Eggs[1];
        field.Refresh(laysEggs: true);
        field.Take(nest);

        Assert.True(IsBlankAfter(198.9, laysEggs: true));
        Assert.True(IsBlankAfter(2.2, laysEggs: false));
        Assert.False(IsBlankAfter(0, laysEggs: true));
        Assert.Null(nest.Egg);

        bool IsBlankAfter(double seconds, bool laysEggs)
        {
            Game.Clock.Advance(TimeSpan.FromSeconds(seconds));
            field.Refresh(laysEggs);
            return nest.IsBlank;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_field_fills_in_time_though_the_clock_was_ahead_when_it_was_emptied(bool hasRestarted)
    {
        Game.Clock.Advance(TimeSpan.FromMinutes(50));
        timers.Restart(1);
        timers.Note();
        timers.Save();
        Game.Clock.Advance(TimeSpan.FromMinutes(-50));
        var present = hasRestarted ? new EggTimers() : timers;

        Assert.False(present.IsDue(1));
        Game.Clock.Advance(TimeSpan.FromSeconds(182));
        Assert.True(present.IsDue(1));
    }

    [Theory]
    [InlineData("5283799002427387904", false)] // the year 2130, marked as UTC
    [InlineData("5242508834427387904", true)] // the year 2000
    [InlineData("soon", true)]
    [InlineData("-1", true)]
    public void A_stored_time_holds_and_one_that_is_no_time_is_due(string stored, bool isDue)
    {
        Preferences.SetString("NextHatchAt_12", stored);
        Assert.Equal(isDue, timers.IsDue(12));
    }

    void Receive(UserEggType type, int serverPlace, int readyInSeconds)
    {
        string readyAt = WireTime.Format(Time.UtcNow.AddSeconds(readyInSeconds));
        eggs.Receive([new UserEggModel { id = 7, eggId = 1, eggType = type, placeIndex = serverPlace, endIncubateAt = readyAt }], []);
    }
}
