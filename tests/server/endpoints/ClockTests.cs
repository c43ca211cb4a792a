namespace Quillmoor.Server.Tests;

/// <summary>
/// The server's clock is the player's own, which may be wrong for a while. Once it is put right, nothing may be lost by it.
/// </summary>
public sealed class ClockTests : ServerTest
{
    [Theory]
    [InlineData(9)]
    [InlineData(30 * 24)]
    public void A_clock_that_was_ahead_leaves_stamina_and_the_tree_as_they_were(int hoursAhead)
    {
        Wait(TimeSpan.FromHours(hoursAhead));
        Player.SetStamina(7);
        ReportHatches(1, (int)(Town().userEggs?.Single().id ?? 0));
        var treeWait = TreeWait();

        Wait(TimeSpan.FromHours(-hoursAhead));
        Assert.Equal((7, treeWait), (Town().user?.energy, TreeWait()));
        Wait(TimeSpan.FromMinutes(3));
        Assert.Equal(8, Town().user?.energy);
    }

    [Fact]
    public void A_gift_that_had_expired_by_a_clock_that_was_ahead_is_there_again()
    {
        Player.SendPresent("Gem 100", keeps: TimeSpan.FromHours(8));
        Wait(TimeSpan.FromHours(9));
        Client.Post<object>(
            "/presentBox/receivePresent", new PresentBoxReceivePresentRequest { userPresentIds = [Player.WaitingPresents[0].id] });

        Wait(TimeSpan.FromHours(-9));
        Assert.Contains(Player.WaitingPresents, present => present.expiredAt != "");
    }

    [Fact]
    public void A_gift_that_came_while_the_clock_was_behind_waits_as_long_as_any_other()
    {
        Wait(TimeSpan.FromDays(-400));
        Player.SendPresent("Gem 100", keeps: TimeSpan.FromDays(30));
        Wait(TimeSpan.FromDays(429));
        Assert.Contains(Player.WaitingPresents, present => present.expiredAt != "");
        Wait(TimeSpan.FromDays(2));
        Assert.DoesNotContain(Player.WaitingPresents, present => present.expiredAt != "");
    }

    [Fact]
    public void A_bond_that_began_while_the_clock_was_ahead_goes_on_growing()
    {
        Wait(TimeSpan.FromDays(300));
        ulong token = Player.GiveMonster(Server.Content.Monsters.Species.First(species => species.isToken).id, level: 1).id;
        Player.Ask(player => player.Box.Owned(token).tradeLockedUntil = WireTime.Format(player.Now.AddDays(3)));
        Wait(TimeSpan.FromDays(2));
        Assert.Equal(3, Bond());

        Wait(TimeSpan.FromDays(-302));
        Assert.Equal(3, Bond());
        var (now, monster) = (Clock.GetUtcNow().UtcDateTime, Player.Monsters.Single(monster => monster.isToken));
        Assert.True(monster.GetRemainingLimitedAt(now) <= 72 && WireTime.Parse(monster.bornAt) <= now);
        Wait(TimeSpan.FromDays(1));
        Assert.Equal(4, Bond());

        int Bond() => Player.Monsters.Single(monster => monster.isToken).kizunaLevel;
    }

    [Fact]
    public void A_prize_that_a_clock_ahead_paid_too_early_is_made_up_to_that_of_the_real_place()
    {
        const int Last = 300, First = 3000;
        Player.SetRate(0);
        SeePrize("Rated Battles: for 201st place", Last);

        Player.SetRate(3000);
        SeePrize("Rated Battles: for 1st place", First - Last);

        // What was paid for a better place than the real one is not taken back, and nothing is added.
        Player.SetRate(0);
        SeePrize("Rated Battles: for 1st place", First - Last);

        void SeePrize(string message, int gems)
        {
            var untilTheClose = UntilTheSeasonCloses();
            Wait(untilTheClose);
            var prizes = Player.WaitingPresents.Where(present => present.messageEN.StartsWith("Rated Battles"));
            Assert.Contains(prizes, present => present.messageEN == message && present.gameObjectAmount == gems);
            Wait(-untilTheClose);
        }
    }

