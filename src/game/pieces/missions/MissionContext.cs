using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>A group of missions as one row: the step that counts now, how far the player is, and what it pays.</summary>
public sealed partial class MissionContext : MissionGroupContext
{
    MissionContext(MissionModel mission, UserMissionModel record, int progress) : base(mission)
    {
        Mission = mission;
        Record = record;
        Progress = progress;
        ProgressMax = mission.requireCount;
        ProgressRate = ProgressMax > 0 ? (float)Progress / ProgressMax : 1;
        IsShowDetailButton = Master.GetMissionIdListByMissionGroupId(mission.MissionGroupID).Count > 1;
        IsToOpen = Status == UserMissionStatus.NotAchieved && mission.actionType == MissionActionType.OpenUrl;
        IsButtonActive = IsToOpen || Status == UserMissionStatus.Achieved;
        IsExistExpireAt = UtcExpireAt is not null;
        if (UtcExpireAt is not { } end) return;
        EXPIRE_AT_TEXT = Texts.Format(MissionTexts.LabelAndTime, Texts.Get(MissionTexts.Until), end.ToLanguageTime().ToDisplayTime());
        EndsAt = end;
        EndsWithinADay = (end - Time.UtcNow).TotalDays <= 1;
    }

    public MissionModel Mission { get; }
    public UserMissionModel Record { get; }
    public DateTime? UtcExpireAt => WireTime.Parse(Record.expireAt);

    [PropertyName] public partial int Progress { get; set; }
    [PropertyName] public partial int ProgressMax { get; set; }
    [PropertyName] public partial float ProgressRate { get; set; }
    [PropertyName] public partial bool IsShowDetailButton { get; set; }
    [PropertyName] public partial bool IsButtonActive { get; set; }

    /// <summary>All that it asks is to open its page, which the row's button does.</summary>
    [PropertyName] public partial bool IsToOpen { get; set; }

    [PropertyName] public partial bool IsExistExpireAt { get; set; }
    [PropertyName] public partial string EXPIRE_AT_TEXT { get; set; } = "";
    [PropertyName] public partial DateTime EndsAt { get; set; }

    /// <summary>Then the hours that are left say more than a date.</summary>
    [PropertyName] public partial bool EndsWithinADay { get; set; }

    /// <summary>Asks for the missions and the player's progress: an event may have begun since, or a battle have counted.</summary>
    public static IEnumerator Fetch(PageCalls calls)
    {
        yield return calls.Ask(new MissionMasterListApi());
        yield return calls.Ask(new MissionAllUserListApi());
    }

    /// <summary>The row for the player's records of one group, smallest step first; null without any.</summary>
    public static MissionContext? Of(List<UserMissionModel> steps)
    {
        var shown = FirstWith(UserMissionStatus.Achieved) ?? FirstWith(UserMissionStatus.NotAchieved) ?? steps.LastOrDefault();

        // A server need not go on counting a step that is achieved; the last one has counted furthest.
        return shown is not null && Master.GetMission(shown.missionId) is { } mission ? new(mission, shown, steps[^1].count) : null;

        UserMissionModel? FirstWith(UserMissionStatus status) => steps.Find(step => step.status == status);
    }

    /// <summary>A row for each group of these missions: first what can be claimed, then opened, then the rest, the finished last.</summary>
    public static List<MissionContext> ListOf(IEnumerable<MissionModel> missions, bool keepsFinished) =>
    [
        .. missions.Select(mission => mission.MissionGroupID).Distinct()
            .Select(group => Of([.. Master.GetMissionIdListByMissionGroupId(group).Select(User.GetUserMission).OfType<UserMissionModel>()]))
            .OfType<MissionContext>()
            .Where(row => keepsFinished || row.Status != UserMissionStatus.ReceivedReward)
            .OrderBy(row => (row.Status != UserMissionStatus.Achieved, !row.IsToOpen, row.Status == UserMissionStatus.ReceivedReward)),
    ];

    [EventMethod("ShowDetail")]
    void OnSelectShowDetail() => Hub.OpenInPlaceOfHeader(new MissionStepsContext(Mission.MissionGroupID), this.WindowLayer);
}
