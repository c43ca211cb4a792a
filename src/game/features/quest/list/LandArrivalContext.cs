namespace Quillmoor.Screens;

/// <summary>A land that the player reaches for the first time: the whole of it is seen, before its quests are listed.</summary>
public sealed partial class LandArrivalContext(string land, string name) : AwaitedContext
{
    [PropertyName] public partial string Land { get; set; } = land;
    [PropertyName] public partial string Name { get; set; } = name;

    [EventMethod] void GoOn() => Close();
}