    [Fact]
    public void A_prize_that_an_earlier_version_paid_too_early_is_left_in_silence()
    {
        Player.SetRate(0);
        var untilTheClose = UntilTheSeasonCloses();
        Wait(untilTheClose);
        // It noted no place.
        Player.Ask(player => player.World.Database.Rows(row => row.GetInt32(0), "UPDATE standings SET paid = 1 WHERE paid > 0 RETURNING paid"));
        int told = Told();

        Wait(-untilTheClose);
        Player.SetRate(1500);
        Wait(untilTheClose);
        Assert.Equal(told, Told());

        int Told() => Player.WaitingPresents.Length + Player.Ask(player => player.Notifications.Count());
    }

    TimeSpan UntilTheSeasonCloses() =>
        Server.Content.Calendar["season"].RunAt(Clock.GetUtcNow().UtcDateTime).Closes - Clock.GetUtcNow();

    [Theory]
    [InlineData(30, 8)]
    [InlineData(-30, 8)]
    public void Who_comes_back_is_greeted_however_wrong_the_clock_was_before(int daysAhead, int daysAway)
    {
        Greetings();
        Wait(TimeSpan.FromDays(daysAhead));
        Greetings();
        Wait(TimeSpan.FromDays(-daysAhead));
        Assert.DoesNotContain(LoginBonusType.Comeback, Greetings());
        Wait(TimeSpan.FromDays(1));
        Assert.DoesNotContain(LoginBonusType.Comeback, Greetings());
        Wait(TimeSpan.FromDays(daysAway));
        Assert.Contains(LoginBonusType.Comeback, Greetings());

        // One start by a clock that is behind doesn't end the welcome.
        Wait(TimeSpan.FromDays(-1));
        Assert.DoesNotContain(LoginBonusType.Comeback, Greetings());
        Wait(TimeSpan.FromDays(2));
        Assert.Contains(LoginBonusType.Comeback, Greetings());
    }

    [Fact]
    public void A_clock_that_was_ahead_once_promises_no_welcome_to_somebody_who_plays_each_week()
    {
        Greetings();
        Wait(TimeSpan.FromDays(30));
        Assert.Contains(LoginBonusType.Comeback, Greetings());
        Wait(TimeSpan.FromDays(-30));
        for (int days = 0; days <= 35; days += 5)
        {
            Assert.DoesNotContain(LoginBonusType.Comeback, Greetings());
            Assert.DoesNotContain(LoginBonusType.Comeback, Announced());
            Wait(TimeSpan.FromDays(5));
        }
    }

    [Fact]
    public void An_events_gifts_go_on_after_a_start_by_a_clock_that_was_behind()
    {
        while (GiftOfThePicnic() != 1) Wait(TimeSpan.FromDays(1));
        Wait(TimeSpan.FromDays(1));
        Assert.Equal(2, GiftOfThePicnic());

        Wait(TimeSpan.FromDays(-30));
        Greetings();
        Wait(TimeSpan.FromDays(31));
        Assert.Equal(3, GiftOfThePicnic());
    }

    int? GiftOfThePicnic() => Client.Post<LoginBonusReceiveResponse>("/loginBonus/receive").receiveLoginBonusList
        .FirstOrDefault(bonus => bonus.loginBonus.nameEN == "Picnic Lunch")?.receiveCount;

    LoginBonusType[] Greetings() => Types(Client.Post<LoginBonusReceiveResponse>("/loginBonus/receive").receiveLoginBonusList);

    LoginBonusType[] Announced() => Types(Client.Get<LoginBonusListResponse>("/loginBonus/list").activeLoginBonusList);

    static LoginBonusType[] Types(LoginBonusReceiveResultModel[] bonuses) => [.. bonuses.Select(bonus => bonus.loginBonus.type)];

    TimeSpan? TreeWait() => WireTime.Parse(Town().user?.normalEggEndIncubateAt ?? "") - Clock.GetUtcNow().UtcDateTime;
}
