namespace Quillmoor.Server.Tests;

public sealed class DailyTests : ServerTest
{
    const int TenEggs = 1, DailyQuest = 11;

    UserMissionModel Mission(int id) =>
        Client.Get<MissionUserListResponse>($"/mission/getListByMissionId?missionIds={id}").userMissions.Single();

    PresentBoxReceivePresentResponse Receive(params IEnumerable<UserPresentModel> presents) =>
        Client.Post<PresentBoxReceivePresentResponse>(
            "/presentBox/receivePresent",
            new PresentBoxReceivePresentRequest { userPresentIds = [.. presents.Select(present => present.id)] });

    /// <param name="read">As an older build asks, it is left out.</param>
    (LoginBonusType Series, int Day)[] LoginBonuses(int read = -1) =>
    [
        .. Client.Post<LoginBonusReceiveResponse>("/loginBonus/receive", new LoginBonusReceiveRequest { read = read }).receiveLoginBonusList
            .Select(bonus => (bonus.loginBonus.type, bonus.receiveCount)),
    ];

    [Fact]
    public void Missions_count_what_was_done_pay_once_and_daily_ones_start_afresh()
    {
        const int SixtyEggs = 103, FestivalQuest = 301;
        StartQuest(1);
        ReportHatches(500);
        Assert.Equal((0, 0), (Mission(DailyQuest).count, Mission(SixtyEggs).count));

        WinQuest(1);
        Assert.Equal((1, 0), (Mission(DailyQuest).count, Mission(FestivalQuest).count));
        Assert.Equal("2030-01-01 14:59:59", CollectMission(DailyQuest).receivedUserMission?.expireAt);
        AssertRefused(RefusalCode.MissionNotAchieved, () => CollectMission(DailyQuest));
        Assert.Equal(20, Player.Count("Gem"));

        Wait(TimeSpan.FromHours(7));
        Assert.True(Mission(DailyQuest) is { count: 0, status: UserMissionStatus.NotAchieved });
        Assert.Equal(UserMissionStatus.Achieved, Mission(65).status);
        WinQuest(1);
        Assert.True(Mission(DailyQuest) is { count: 1, status: UserMissionStatus.Achieved });
    }

    [Fact]
    public void A_limited_mission_cannot_be_collected_after_its_end_and_its_reward_comes_as_a_present_once()
    {
        Client.Post<MissionClearResponse>("/mission/reportAction", new MissionClearRequest { missionId = 311 });
        Assert.Equal(UserMissionStatus.Achieved, Mission(311).status);
        Wait(TimeSpan.FromDays(20));
        AssertRefused(RefusalCode.MissionExpired, () => CollectMission(311));
        Wait(TimeSpan.FromDays(1));
        Assert.Single(Player.WaitingPresents, present => present.messageEN.StartsWith("Not claimed in time", StringComparison.Ordinal));
    }

    [Fact]
    public void A_limited_missions_reward_outlasts_a_clock_that_is_behind_for_a_while()
    {
        Client.Post<MissionClearResponse>("/mission/reportAction", new MissionClearRequest { missionId = 311 });
        Wait(TimeSpan.FromDays(-40));
        Town();
        Wait(TimeSpan.FromDays(40));
        CollectMission(311);
    }

    [Fact]
    public void Presents_are_given_once_and_a_ticket_is_drawn_as_it_is_taken()
    {
        var presents = Player.WaitingPresents;
        var received = Receive([.. presents, .. presents]);

        Assert.Equal(1000, received.user?.gem.freeGemCount);
        Assert.Equal(received.changedUserDataList?.userMonsters.Single().id, received.gachaResultContents?.Single().userMonster?.id);
        AssertRefused(RefusalCode.PresentExpired, () => Receive(presents));
        Assert.Equal(presents.Length, Client.Get<PresentBoxListResponse>("/presentBox/list?receiveType=2").receivedPresents.maxNumber);
    }

    [Fact]
    public void A_monster_without_room_stays_in_the_present_box_and_an_expired_present_is_gone()
    {
        Player.SendPresent("Gold 5", keeps: TimeSpan.FromHours(1));
        var presents = Player.WaitingPresents;
        Player.FillBox();
        Wait(TimeSpan.FromHours(1));

        Assert.Equal(1000, Receive(presents).user?.gold);
        Assert.Equal(GameObjectType.GachaTicket, Assert.Single(Player.WaitingPresents).gameObjectType);
        AssertRefused(ServerErrorCode.MonsterBoxFull, () => Receive(presents));
    }

    [Fact]
    public void The_latest_messages_stay_and_the_oldest_go()
    {
        string[] left = Player.Ask(player =>
        {
            for (int i = 0; i < 250; i++) player.News.Notify(new Bilingual("", $"{i}"));
            return player.Notifications.Select(message => message.titleEN).ToArray();
        });
        Assert.Equal(Enumerable.Range(50, 200).Select(i => $"{i}"), left);
    }

