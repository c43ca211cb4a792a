namespace Quillmoor.Screens;

/// <summary>The sort menu of a list. Its owner says which keys it offers.</summary>
public partial class MonsterBoxSortContext : Context
{
    public Action<SortKey>? SelectDecide;

    public MonsterBoxSortContext(IEnumerable<SortKey> offered, SortKey current) =>
        Keys.AddRange(offered.Select(key => new SortKeyContext { Key = key, Text = Texts.Get(key.TextKey), IsCurrent = key == current }));

    [PropertyName] public partial Collection<SortKeyContext> Keys { get; }

    [EventMethod]
    void SelectKey(SortKeyContext chosen)
    {
        foreach (var key in Keys) key.IsCurrent = key == chosen;
        Close();
        SelectDecide.SafeInvoke(chosen.Key);
    }

    [EventMethod] void SelectBack() => Close();
}

/// <summary>One button of the sort menu.</summary>
public sealed partial class SortKeyContext : Context
{
    [PropertyName] public partial string Text { get; set; } = "";
    [PropertyName] public partial bool IsCurrent { get; set; }

    public SortKey Key { get; init; }
}
