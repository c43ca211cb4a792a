using Microsoft.Data.Sqlite;

namespace Quillmoor.Server.Tests;

/// <summary>A saved game outlives its build, and a bad day.</summary>
public sealed class SavedGameTests : ServerTest
{
    string Saved => InData("server.db");

    string[] Copies => Directory.GetFiles(InData(""), "server.db.spare*");

    [Fact]
    public void A_game_saved_by_the_first_release_opens_and_goes_on()
    {
        OpenFirstRelease();

        var town = Town();
        Assert.Equal((3, 1260, 7), (town.user?.rank, town.user?.gold, town.user?.monsterCountInMonsterBox));
        Assert.Equal(5, town.userMonsters?.Length);
        int clears = Player.Clears(1);
        WinQuest(1);
        Assert.Equal(clears + 1, Player.Clears(1));
        Assert.Null(Server.RestoredFrom);
    }

    [Fact]
    public void Monsters_and_stars_of_an_older_game_are_as_strong_as_the_tables_make_new_ones()
    {
        OpenFirstRelease("""
            UPDATE holdings SET json = json_set(json, '$.attack', 1, '$.bp', 1) WHERE kind = 'monster';
            INSERT INTO holdings VALUES (1, 'star', 1, '{"id":1,"starEvolutionMonsterId":162,"userMonsterId":5,"level":1,"attackBuff":-1}');
            """);

        Assert.All(Player.Monsters, monster => Assert.True(monster is { attack: > 1, bp: > 1 }));
        Assert.True(Assert.Single(Player.Stars).attackBuff >= 0);
    }

    [Fact]
    public void A_quest_left_in_an_older_build_goes_on_with_as_many_waves_as_it_has_now()
    {
        int waves = StartQuest(1).userQuestProgress.allWaveCount;
        Restart(whileDown: () => Sql("UPDATE holdings SET json = json_set(json, '$.allWaveCount', 9) WHERE kind = 'quest run'"));

        Assert.Equal(waves, Client.Get<QuestGetRejoinInfoResponse>("/quest/getRejoinInfo").userQuestProgress.allWaveCount);
    }

    [Fact]
    public void A_daily_reward_that_an_older_build_has_paid_is_not_sent_again()
    {
        WinQuest(1);
        CollectMission(11);
        Restart(whileDown: () => Sql("UPDATE holdings SET json = json_remove(json, '$.paid', '$.earlier') WHERE kind = 'mission'"));
        Wait(TimeSpan.FromDays(1));
        WinQuest(1);
        Wait(TimeSpan.FromMinutes(2));
        Town();
        Assert.DoesNotContain(Player.WaitingPresents, present => present.messageEN.StartsWith("Not claimed in time", StringComparison.Ordinal));
    }

    [Fact]
    public void The_missions_of_bosses_that_an_older_game_has_beaten_stay_achieved_or_paid()
    {
        OpenFirstRelease("""
            INSERT INTO holdings VALUES
                (1, 'mission', 206, '{"missionId":206,"count":1,"received":true}'),
                (1, 'mission', 208, '{"missionId":208,"count":1}'),
                (1, 'mission', 210, '{"missionId":210,"count":1}'),
                (1, 'quest', 35, '{"id":35,"questId":35,"clearCount":2}'),
                (1, 'quest', 45, '{"id":45,"questId":45,"clearCount":0}'),
                (1, 'quest', 65, '{"id":65,"questId":65,"clearCount":1}');
            """);

        var missions = Client.Get<MissionAllUserListResponse>("/mission/getAllUserMission").userMissions;
        Assert.Equal(
            [(560, UserMissionStatus.ReceivedReward), (570, UserMissionStatus.Achieved), (600, UserMissionStatus.Achieved),
                (630, UserMissionStatus.Achieved), (640, UserMissionStatus.Achieved)],
            missions.Where(mission => mission is { missionId: > 400, count: > 0 })
                .Select(one => (one.missionId, one.status)));
    }