    [Fact]
    public void One_free_place_lets_a_whole_present_in_and_the_next_one_waits()
    {
        Player.FillBox(roomLeft: 1);
        foreach (string monsters in new[] { "Monster:7", "GachaTicket:2 2" }) Player.SendPresent(monsters);
        Assert.Equal(2, Receive(Player.WaitingPresents.Take(2)).gachaResultContents?.Length);
        Assert.Equal(GameObjectType.Monster, Player.WaitingPresents[0].gameObjectType);
        AssertRefused(ServerErrorCode.MonsterBoxFull, () => Receive(Player.WaitingPresents[0]));
    }

    [Fact]
    public void What_waits_outlasts_a_hundred_that_were_taken()
    {
        for (int present = 0; present < 101; present++) Player.SendPresent("Gold 1");
        Receive(Player.WaitingPresents.Where(present => present.gameObjectType == GameObjectType.Gold));
        Player.SendPresent("Gem 5");
        Player.SendPresent("Gold 1");
        Receive(Player.WaitingPresents[0]);
        Assert.Equal((GameObjectType.Gem, 5), (Player.WaitingPresents[0].gameObjectType, Player.WaitingPresents[0].gameObjectAmount));
    }

    [Fact]
    public void Login_bonuses_come_once_a_day_end_or_loop_and_greet_who_comes_back()
    {
        var firstOfThePicnic = (LoginBonusType.Normal, 1);
        int presents = Player.WaitingPresents.Length;
        Assert.Equal([(LoginBonusType.Rookie, 1)], LoginBonuses());
        for (int day = 2; day <= 8; day++)
        {
            Wait(TimeSpan.FromDays(1));
            Assert.Equal([(LoginBonusType.Normal, day - 1), (LoginBonusType.Rookie, day)], LoginBonuses());
            Assert.Empty(LoginBonuses());
        }
        Assert.Equal(presents + 15, Player.WaitingPresents.Length);
        Wait(TimeSpan.FromDays(1));
        Assert.Equal([(LoginBonusType.Normal, 8)], LoginBonuses());
        Assert.Single(Client.Get<LoginBonusListResponse>("/loginBonus/list").activeLoginBonusList);

        Wait(TimeSpan.FromDays(7));
        Assert.Equal([(LoginBonusType.Normal, 9), (LoginBonusType.Comeback, 1), firstOfThePicnic], LoginBonuses());
        Wait(TimeSpan.FromDays(1));
        Assert.Equal([(LoginBonusType.Normal, 10), (LoginBonusType.Comeback, 2), (LoginBonusType.Normal, 2)], LoginBonuses());

        Wait(TimeSpan.FromDays(28));
        Assert.Equal([(LoginBonusType.Normal, 1), (LoginBonusType.Comeback, 1), firstOfThePicnic], LoginBonuses());
    }

    [Fact]
    public void An_event_counts_a_newcomers_first_day_and_promises_only_what_can_still_come()
    {
        Wait(new DateTimeOffset(2030, 1, 24, 8, 0, 0, TimeSpan.Zero) - Morning);
        Client.Register("Ben");
        Assert.Equal([(LoginBonusType.Rookie, 1)], LoginBonuses());

        var lunches = Client.Get<LoginBonusListResponse>("/loginBonus/list").activeLoginBonusList
            .Single(bonus => bonus.loginBonus.type == LoginBonusType.Normal);
        Assert.Equal((1, 3), (lunches.receiveCount, lunches.loginBonusContents.Length));
    }

    [Fact]
    public void A_login_bonus_is_told_of_until_it_has_been_read_and_given_once()
    {
        int presents = Player.WaitingPresents.Length;
        int today = GameDay.Of(Clock.GetUtcNow().UtcDateTime);
        Assert.Equal([(LoginBonusType.Rookie, 1)], LoginBonuses(read: 0));
        Assert.Equal([(LoginBonusType.Rookie, 1)], LoginBonuses(read: 0));
        Assert.Empty(LoginBonuses(read: today));
        Assert.Equal(presents + 1, Player.WaitingPresents.Length);

        // Midnight passes while the first receipt is still open.
        Wait(TimeSpan.FromDays(1));
        Assert.Equal([(LoginBonusType.Normal, 1), (LoginBonusType.Rookie, 2)], LoginBonuses(read: today));
        Assert.Equal(2, LoginBonuses(read: today).Length);
    }

    [Fact]
    public void The_next_login_bonus_comes_at_midnight_in_Japan()
    {
        Assert.NotEmpty(LoginBonuses());
        Wait(TimeSpan.FromHours(6.5));
        Assert.Empty(LoginBonuses());
        Wait(TimeSpan.FromHours(0.5));
        Assert.NotEmpty(LoginBonuses());
        Wait(TimeSpan.FromHours(12));
        Assert.Empty(LoginBonuses());
    }

    [Fact]
    public void A_clock_set_back_and_right_again_brings_no_login_bonus()
    {
        Wait(TimeSpan.FromDays(10));
        Assert.NotEmpty(LoginBonuses());

        Wait(TimeSpan.FromDays(-9));
        Assert.Empty(LoginBonuses());
        Wait(TimeSpan.FromDays(9));
        Assert.Empty(LoginBonuses());
    }

