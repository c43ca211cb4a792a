/*
 * Checks the order, locks and labels of the quest list, the dungeon list, event countdowns, damage
 * rankings and dungeon missions. Most tests hand a made-up server answer to a static factory such
 * as ListOf and compare the resulting cells. Inputs are given out of order on purpose, so that the
 * sorting is tested along with the state of each cell. Only the mission test also fills the shared
 * Caches, because its factory takes nothing but the dungeon.
 */
namespace Quillmoor.Tests;

public sealed class QuestListTests : CacheTest
{
    /// <summary>
    /// Each mark stands for one quest in displayed order: a dash is no record, 0 is entered but not
    /// cleared, and a higher number counts clears. In the last row the second quest is cleared, so
    /// the third is unlocked and new, while the first needs nothing above it.
    /// </summary>
    [Theory]
    [InlineData("- - -", "new locked locked")]
    [InlineData("1 - -", "clear new locked")]
    [InlineData("1 0 -", "clear open locked")]
    [InlineData("- - 0", "new locked open")]
    [InlineData("- 2 -", "new clear new")]
    public void A_quest_is_locked_until_it_was_entered_or_the_one_above_is_cleared(string clearCounts, string marks)
    {
        // A dash does not parse and gives null, so its place gets no user record. The index is
        // taken before the filter, so the remaining counts keep their places.
        var records = clearCounts.Split(' ').Select(WireNumber.Integer).Index().Where(count => count.Item is not null);
        var answer = new QuestListResponse
        {
            quests = [new() { id = 2 }, new() { id = 1 }, new() { id = 3, displayPriority = 1 }],
            userQuests = [.. records.Select(count => new UserQuestModel { questId = IdAt(count.Index), clearCount = count.Item ?? 0 })],
        };

        var cells = QuestContext.ListOf(answer, "Meadow");

        // Quest 3 leads by its higher display priority; 1 and 2 share the default and follow by
        // id.
        Assert.Equal([3, 1, 2], cells.Select(cell => cell.Id));
        Assert.Equal(marks.Split(' '), cells.Select(cell => cell.IsLock ? "locked" : cell.IsClear ? "clear" : cell.IsNew ? "new" : "open"));

        // Turns a displayed place into a quest id, following the order 3, 1, 2.
        static int IdAt(int place) => place == 0 ? 3 : place;
    }

    [Fact]
    public void A_main_dungeon_waits_for_the_one_above_it()
    {
        // The higher priority stands above. Dungeon 1 is cleared and opens 2, but the record of 2
        // has no clear, so 3 stays shut although its own isOpen is true.
        var cells = DungeonContext.ListOf(new()
        {
            dungeons = [MainDungeon(id: 3, priority: 7), MainDungeon(id: 1, priority: 9), MainDungeon(id: 2, priority: 8)],
            userDungeons = [new() { dungeonId = 1, clearCount = 1 }, new() { dungeonId = 2 }],
        });

        Assert.Equal([(1, true), (2, true), (3, false)], cells.Select(cell => (cell.Id, cell.CanEnter)));
    }

    [Fact]
    public void An_ended_challenge_stands_among_the_closed_events_and_is_never_complete()
    {
        var ended = EventDungeon(1, isOpen: true);
        var running = EventDungeon(2, isOpen: true);
        var closed = EventDungeon(3, isOpen: false);
        // This status alone marks the challenge as ended. It then sorts behind even the closed
        // event and cannot be entered, although isOpen is still true.
        ended.damageRankingStatus = 2;

        var cells = DungeonContext.ListOf(
            new() { dungeons = [ended, running, closed], userDungeons = [new() { dungeonId = 1, clearCount = 4 }] });

        Assert.Equal([(2, true), (3, false), (1, false)], cells.Select(cell => (cell.Id, cell.CanEnter)));
        // Four clears are on record, so the ended status has to outweigh them.
        Assert.False(cells[2].IsComplete);
        Assert.Equal("The challenge is over", cells[2].Event?.NextOpenTime);
    }

