namespace Quillmoor.Server;

/// <summary>Counts what a player really does, for every mission that is running, and pays each reward once.</summary>
sealed class Missions(Player player)
{
    static readonly TimeSpan UncollectedKeeps = TimeSpan.FromDays(30);

    public IEnumerable<Mission> Running => Counting.Where(mission => IsOpen(mission) && !IsOutOfReach(mission));

    public bool AnyToCollect => Running.Any(mission => StatusOf(mission) == UserMissionStatus.Achieved);

    /// <summary>Those too that the player doesn't see yet: nothing done is lost.</summary>
    IEnumerable<Mission> Counting => player.Content.Home.Missions.Where(mission => mission.IsRunning(player.Now));

    public void Count(MissionActionType action, int times = 1) => Count(mission => mission.Action == action, times);

    public void CountQuest(int questId) => Count(mission => mission.CountsQuest(questId), times: 1);

    /// <summary>A friend who leaves again has counted.</summary>
    public void CountFriends()
    {
        int friends = player.Friends.All.Count;
        foreach (var record in Counting.Where(mission => mission.Action == MissionActionType.HaveFriends).Select(Keep).ToList())
            record.count = Math.Max(record.count, friends);
    }

    /// <summary>Takes a monster's count of kin before and after: some lines need two for one limit break.</summary>
    public void CountLimitOver(LimitOverModel rule, int before, int after) =>
        Count(MissionActionType.LimitOver, rule.GetSteps(after) - rule.GetSteps(before));

    /// <summary>How often the player has ever done that, as the missions that have been there from the first day have counted it.</summary>
    public int CountInAll(MissionActionType action) => player.Content.Home.Missions
        .Where(mission => mission.Action == action && mission is { IsDaily: false, startAt: "" })
        .Select(CountOf).DefaultIfEmpty().Max();

    /// <summary>Opening a page is the one thing that only the client can see.</summary>
    public void ReportOpened(Mission mission)
    {
        if (mission.Action != MissionActionType.OpenUrl) throw Refusal.Invalid("The server counts this mission by itself.");
        Keep(mission).count = mission.row.requireCount;
    }

    public void Collect(Mission mission)
    {
        if (StatusOf(mission) != UserMissionStatus.Achieved)
            throw Refusal.Notify(RefusalCode.MissionNotAchieved, "There is nothing to collect.");
        var record = Keep(mission);
        record.received = true;
        if (mission.IsDaily) record.paid.Add(record.day);

        if (MissionReceiveRewardResponse.HasPlaceFor(mission.reward.Kind)) player.Belongings.Give(mission.reward);
        else player.PresentBox.Send(mission.reward, new(mission.row.nameJP, mission.row.nameEN), keeps: null);
    }

    /// <summary>Days and events end at hours when few are looking. What was achieved by then has been earned, and comes as a present.</summary>
    public void SendUncollected()
    {
        foreach (var record in player.MissionRecords.OfAllRuns)
        {
            if (player.Content.Home.Missions.Find(record.missionId) is not { } mission) continue;
            if (mission.IsDaily)
            {
                foreach (int day in record.DaysWith(mission.row.requireCount).Where(day => day != GameDay.Of(player.Now) && !record.paid.Has(day)))
                {
                    record.paid.Add(day);
                    Send(mission);
                }
            }
            else if (!record.received && record.count >= mission.row.requireCount && HasEnded(mission, record))
            {
                record.received = true;
                Send(mission);
            }
        }

        void Send(Mission mission)
        {
            var name = new Bilingual(mission.row.nameJP, mission.row.nameEN);
            player.PresentBox.Send(mission.reward, player.Texts.Get("PRESENT_MISSION", name), UncollectedKeeps);
        }
    }

    public UserMissionModel ProgressOf(Mission mission) => new()
    {
        id = (ulong)mission.row.id,
        missionId = mission.row.id,
        count = CountOf(mission),
        status = StatusOf(mission),
        expireAt = WireTime.LastSecondBefore(mission.IsDaily ? WireTime.Format(GameDay.EndOf(player.Now)) : mission.endAt),
    };

    /// <summary>Not for daily ones.</summary>
    bool HasEnded(Mission mission, MissionRecord record) =>
        WireTime.Parse(mission.endAt) is { } end && player.MissionRecords.CompareToPresent(record, mission.row.id) switch
        {
            < 0 => true,
            0 => end <= player.Now,
            > 0 => false,
        };

    void Count(Func<Mission, bool> isMeant, int times)
    {
        // All are brought level before the first goes on.
        foreach (var record in Counting.Where(isMeant).Select(Keep).ToList()) record.count += times;
    }

    /// <summary>Whoever has begun a mission by themselves need not wait for it.</summary>
    bool IsOpen(Mission mission) =>
        mission.after == 0 || CountOf(mission) > 0 || StatusOf(player.Content.Home.Missions[mission.after]) != UserMissionStatus.NotAchieved;

    /// <summary>While the arena is switched off, nobody can fight there. What was achieved before still pays.</summary>
    bool IsOutOfReach(Mission mission) => mission.Action == MissionActionType.EventArena
        && !Arena.IsSwitchedOn(player.Content) && StatusOf(mission) == UserMissionStatus.NotAchieved;

    UserMissionStatus StatusOf(Mission mission) =>
        WasPaid(mission) ? UserMissionStatus.ReceivedReward
        : CountOf(mission) >= mission.row.requireCount ? UserMissionStatus.Achieved
        : UserMissionStatus.NotAchieved;

    bool WasPaid(Mission mission) =>
        RecordOf(mission) is { received: true } || player.MissionRecords.Find(mission.row.id)?.paid.Has(DayOf(mission)) is true;

    int CountOf(Mission mission) => mission.Action switch
    {
        MissionActionType.FillMonsterBook => player.Book.Count(),
        MissionActionType.HaveFriends => Math.Max(player.Friends.All.Count, CountOfRow(mission)),
        _ => CountOfRow(mission),
    };

    /// <summary>All steps of a row count the same. One that the tables have added since is level with the others.</summary>
    int CountOfRow(Mission mission) => player.Content.Home.MissionRows[mission.RowId]
        .Where(step => step.startAt == mission.startAt)
        .Max(step => player.MissionRecords.Find(step.row.id)?.CountOn(DayOf(step)) ?? 0);

    int DayOf(Mission mission) => mission.IsDaily ? GameDay.Of(player.Now) : 0;

    MissionRecord? RecordOf(Mission mission) =>
        player.MissionRecords.Find(mission.row.id) is { } record && record.day == DayOf(mission) ? record : null;

    MissionRecord Keep(Mission mission)
    {
        int count = CountOfRow(mission);
        var record = player.MissionRecords.FindOrAdd(mission.row.id, () => new MissionRecord { missionId = mission.row.id, day = DayOf(mission) });
        record.TurnTo(DayOf(mission));
        record.count = count;
        return record;
    }
}
