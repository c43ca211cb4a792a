namespace Quillmoor.Screens;

/// <summary>The show of an evolution. The portrait is that of what the monster has become.</summary>
public sealed partial class EvolutionResultContext : PortraitContext
{
    [EventMethod] public Action? SelectShare;
    [EventMethod] public Action? SelectNext;

    [PropertyName] public partial string BeforeMonsterAssetName { get; set; } = "";
    [PropertyName] public partial string DialogText { get; set; } = "";

    [PropertyName] public partial string Outlook { get; set; } = "";

    /// <summary>With what the new form has gained, or what the star can give.</summary>
    [PropertyName] public partial StatsContext Stats { get; set; } = new();

    [PropertyName] public partial bool IsPlaying { get; set; }
    [PropertyName] public partial bool IsEnd { get; set; }

    [ViewEvent] public partial void Play(Action? done);
}
