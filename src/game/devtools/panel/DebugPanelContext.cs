namespace Quillmoor.Screens;

/// <summary>The debug panel and its handle, which lie over every scene.</summary>
public sealed partial class DebugPanelContext : Context
{
    public const string SearchCategory = "Search";

    readonly List<OptionContext> options = [];

    public static DebugPanelContext Current => Stage.Service<DebugPanelContext>();

    [PropertyName] public partial bool IsShown { get; set; }
    [PropertyName] public partial bool IsOnSearchTab { get; set; }
    [PropertyName] public partial Collection<OptionCategoryContext> Categories { get; }
    [PropertyName] public partial Collection<OptionContext> SearchOptions { get; }

    /// <summary>What the first tab's options last had to say.</summary>
    [PropertyName] public partial string DebugText { get; set; } = "";

    /// <summary>What the second tab has found.</summary>
    [PropertyName] public partial string SearchText { get; set; } = "";

    public void AddOptionContainer(OptionContainer container)
    {
        options.AddRange(OptionContext.AllOf(container));
        var categories = options.OrderBy(each => each.Option.Sort).ThenBy(each => each.Option.Line).ToLookup(each => each.Option.Category);
        SearchOptions.Refill(categories[SearchCategory]);
        Categories.Refill(categories
            .Where(category => category.Key != SearchCategory)
            .OrderBy(category => category.Key, StringComparer.Ordinal)
            .Select(category => new OptionCategoryContext(category)));
    }

    [EventMethod]
    void SelectOpen()
    {
        options.ForEach(option => option.ShowValue());
        IsShown = true;
    }

    [EventMethod] void SelectClose() => IsShown = false;

    [EventMethod] void SelectOptionsTab() => IsOnSearchTab = false;

    [EventMethod] void SelectSearchTab() => IsOnSearchTab = true;
}

/// <summary>The options of one category, under its name.</summary>
public sealed partial class OptionCategoryContext : Context
{
    public OptionCategoryContext(IGrouping<string, OptionContext> category)
    {
        Name = category.Key;
        Options.AddRange(category);
    }

    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial Collection<OptionContext> Options { get; }
}

/// <summary>The panel, as the hub offers it.</summary>
public static class DebugPanelWindows
{
    extension(SystemManager hub)
    {
        /// <summary>Shows the text under the panel's options, in place of the one before.</summary>
        public void AddDebugText(string text) => DebugPanelContext.Current.DebugText = text;
    }
}
