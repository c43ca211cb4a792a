/*
 * Fills a list with one entry per step of a mission group when it is constructed, and closes on
 * command.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>All steps of one group of missions, collected or not.</summary>
public sealed partial class MissionStepsContext : Context
{
    /// <summary>
    /// The order is that of the master data's ids; an id that finds no mission is dropped by
    /// OfType.
    /// </summary>
    public MissionStepsContext(string groupId) => MissionGroups.AddRange(Master.GetMissionIdListByMissionGroupId(groupId)
        .Select(Master.GetMission).OfType<MissionModel>().Select(mission => new MissionGroupContext(mission)));

    [PropertyName] public partial Collection<MissionGroupContext> MissionGroups { get; }

    [EventMethod] void SelectClose() => Close();
}