    [Fact]
    public void A_step_that_a_new_build_adds_to_a_mission_has_counted_as_much_as_the_others()
    {
        int[] added = [12, 143];
        int[] Counts() => [.. Client.Get<MissionAllUserListResponse>("/mission/getAllUserMission").userMissions
            .IntersectBy(added, mission => mission.missionId).Select(mission => mission.count)];

        WinQuest(1);
        Restart(whileDown: () => Sql($"DELETE FROM holdings WHERE kind = 'mission' AND key IN ({string.Join(',', added)})"));
        Assert.Equal([1, 1], Counts());
        WinQuest(1);
        Assert.Equal([2, 2], Counts());
        Wait(TimeSpan.FromDays(1));
        Assert.Equal([0, 2], Counts());
        WinQuest(1);
        Assert.Equal([1, 3], Counts());
    }

    [Fact]
    public void An_older_game_that_has_lost_to_a_boss_may_try_again_though_new_quests_stand_before_it()
    {
        var quests = Server.Content.Quests;
        int[] road = [.. quests.MainRoad.Select(quest => quest.row.id)];
        int boss = quests.QuestsOf(dungeonId: 4).Last().row.id;
        int place = road.IndexOf(boss);
        var (added, next) = (road[place - 1], road[place + 1]);

        OpenFirstRelease($$"""INSERT INTO holdings VALUES (1, 'quest', {{boss}}, '{"id":{{boss}},"questId":{{boss}},"clearCount":0}');""");
        foreach (int quest in road[..(place - 1)]) Player.ClearQuest(quest);

        WinQuest(boss);
        AssertRefused(ServerErrorCode.QuestNotOpen, () => StartQuest(next));
        Player.ClearQuest(added);
        Assert.Equal(next, StartQuest(next).userQuestProgress.questId);
    }

    [Fact]
    public void A_newer_builds_game_is_refused_and_left_alone()
    {
        Assert.Throws<NewerSaveException>(() => Restart(whileDown: () => Sql("PRAGMA user_version = 9999")));
        Assert.Equal(9999L, Sql("PRAGMA user_version"));
    }

    [Fact]
    public void An_older_build_keeps_what_a_newer_one_has_added()
    {
        Restart(whileDown: () => Sql("""
            UPDATE holdings SET json = json_set(json, '$.rank', 120, '$.ofTomorrow', 5, '$.gems.ofTomorrow', 5) WHERE kind = 'profile';
            UPDATE holdings SET json = json_set(json, '$.ofTomorrow', 5) WHERE kind = 'monster';
            """));
        long monsters = Player.Monsters.Length;
        var town = Town();
        Assert.Equal(100, town.user?.rank);
        Assert.DoesNotContain("ofTomorrow", WireJson.Write(town));
        Player.Set("Gem 777");
        WinQuest(1);

        Assert.Equal(monsters + 1, Sql("SELECT sum(json ->> '$.ofTomorrow' = 5) FROM holdings"));
        Assert.Equal("[120,777,5]", Sql("""
            SELECT json_array(json ->> '$.rank', json ->> '$.gems.freeGemCount', json ->> '$.gems.ofTomorrow')
            FROM holdings WHERE kind = 'profile'
            """));
    }

    [Theory]
    [InlineData("cut short")]
    [InlineData("empty")]
    [InlineData("missing")]
    [InlineData("garbage")]
    public void A_damaged_database_gives_way_to_its_copy(string damage)
    {
        Player.Set("Gold 777");
        Restart(whileDown: () => Damage(Saved, damage));

        Assert.Equal(Morning.UtcDateTime, Server.RestoredFrom);
        Assert.Equal(777, Town().user?.gold);
        Assert.Equal(damage != "missing", File.Exists(Saved + ".unreadable-1"));
        Restart();
        Assert.Null(Server.RestoredFrom);
    }

    [Fact]
    public void A_database_of_another_day_gives_way_to_its_copy()
    {
        Restart(whileDown: () => File.Copy(Saved, InData("yesterday")));
        Player.Set("Gold 777");
        Restart(whileDown: () => File.Copy(InData("yesterday"), Saved, overwrite: true));

        Assert.Equal(Morning.UtcDateTime, Server.RestoredFrom);
        Assert.Equal(777, Town().user?.gold);
    }

    [Fact]
    public void A_database_in_which_the_disk_has_changed_a_letter_gives_way()
    {
        Player.Set("Gold 777");
        Restart(whileDown: () =>
        {
            var written = File.GetLastWriteTimeUtc(Saved);
            byte[] content = File.ReadAllBytes(Saved);
            content[content.IndexOf("\"gold\":777"u8) + "\"gold\":"u8.Length]++;
            File.WriteAllBytes(Saved, content);
            File.SetLastWriteTimeUtc(Saved, written);
        });

        Assert.Equal(Morning.UtcDateTime, Server.RestoredFrom);
        Assert.Equal(777, Town().user?.gold);
    }

