namespace Quillmoor.Screens;

/// <summary>The first page of the star box: the list, or how to come by a first star.</summary>
public sealed partial class StarBoxContext(StarBoxListContext list) : Context
{
    [EventMethod("SelectBack")] public Action? OnSelectBackEvent;

    [PropertyName] public partial StarBoxListContext List { get; set; } = list;

    /// <summary>Whether the player owns any, whatever the filter lets through.</summary>
    [PropertyName] public partial bool HasStars { get; set; }
}
