/*
 * Checks how the cached missions and the player's records of them become the rows of a mission
 * list. The tests write both into the static caches first and only then call
 * MissionContext.ListOf, because the rows are built from what the caches hold at that moment. They
 * then read the order, the counts and the state of the button from the rows.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

public sealed class MissionListTests : CacheTest
{
    [Theory]
    [InlineData(false, "4 3 2")]
    [InlineData(true, "4 3 2 1")]
    public void What_can_be_claimed_comes_first_then_pages_to_open_and_the_finished_last(bool keepsFinished, string order)
    {
        // Mission 5 gets no record below and is missing from both expected orders, so a mission
        // without a record makes no row. The groups all differ, which keeps one row per mission.
        Master.UpdateMissions(
            [Mission(1, "a"), Mission(2, "b"), Mission(3, "c", MissionActionType.OpenUrl), Mission(4, "d"), Mission(5, "e")]);
        User.UpdateUserMissions(
        [
            Record(1, UserMissionStatus.ReceivedReward),
            Record(2, UserMissionStatus.NotAchieved),
            Record(3, UserMissionStatus.NotAchieved),
            Record(4, UserMissionStatus.Achieved),
        ]);

        var rows = MissionContext.ListOf(Master.GetMissionList(), keepsFinished);

        Assert.Equal(order, string.Join(' ', rows.Select(row => row.Mission.id)));
        Assert.Equal([4, 3], rows.Where(row => row.IsButtonActive).Select(row => row.Mission.id));
    }

    [Theory]
    [InlineData(UserMissionStatus.Achieved, 50, true)]
    [InlineData(UserMissionStatus.ReceivedReward, 100, false)]
    public void A_group_is_one_row_with_the_step_that_matters_and_the_furthest_count(UserMissionStatus second, int goal, bool canClaim)
    {
        // Sorted by needed count the steps are 2 (10), 3 (50) and 1 (100), so an order by id would
        // fail the last assertion.
        Master.UpdateMissions([Mission(1, "a", needs: 100), Mission(2, "a", needs: 10), Mission(3, "a", needs: 50)]);
        User.UpdateUserMissions(
            [Record(2, UserMissionStatus.ReceivedReward, 10), Record(3, second, 50), Record(1, UserMissionStatus.NotAchieved, 60)]);

        var row = Assert.Single(MissionContext.ListOf(Master.GetMissionList(), keepsFinished: false));

        // Progress is 60, the highest count in the group, even while step 3 with its goal of 50 is
        // shown. Once the reward of that step is taken, the row moves on to step 1 with its goal
        // of 100.
        Assert.Equal((60, goal, canClaim), (row.Progress, row.ProgressMax, row.IsButtonActive));
        Assert.Equal(
            [UserMissionStatus.ReceivedReward, second, UserMissionStatus.NotAchieved],
            new MissionStepsContext(row.Mission.MissionGroupID).MissionGroups.Select(step => step.Status));
    }

    static MissionModel Mission(int id, string group, MissionActionType action = MissionActionType.Quest, int needs = 1) =>
        new() { id = id, condition = group, actionType = action, requireCount = needs, achieveRewardObjects = "9_0_10" };

    static UserMissionModel Record(int id, UserMissionStatus status, int count = 0) =>
        new() { missionId = id, status = status, count = count };
}