    /// <summary>
    /// An open event counts to closeAt and a closed one to openAt. Days are left out when there are
    /// none, and seconds are cut off: 2d 1h and 30 seconds reads 0m. Only when less than a minute
    /// remains in all does it show 1m.
    /// </summary>
    [Theory]
    [InlineData(true, "2029-12-01 00:00:00", "2030-01-02 11:05:30", "1d 3h 5m left")]
    [InlineData(true, "2029-12-01 00:00:00", "2030-01-01 11:05:30", "3h 5m left")]
    [InlineData(true, "2029-12-01 00:00:00", "2030-01-01 08:00:30", "0h 1m left")]
    [InlineData(false, "2030-01-03 09:00:30", "2030-02-01 00:00:00", "Opens in 2d 1h 0m")]
    [InlineData(false, "2030-01-01 08:20:30", "2030-02-01 00:00:00", "Opens in 0h 20m")]
    [InlineData(true, "", "", "Open all day")]
    public void An_event_counts_down_to_its_next_change(bool isOpen, string openAt, string closeAt, string countdown) =>
        Assert.Equal(countdown, new DungeonEventContext(new() { isOpen = isOpen, openAt = openAt, closeAt = closeAt }).OpenTime);

    /// <summary>
    /// Null stands for a player who is not in the list, and is shown like rank 0. Ranks 1 to 3
    /// leave the text empty for the medal; base 4 is shared by the rest.
    /// </summary>
    [Theory]
    [InlineData(null, "－", 4)]
    [InlineData(0, "－", 4)]
    [InlineData(3, "", 3)]
    [InlineData(4, "4", 4)]
    public void Only_the_first_three_ranks_have_a_medal(int? rank, string text, int medal)
    {
        var own = OwnRankingContext.In(new DamageRankingListModel
        {
            userRankings = [new() { ranking = 1 }, new() { ranking = rank ?? 2, isOwn = rank is not null }],
        });

        Assert.Equal((text, medal), (own.Ranking, own.RankingBase));
    }

    /// <summary>
    /// Status 3 is a collected step, which is passed over, and 2 is one with a reward waiting. When
    /// all three are collected there is no missions context at all.
    /// </summary>
    [Theory]
    [InlineData("1 1 1", 11, false)]
    [InlineData("3 2 1", 12, true)]
    [InlineData("3 3 1", 13, false)]
    [InlineData("3 3 3", null, null)]
    public void A_dungeon_shows_and_counts_the_first_step_of_a_mission_that_is_not_collected(string statuses, int? shown, bool? hasReward)
    {
        // The same condition on each step makes the three one chain, and it names the quests of
        // the dungeon below.
        Caches.Master.UpdateMissions([.. Enumerable.Range(11, 3).Select(id => new MissionModel
        {
            id = id, requireCount = id, actionType = MissionActionType.Quest, condition = "questId_1,questId_2",
        })]);
        Caches.User.UpdateUserMissions([.. PackedList.Integers(statuses.Replace(' ', ',')).Select(
            (status, step) => new UserMissionModel { missionId = 11 + step, status = (UserMissionStatus)status, count = 5 + step })]);

        var missions = DungeonMissionsContext.Of(new DungeonModel { questIds = "1,2" });
        var row = missions?.Missions.Single();

        Assert.Equal(shown, row?.Mission.id);
        // The steps have counts 5, 6 and 7, yet the row shows 7 whichever step is displayed:
        // progress is shared by the chain and not read from the shown step.
        Assert.Equal(shown is null ? null : 7, row?.Progress);
        Assert.Equal((hasReward, shown is null ? null : 1), (missions?.HasReward, missions?.Count));
    }

    static DungeonModel MainDungeon(int id, int priority) =>
        new() { id = id, displayPriority = priority, type = DungeonType.Main, isOpen = true, questIds = "1" };

    static DungeonModel EventDungeon(int id, bool isOpen) =>
        new() { id = id, type = DungeonType.Event, isEvent = true, isOpen = isOpen, questIds = "1" };
}