    [Fact]
    public void After_a_clock_that_was_a_month_ahead_the_next_login_bonus_comes_tomorrow()
    {
        Wait(TimeSpan.FromDays(30));
        Assert.NotEmpty(LoginBonuses());

        Wait(TimeSpan.FromDays(-30));
        Assert.Empty(LoginBonuses());
        Wait(TimeSpan.FromDays(1));
        Assert.NotEmpty(LoginBonuses());
    }

    [Fact]
    public void A_clock_switched_between_two_days_pays_each_days_mission_once()
    {
        void PlayAndCollect()
        {
            WinQuest(1);
            CollectMission(DailyQuest);
        }

        PlayAndCollect();
        Wait(TimeSpan.FromDays(1));
        PlayAndCollect();
        Wait(TimeSpan.FromDays(-1));
        Assert.Throws<RefusedException>(PlayAndCollect);
    }

    [Fact]
    public void A_daily_reward_that_was_not_collected_in_time_comes_as_a_present_once()
    {
        WinQuest(1);
        foreach (int days in new[] { 1, -1, 1 })
        {
            Wait(TimeSpan.FromDays(days));
            Assert.Equal(days < 0 ? UserMissionStatus.ReceivedReward : UserMissionStatus.NotAchieved, Mission(DailyQuest).status);
            Assert.Single(Player.WaitingPresents, present => present.messageEN.StartsWith("Not claimed in time", StringComparison.Ordinal));
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(6)]
    public void A_daily_reward_comes_as_a_present_also_if_the_clock_was_behind_meanwhile(int daysPlayed)
    {
        WinQuest(1);
        Wait(TimeSpan.FromDays(-30));
        for (int day = 0; day < daysPlayed; day++, Wait(TimeSpan.FromDays(1)))
        {
            WinQuest(1);
            CollectMission(DailyQuest);
        }
        Wait(TimeSpan.FromDays(31 - daysPlayed));
        Assert.Single(Player.WaitingPresents, present => present.messageEN.StartsWith("Not claimed in time", StringComparison.Ordinal));
    }

    [Fact]
    public void What_was_done_for_a_daily_mission_still_counts_after_a_clock_that_was_ahead()
    {
        ReportHatches(5);
        Wait(TimeSpan.FromDays(2));
        ReportHatches(6);
        Assert.Equal(1, Mission(TenEggs).count);

        Wait(TimeSpan.FromDays(-2));
        Assert.Equal(5, Mission(TenEggs).count);
        ReportHatches(7);
        Assert.Equal(6, Mission(TenEggs).count);
    }

    [Fact]
    public void Each_of_a_players_devices_reads_in_its_own_language()
    {
        using var other = new PlainClient(Server.Address) { Device = "other", Token = Client.Token };
        Assert.Equal((int)LanguageType.En, Client.Post<UserGetInfoResponse>("/user/getInfo").user!.langType);
        other.Post<object>("/user/changeProfile", new UserChangeProfileRequest { keepsName = true, langType = (int)LanguageType.Ja });

        Assert.Equal(["Welcome to Quillmoor!", "クイルモアへようこそ！"], new[] { Client, other }.Select(
            device => device.Get<GetContentfulResponse>("/contentful/infoByNewsContentId?newsContentId=welcome").contentful.title));
        using var latest = new PlainClient(Server.Address) { Device = "latest", Token = Client.Token };
        Assert.Equal((int)LanguageType.Ja, latest.Post<UserGetInfoResponse>("/user/getInfo").user!.langType);
    }

    [Fact]
    public void News_and_help_come_in_the_players_language_and_read_marks_stay()
    {
        Client.Post<object>("/user/changeProfile", new UserChangeProfileRequest { userName = "Ann", langType = (int)LanguageType.Ja });
        Assert.Equal(
            "クイルモアへようこそ！", Client.Get<GetContentfulResponse>("/contentful/infoByNewsContentId?newsContentId=welcome").contentful.title);
        Assert.Equal(
            "タマゴと世界樹", Client.Get<GetHelpResponse>("/help/getMasterData").helpCategories.MaxBy(chapter => chapter.priority)?.categoryText);

        var welcome = Client.Get<UserNotificationListResponse>("/userNotification/list").userNotifications[^1];
        Assert.Matches("Ann.*Annさん", welcome.titleEN + welcome.titleJP);

        Assert.DoesNotContain(Town().userNewsContents, mark => mark.isNew);
        Wait(TimeSpan.FromDays(1));
        Assert.DoesNotContain(Town().userNewsContents, mark => mark.isNew);
        Wait(TimeSpan.FromDays(28));
        Assert.Equal(["festival", "festival_gacha"], Town().userNewsContents.Where(mark => mark.isNew).Select(mark => mark.newsContentId));
        Client.Post<object>(
            "/userNotification/readNewsContents", new UserNotificationReadNewsContentRequest { newsContentIds = ["festival"] });
        Assert.Equal("festival_gacha", Town().userNewsContents.Single(mark => mark.isNew).newsContentId);
    }
}
