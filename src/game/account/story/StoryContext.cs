namespace Quillmoor.Screens;

/// <summary>One of the story's stacked pictures.</summary>
public partial class StoryPictureContext : Context
{
    [PropertyName] public partial string AssetName { get; set; } = "";
    [PropertyName] public partial float Alpha { get; set; }
}

/// <summary>A picture story, told one page at a time.</summary>
public partial class StoryContext : Context
{
    [EventMethod("SelectNext")] public Action? SelectNextEvent;
    [EventMethod("SelectSkip")] public Action? SelectSkipEvent;
    public Action? SelectHurry;

    /// <summary>Three, which take turns: the one that fades, the one that shows, and the next, which loads meanwhile.</summary>
    [PropertyName] public partial Collection<StoryPictureContext> Pictures { get; }

    [PropertyName] public partial string StoryText { get; set; } = "";
    [PropertyName] public partial int PageNumber { get; set; }
    [PropertyName] public partial int PageCount { get; set; }
    [PropertyName] public partial bool IsNextButtonActive { get; set; }

    /// <summary>The element that types the text out.</summary>
    [PropertyName] public partial SceneObject? Typewriter { get; }

    [EventMethod("SelectPage")] void OnSelectPage() => (IsNextButtonActive ? SelectNextEvent : SelectHurry).SafeInvoke();
}