    [Fact]
    public void A_database_that_was_put_in_the_place_of_another_during_play_gives_way()
    {
        // There, a file that is open can't be replaced.
        if (OperatingSystem.IsWindows()) return;
        Client.LogIn(Server.Veteran().PrivateKey);
        Player.Set("Item:6 1");
        Restart(whileDown: () => File.Copy(Saved, InData("yesterday")));
        Player.Set("Item:6 2");
        Restart();

        File.Move(InData("yesterday"), Saved, overwrite: true);
        Player.Set("Gold 777");
        Restart();
        Assert.NotNull(Server.RestoredFrom);
        Assert.Equal((2, 777), (Player.Count("Item:6"), Player.Count("Gold")));
    }

    [Fact]
    public void A_database_of_another_day_beside_the_journal_of_a_crash_gives_way()
    {
        Client.LogIn(Server.Veteran().PrivateKey);
        Player.Set("Item:6 1");
        Restart(whileDown: () => File.Copy(Saved, InData("yesterday")));
        Player.Set("Item:6 2");
        Restart();

        Player.Set("Gold 776");
        Player.Set("Gold 777");
        byte[] journal = File.ReadAllBytes(Saved + "-wal");
        Restart(whileDown: () =>
        {
            File.Move(InData("yesterday"), Saved, overwrite: true);
            File.WriteAllBytes(Saved + "-wal", journal);
        });
        Assert.NotNull(Server.RestoredFrom);
        Assert.Equal((2, 777), (Player.Count("Item:6"), Player.Count("Gold")));
    }

    [Fact]
    public void Without_copies_that_one_goes_on_alone()
    {
        // As often as it takes for the journal to be emptied.
        void PlayOn(int gold)
        {
            for (int i = 0; i < 20; i++) Player.Set($"Gold {gold + i}");
        }

        Client.LogIn(Server.Veteran().PrivateKey);
        Player.Set("Item:6 1");
        PlayOn(100);
        File.Copy(Saved, InData("backup"));
        Player.Set("Item:6 2");
        PlayOn(200);
        byte[] journal = File.ReadAllBytes(Saved + "-wal");
        Restart(whileDown: () =>
        {
            DeleteCopies();
            File.Move(InData("backup"), Saved, overwrite: true);
            File.WriteAllBytes(Saved + "-wal", journal);
        });

        Assert.True(Server.IsIncomplete);
        Assert.Equal(1, Player.Count("Item:6"));
        Assert.InRange(Player.Count("Gold"), 100, 119);
    }

    [Fact]
    public void A_database_from_a_second_computer_beside_the_journal_of_a_crash_goes_on()
    {
        // Both have gone on from the same day, and equally far.
        Restart(whileDown: () => File.Copy(Saved, InData("elsewhere")));
        Player.Set("Item:6 1");
        Player.Set("Gold 100");
        byte[] journal = File.ReadAllBytes(Saved + "-wal");
        Restart(whileDown: () =>
        {
            DeleteCopies();
            File.Move(InData("elsewhere"), Saved, overwrite: true);
        });
        Player.Set("Gold 200");
        Player.Set("Gold 201");
        Restart(whileDown: () => File.WriteAllBytes(Saved + "-wal", journal));

        Assert.Null(Server.RestoredFrom);
        Assert.Equal((0, 201), (Player.Count("Item:6"), Player.Count("Gold")));
    }

    [Fact]
    public void A_copy_that_somebody_has_put_beside_the_journal_of_a_crash_goes_on_alone()
    {
        Client.LogIn(Server.Veteran().PrivateKey);
        Restart();
        Player.Set("Item:6 1");
        byte[] copy = File.ReadAllBytes(Saved + ".spare");
        Player.Set("Item:6 2");
        RestartWithJournal(copy);

        Assert.True(Server.IsIncomplete);
        Assert.Equal(1, Player.Count("Item:6"));
    }

