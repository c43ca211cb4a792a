using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The first page of the star box: the list, or how to come by a first star.</summary>
public sealed partial class StarBoxContext : Context
{
    [EventMethod("SelectBack")] public Action? OnSelectBackEvent;

    public StarBoxContext(StarBoxListContext list)
    {
        List = list;
        list.PageShown += ShowWhetherAny;
        ShowWhetherAny();
    }

    [PropertyName] public partial StarBoxListContext List { get; set; }

    /// <summary>Whether the player owns none, whatever the filter lets through. Not before the server has said so.</summary>
    [PropertyName] public partial bool HasNoStars { get; set; }

    void ShowWhetherAny() => HasNoStars = User is { KnowsAllStars: true, HasStars: false };
}
