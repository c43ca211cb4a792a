namespace Quillmoor.Screens;

/// <summary>Advice after a lost quest, and the ways on from it.</summary>
public sealed partial class IngameLostResultContext : Context
{
    [EventMethod] public Action? SelectQuest;
    [EventMethod] public Action? SelectRetry;

    /// <summary>A switch that is easily forgotten has had its part in the defeat.</summary>
    [PropertyName] public partial bool HasSavedSkills { get; set; }

    /// <summary>The player holds a scroll that somebody in the party could read.</summary>
    [PropertyName] public partial bool HasSkillScroll { get; set; }
}