    [Fact]
    public void An_older_game_brought_to_a_computer_on_which_the_first_start_has_crashed_goes_on_alone()
    {
        byte[] brought = [];
        OpenFirstRelease(damage: () =>
        {
            // The tables lie then where the game itself has made them.
            Sql("VACUUM");
            brought = File.ReadAllBytes(Saved);
        });
        Restart(whileDown: () =>
        {
            DeleteCopies();
            File.Delete(Saved);
        });
        RestartWithJournal(brought);

        Client.LogIn(privateKey: "01");
        int monsters = Player.Monsters.Length;
        Player.GiveMonster(1, level: 1);
        Assert.Equal(monsters + 1, Player.Monsters.Length);
    }

    [Fact]
    public void What_is_saved_is_on_the_disk_before_the_player_hears_of_it()
    {
        const int Full = 2;
        using var database = new Database(InData("lasting.db"));
        Assert.Equal(Full, database.Number("PRAGMA synchronous"));
    }

    /// <summary>In the middle of a checkpoint, the row that holds the mark may have left one page and not yet reached the next.</summary>
    [Fact]
    public void A_file_without_a_mark_keeps_a_journal_that_makes_it_whole()
    {
        string path = InData("half.db"), copy = InData("copy.db");
        using (var database = new Database(path))
        {
            database.Run("DELETE FROM counters; PRAGMA wal_checkpoint");
            database.Run($"INSERT INTO counters VALUES ('{DatabaseCondition.Mark}', 2), ('{DatabaseCondition.LastMark}', 1)");
            foreach (string ending in new[] { "", "-wal" }) File.Copy(path + ending, copy + ending);
        }
        Assert.Null(DatabaseCondition.FaultOfJournal(copy));
    }

    [Fact]
    public void A_journal_is_told_from_the_one_before_though_another_program_was_reading_that()
    {
        string file = InData("read.db");
        using var database = new Database(file);
        database.EmptyJournal();
        database.EmptyJournal();
        File.Copy(file, InData("backup.db"));
        using (var reader = Database.Connect(file))
        {
            using var reading = reader.BeginTransaction(deferred: true);
            using var query = new SqliteCommand("SELECT count(*) FROM counters", reader, reading);
            query.ExecuteScalar();
            database.EmptyJournal();
        }
        database.Next("saves");
        File.Copy(file + "-wal", InData("backup.db-wal"));

        Assert.NotNull(DatabaseCondition.FaultOfJournal(InData("backup.db")));
    }

    [Fact]
    public void The_journal_of_a_lost_database_is_not_played_into_the_copy_that_takes_its_place()
    {
        Client.LogIn(Server.Veteran().PrivateKey);
        Restart();
        Player.Set("Item:6 1");
        byte[] copy = File.ReadAllBytes(Saved + ".spare");
        Player.Set("Item:6 2");
        byte[] journal = File.ReadAllBytes(Saved + "-wal");
        Restart(whileDown: () =>
        {
            DeleteCopies();
            File.WriteAllBytes(Saved + ".spare", copy);
            File.Delete(Saved);
            File.WriteAllBytes(Saved + "-wal", journal);
        });

        Assert.NotNull(Server.RestoredFrom);
        Assert.Equal(1, Player.Count("Item:6"));
        Assert.Equal("ok", Sql("PRAGMA integrity_check"));
    }

    [Fact]
    public void A_journal_that_cannot_be_read_just_now_is_kept()
    {
        // There, not everybody may make such a link.
        if (OperatingSystem.IsWindows()) return;
        byte[] withoutJournal = File.ReadAllBytes(Saved);
        Player.Set("Gold 777");
        byte[] journal = File.ReadAllBytes(Saved + "-wal");
        // SQLite needs that file to read a journal, and can't make it on a full disk either.
        string index = Saved + "-shm";
        Assert.Throws<SqliteException>(() => Restart(whileDown: () =>
        {
            DeleteCopies();
            File.WriteAllBytes(Saved, withoutJournal);
            File.WriteAllBytes(Saved + "-wal", journal);
            File.CreateSymbolicLink(index, "nowhere");
        }));
        File.Delete(index);
        Restart();

        Assert.False(Server.IsIncomplete);
        Assert.Equal(777, Player.Count("Gold"));
    }

    [Fact]
    public void Without_its_journal_the_game_lacks_only_minutes_and_says_so()
    {
        // As a crash leaves it, after which somebody has taken the journal for litter.
        byte[] withoutJournal = File.ReadAllBytes(Saved);
        Player.Set("Gold 777");
        Restart(whileDown: () =>
        {
            File.WriteAllBytes(Saved, withoutJournal);
            DeleteCopies();
        });

        Assert.Equal("Ann", Town().user?.name);
        Assert.True(Server.IsIncomplete);
        Restart();
        Assert.False(Server.IsIncomplete);
    }

