namespace Quillmoor.Screens;

/// <summary>One page of the missions of a tab.</summary>
public sealed partial class MissionSceneContext : PagedContext
{
    public Action<MissionType>? OnSelectTab;
    public Action<MissionContext>? OnSelectMission;
    public Action? OnSelectBack;

    [PropertyName] public partial MissionType CurrentMissionType { get; set; } = MissionType.Daily;
    [PropertyName] public partial Collection<MissionContext> Missions { get; }
    [PropertyName] public partial bool IsEmpty { get; set; }

    [EventMethod] void SelectDaily() => Do(OnSelectTab, MissionType.Daily);

    [EventMethod] void SelectMain() => Do(OnSelectTab, MissionType.Main);

    [EventMethod] void SelectLimited() => Do(OnSelectTab, MissionType.Limited);

    [EventMethod] void SelectMission(MissionContext row) => Do(OnSelectMission, row);

    [EventMethod] void SelectBack() => Do(OnSelectBack);
}
