namespace Quillmoor.Screens;

/// <summary>One page of the missions of a tab.</summary>
public sealed partial class MissionSceneContext : PagedContext
{
    public Action<MissionType>? SelectTab;
    public Action<MissionContext>? SelectMission;
    public Action? SelectBack;

    /// <summary>Where that leads, so the button shows it: the player may have come from elsewhere.</summary>
    [PropertyName] public partial bool LeadsHome { get; set; }

    [PropertyName] public partial MissionType CurrentMissionType { get; set; } = MissionType.Daily;
    [PropertyName] public partial Collection<MissionContext> Missions { get; }
    [PropertyName] public partial bool IsEmpty { get; set; }

    // The home says only that a reward waits, not on which tab.
    [PropertyName] public partial bool HasDailyReward { get; set; }
    [PropertyName] public partial bool HasMainReward { get; set; }
    [PropertyName] public partial bool HasLimitedReward { get; set; }

    [EventMethod] void SelectDaily() => Do(SelectTab, MissionType.Daily);

    [EventMethod] void SelectMain() => Do(SelectTab, MissionType.Main);

    [EventMethod] void SelectLimited() => Do(SelectTab, MissionType.Limited);

    [EventMethod("SelectMission")] void OnSelectMission(MissionContext row) => Do(SelectMission, row);

    [EventMethod("SelectBack")] void OnSelectBack() => Do(SelectBack);
}