    [Fact]
    public void Copies_are_made_again_as_soon_as_a_clock_that_was_a_year_ahead_is_put_right()
    {
        Clock.Advance(TimeSpan.FromDays(365));
        Player.Set("Gold 1");
        Clock.Advance(TimeSpan.FromDays(-365));
        Player.Set("Gold 2");
        Assert.Equal(Morning.UtcDateTime, File.GetLastWriteTimeUtc(Saved + ".spare"));
    }

    [Fact]
    public void A_deleted_account_does_not_come_back_from_a_copy()
    {
        int ann = (int)Player.User.id;
        using var other = new PlainClient(Server.Address);
        string key = other.Register("Ben");
        bool HasAnn(string copy) => Sql($"SELECT id FROM players WHERE id = {ann}", copy) is not null;
        Restart();
        Assert.Contains(Copies, HasAnn);
        string aside = Saved + ".unreadable-1", fromElsewhere = Saved + ".unreadable-2";
        File.Copy(Copies.First(HasAnn), aside);
        File.Copy(aside, fromElsewhere);
        Sql($"UPDATE wallets SET address = '0xC0FFEE' WHERE player = {ann}", fromElsewhere);

        Client.Delete("/user/delete");
        Assert.DoesNotContain(Copies.Append(aside), HasAnn);
        Assert.True(HasAnn(fromElsewhere), "Somebody else has her number there.");
        Restart(whileDown: () => File.Delete(Saved));

        AssertRefused(ServerErrorCode.AccountNotFound, () => Client.Post<UserLoginResponse>("/user/login", Client.Credentials(PrivateKey)));
        other.Address = Server.Address;
        other.LogIn(key);
    }

    [Fact]
    public void Whoever_could_not_be_deleted_is_in_the_copies_when_the_game_ends()
    {
        Restart();
        Player.SetDiskFull(true);
        // Full at the last moment, when the copies have changed already.
        Sql("""
            DROP TRIGGER load_ballast;
            CREATE TRIGGER load_ballast BEFORE INSERT ON counters WHEN NEW.name = 'saves' BEGIN INSERT INTO ballast VALUES (zeroblob(10000000)); END;
            """);
        AssertRefused(RefusalCode.DiskFull, () => Client.Delete("/user/delete"));
        Assert.DoesNotContain(Copies, HasPlayers);
        Restart(whileDown: () => Assert.Contains(Copies, HasPlayers));

        bool HasPlayers(string copy) => Sql("SELECT id FROM players", copy) is not null;
    }

    [Fact]
    public void No_file_holds_a_deleted_accounts_name_even_as_unused_bytes()
    {
        Client.Post<UserChangeProfileResponse>("/user/changeProfile", new UserChangeProfileRequest { userName = "Quetzal", langType = 1 });
        Restart();
        Clock.Advance(TimeSpan.FromHours(1));
        Player.Set("Gold 1");
        Assert.True(HasName(Saved + ".spare-earlier"));

        Client.Delete("/user/delete");
        Restart(whileDown: () => Assert.DoesNotContain(Directory.GetFiles(InData("")), HasName));

        static bool HasName(string file) => File.ReadAllText(file).Contains("Quetzal", StringComparison.Ordinal);
    }

    [Fact]
    public void The_token_monsters_that_a_deleted_account_leaves_are_in_a_copy_at_once()
    {
        const int Token = 136;
        Player.GiveMonster(Token, 1);
        Wait(TimeSpan.FromDays(60));
        Player.Give("Gold 1");

        Client.Delete("/user/delete");
        Assert.Contains(Copies, copy => Sql($"SELECT token FROM unclaimed_tokens WHERE monster ->> 'monsterId' = {Token}", copy) is not null);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void A_damaged_token_monster_is_taken_from_a_copy_and_shuts_nobody_out_of_its_wallet(bool hasCopy, int tokens)
    {
        string key = Player.MakeWalletWith(136);
        if (hasCopy) Restart(whileDown: () => Sql("UPDATE unclaimed_tokens SET monster = '{'"));
        else RestartWithoutCopy("UPDATE unclaimed_tokens SET monster = '{'");

        using var other = new PlainClient(Server.Address);
        var newcomer = other.Credentials(key);
        newcomer.userName = "Cid";
        other.Token = other.Post<UserRegisterResponse>("/user/register", newcomer).token;
        Assert.Equal(tokens, other.Get<UserGetWalletAddressListResponse>("/user/getWalletAddressList").userTokenMonsters.Length);
        Assert.True(Server.IsIncomplete);
    }

    [Theory]
    [InlineData("DROP TABLE friend_codes")]
    [InlineData("ALTER TABLE answers DROP COLUMN json")]
    public void A_database_that_lacks_a_table_or_a_column_gives_way(string damage)
    {
        Restart(whileDown: () => Sql(damage));

        Assert.NotNull(Server.RestoredFrom);
        WinQuest(1);
    }

    [Fact]
    public void Without_a_sound_copy_a_damaged_database_is_not_touched()
    {
        Assert.Throws<DamagedSaveException>(() => Restart(whileDown: () =>
        {
            Damage(Saved, "garbage");
            foreach (string copy in Copies) Damage(copy, "cut short");
        }));
        Assert.StartsWith("garbage", File.ReadAllText(Saved));
    }

    [Fact]
    public void Another_programs_database_is_not_touched()
    {
        Assert.Throws<DamagedSaveException>(() => Restart(whileDown: () =>
        {
            foreach (string file in Copies.Append(Saved)) File.Delete(file);
            Sql("CREATE TABLE bookmarks (address TEXT)");
        }));
        Assert.Equal(1L, Sql("SELECT count(*) FROM sqlite_schema"));
    }

    [Fact]
    public void An_unreadable_row_is_taken_from_the_copy()
    {
        int monsters = Player.Monsters.Length;
        Restart(whileDown: () => Sql("UPDATE holdings SET json = substr(json, 1, 20)"));

        Assert.Equal(("Ann", monsters), (Town().user?.name, Player.Monsters.Length));
        Assert.True(Server.IsIncomplete);
    }

    [Fact]
    public void An_unreadable_row_is_found_in_the_copy_though_an_update_has_moved_it_since()
    {
        OpenFirstRelease("""INSERT INTO holdings VALUES (1, 'mission', 206, '{"missionId":206,"count":1,"received":true}');""", () =>
        {
            File.Copy(Saved, Saved + ".spare");
            Sql("UPDATE holdings SET json = '{' WHERE kind = 'mission'");
        });

        Assert.Contains(
            Client.Get<MissionAllUserListResponse>("/mission/getAllUserMission").userMissions,
            mission => mission is { missionId: 560, status: UserMissionStatus.ReceivedReward });
    }

    [Fact]
    public void An_unreadable_row_is_not_taken_from_another_players_copy()
    {
        ReportHatches(3);
        Restart(whileDown: () =>
        {
            Sql("UPDATE holdings SET json = '{' WHERE kind = 'profile'");
            foreach (string copy in Copies)
                Sql("UPDATE wallets SET address = '0xC0FFEE'; UPDATE holdings SET json = json_set(json, '$.name', 'Eve') WHERE kind = 'profile'", copy);
        });

        Assert.Equal("Ann", Town().user?.name);
    }

    [Fact]
    public void A_profile_that_has_no_copy_is_found_again_in_the_latest_answer()
    {
        Player.Give("UserExp 500");
        Player.Give("Gem 300");
        Player.Give("Monster:1 230");
        var before = ReportHatches(3).user;
        RestartWithoutCopy("UPDATE holdings SET json = '{' WHERE kind = 'profile'");

        var after = Town().user;
        Assert.Equal(("Ann", before?.rank, before?.exp, before?.gold), (after?.name, after?.rank, after?.exp, after?.gold));
        Assert.Equal((300, 3), (Player.Count("Gem"), after?.totalHatchedEggCount));
        WinQuest(1);

        Assert.True(Server.IsIncomplete);
        Restart();
        Assert.False(Server.IsIncomplete);
    }

    [Fact]
    public void A_party_whose_formation_is_gone_keeps_its_members()
    {
        ulong[] members = Player.Parties.Single().userMonsterIds;
        RestartWithoutCopy("UPDATE holdings SET json = json_set(json, '$.formationId', 9999) WHERE kind = 'party'");

        Assert.Equal(members, Player.Parties.Single(party => party.formationId == 1).userMonsterIds);
        WinQuest(1);
        // A later build may have it again.
        Assert.Equal(9999L, Sql("SELECT json ->> '$.formationId' FROM holdings WHERE kind = 'party'"));
    }

    [Fact]
    public void A_party_can_still_be_saved_when_a_member_and_its_star_have_left_the_tables()
    {
        var party = Player.Parties.Single();
        Player.Give("Star:9");
        party.equippedUserStarEvolutionMonsterId1 = Player.Stars.Single().id;
        SaveParty(party);
        RestartWithoutCopy($"""
            UPDATE holdings SET json = json_set(json, '$.monsterId', 9999) WHERE kind = 'monster' AND key = {party.userMonsterId1};
            UPDATE holdings SET json = json_set(json, '$.starEvolutionMonsterId', 9999) WHERE kind = 'star';
            """);

        party.userMonsterId5 = Player.GiveMonster(9, level: 1).id;
        Assert.Equal(party.userMonsterIds, SaveParty(party).userMonsterParty?.userMonsterIds);
        WinQuest(1);
    }

    [Fact]
    public void Made_up_players_leave_a_ranking_that_is_long_over_and_paid()
    {
        const string InFirstSeason =
            "SELECT count(*) FROM standings WHERE ranking = (SELECT min(id) FROM rankings WHERE contest = 'season')";
        using var absent = new PlainClient(Server.Address);
        string key = absent.Register("Ben");
        Player.SetRate(1500);

        Wait(TimeSpan.FromDays(200));
        Player.SetRate(1500);
        Assert.InRange((long?)Sql(InFirstSeason) ?? 0, 100, 300);

        absent.LogIn(key);
        Assert.Contains(Player.WaitingPresents, present => present.messageEN.EndsWith(" place"));
        Wait(TimeSpan.FromDays(60));
        Player.SetRate(1500);
        Assert.Equal(1L, Sql(InFirstSeason));
    }

    [Theory]
    [InlineData("json = substr(json, 1, 20)")]
    [InlineData("json = '[]'")]
    [InlineData("json = json_replace(json, '$.contentId', 9999, '$.monsterId', 9999, '$.gameObjectId', 9999, '$.itemId', 9999)")]
    [InlineData("json = json_replace(json, '$.formationId', 9999, '$.starEvolutionMonsterId', 9999, '$.questId', 9999)")]
    [InlineData("json = json_replace(json, '$.rank', 9999, '$.nature', 9999, '$.level', 9999, '$.leaderId', 9999)")]
    public void No_row_shuts_the_player_out(string damage)
    {
        string veteran = Server.Veteran().PrivateKey;
        Client.LogIn(veteran);
        StartQuest(1);
        RestartWithoutCopy($"UPDATE holdings SET {damage}");
        Client.LogIn(veteran);

        Assert.Contains(Town().userEggs ?? [], egg => egg.eggType == UserEggType.HATCH_NORMAL);
        Player.Give("Gem 1000");
        var drawn = Draw(gachaId: 1, draws: 1).changedUserDataList?.userMonsters.Single();
        var party = SaveParty(MonsterPartyType.Quest, drawn?.id ?? 0);
        Assert.NotNull(party);
        WinQuest(1);

        Restart();
        Assert.False(Server.IsIncomplete, "What is lost is told again at each start.");
    }

    [Fact]
    public void The_tree_bears_one_egg_again_after_an_older_build_has_not_known_what_is_in_its_first()
    {
        const string Unknown = "UPDATE holdings SET json = json_set(json, '$.contentId', -(json ->> '$.contentId')) WHERE kind = 'egg' AND key = ";
        int first = (int)Assert.Single(Town().userEggs ?? []).id;
        RestartWithoutCopy(Unknown + first);
        int second = (int)Assert.Single(Town().userEggs ?? []).id;
        RestartWithoutCopy(Unknown + first);
        ReportHatches(2, first, second);
        Assert.Single(Town().userEggs ?? []);
    }

    [Theory]
    [InlineData("log.pem", "cut short")]
    [InlineData("parameters.pem", "empty")]
    [InlineData("client.key", "garbage")]
    public void A_damaged_key_is_made_anew(string key, string damage)
    {
        Restart(whileDown: () => Damage(InData($"keys/{key}"), damage));

        Client.LogIn(PrivateKey);
        WinQuest(1);
        Assert.Equal(1, Player.Clears(1));
    }

    [Fact]
    public void Nobody_else_on_the_computer_can_read_the_keys()
    {
        if (OperatingSystem.IsWindows()) return;
        Restart(whileDown: () => Directory.Delete(InData("keys"), recursive: true));
        string[] keys = Directory.GetFiles(InData("keys"));
        Assert.Equal(3, keys.Length);
        foreach (string key in keys) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(key));
    }

    [Fact]
    public void A_folder_has_one_server() => Assert.Throws<FolderInUseException>(() => Start(AppContext.BaseDirectory));

    [Fact]
    public void A_full_disk_is_named_and_costs_nothing()
    {
        Player.Set("Gem 100000");
        Player.SetDiskFull(true);
        int draws = 0;
        AssertRefused(RefusalCode.DiskFull, () =>
        {
            for (; draws < 50; draws++) Draw(gachaId: 1, draws: 10);
        });

        Assert.Equal(100000 - draws * 1000, Player.Count("Gem"));
        Player.SetDiskFull(false);
        Draw(gachaId: 1, draws: 10);
    }

    // A folder in a file's place is refused like a file that belongs to somebody else.
    [Theory]
    [InlineData(".saves")]
    [InlineData(".seal")]
    [InlineData(".spare")]
    public void What_only_guards_the_game_may_be_out_of_reach(string ending)
    {
        Restart(whileDown: () =>
        {
            File.Delete(Saved + ending);
            Directory.CreateDirectory(Saved + ending);
        });

        WinQuest(1);
    }

    [Fact]
    public void A_disk_that_fails_for_a_moment_costs_nothing_and_nothing_counts_twice()
    {
        Player.Set("Gold 100");
        int tries = 0;
        Player.Ask(player =>
        {
            player.Belongings.Give(new Reward(GameObjectType.Gold, 0, 1));
            if (++tries < 3) throw new SqliteException("The stick was loose.", SQLitePCL.raw.SQLITE_IOERR);
            return tries;
        });

        Assert.Equal(101, Player.Count("Gold"));
    }

    [Fact]
    public void Clients_hear_of_an_events_new_dates_even_if_the_disk_was_full_when_it_came_round()
    {
        int Version() => Client.Get<GetCommonTableVersionsResponse>("/master/getCommonTableVersions").commonTableVersions.Evolution;
        int before = Version();
        Sql("CREATE TRIGGER disk_is_full BEFORE INSERT ON table_versions BEGIN SELECT raise(ABORT, 'full'); END");
        Clock.Advance(TimeSpan.FromDays(40));
        Assert.Throws<SqliteException>(() => Player.User);

        Sql("DROP TRIGGER disk_is_full");
        Assert.True(Version() > before);
    }

    static void Damage(string file, string how)
    {
        if (how == "missing") File.Delete(file);
        else File.WriteAllBytes(file, how switch
        {
            "cut short" => File.ReadAllBytes(file)[..(int)(new FileInfo(file).Length / 2)],
            "garbage" => [.. Enumerable.Repeat("garbage "u8.ToArray(), 1000).SelectMany(word => word)],
            _ => [],
        });
    }

    void RestartWithoutCopy(string damage) => Restart(whileDown: () =>
    {
        DeleteCopies();
        Sql(damage);
    });

    /// <summary>With the journal that a crash would leave now, but beside another file and without copies.</summary>
    void RestartWithJournal(byte[] file)
    {
        byte[] journal = File.ReadAllBytes(Saved + "-wal");
        Restart(whileDown: () =>
        {
            DeleteCopies();
            File.WriteAllBytes(Saved, file);
            File.WriteAllBytes(Saved + "-wal", journal);
        });
    }

    void DeleteCopies()
    {
        foreach (string copy in Copies) File.Delete(copy);
    }

    void OpenFirstRelease(string additions = "", Action? damage = null)
    {
        Restart(whileDown: () =>
        {
            File.Delete(Saved);
            DeleteCopies();
            Sql(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "storage", "first-release.sql")) + additions);
            damage?.Invoke();
        });
        Client.LogIn(privateKey: "01");
    }

    string InData(string file) => Path.Combine(Folder.Path, "data", file);

    object? Sql(string script, string? file = null)
    {
        using var connection = new SqliteConnection($"Data Source={file ?? Saved};Pooling=false");
        connection.Open();
        using var command = new SqliteCommand(script, connection);
        return command.ExecuteScalar();
    }
}
