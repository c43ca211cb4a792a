/*
 * Carries one listener's callbacks, or those of several merged kind by kind. A Collection holds
 * one such bundle, which Context extends with + and reduces with -; both build a new bundle and
 * leave their operands unchanged.
 */
namespace Quillmoor.DataBind;

/// <summary>What a listener wants to hear of a <see cref="Collection"/>: one callback for each kind of change.</summary>
public sealed class CollectionEvent
{
    /// <summary>
    /// Can be shared by all lists, because its callbacks are null and init-only.
    /// </summary>
    public static readonly CollectionEvent None = new();

    public Action<object?>? OnAddItem { get; init; }
    /// <summary>
    /// A range is reported only here, not through OnAddItem as well, so a listener needs both.
    /// </summary>
    public Action<IReadOnlyList<object?>>? OnAddRangeItem { get; init; }
    public Action<object?>? OnRemoveItem { get; init; }
    public Action? OnClearItem { get; init; }
    public Action<int, object?>? OnSetItem { get; init; }
    public Action<int, object?>? OnInsertItem { get; init; }
    /// <summary>
    /// Called once, after the whole batch is in: (0, a), (0, b) leaves b before a.
    /// </summary>
    public Action<IReadOnlyList<(int Index, object? Item)>>? OnInsertRangeItem { get; init; }

    public static CollectionEvent operator +(CollectionEvent left, CollectionEvent right) => new()
    {
        OnAddItem = left.OnAddItem + right.OnAddItem,
        OnAddRangeItem = left.OnAddRangeItem + right.OnAddRangeItem,
        OnRemoveItem = left.OnRemoveItem + right.OnRemoveItem,
        OnClearItem = left.OnClearItem + right.OnClearItem,
        OnSetItem = left.OnSetItem + right.OnSetItem,
        OnInsertItem = left.OnInsertItem + right.OnInsertItem,
        OnInsertRangeItem = left.OnInsertRangeItem + right.OnInsertRangeItem,
    };

    /// <summary>
    /// Delegates match by target and method, so unregistering needs equal callbacks, not the same
    /// bundle; unmatched ones change nothing.
    /// </summary>
    public static CollectionEvent operator -(CollectionEvent left, CollectionEvent right) => new()
    {
        OnAddItem = left.OnAddItem - right.OnAddItem,
        OnAddRangeItem = left.OnAddRangeItem - right.OnAddRangeItem,
        OnRemoveItem = left.OnRemoveItem - right.OnRemoveItem,
        OnClearItem = left.OnClearItem - right.OnClearItem,
        OnSetItem = left.OnSetItem - right.OnSetItem,
        OnInsertItem = left.OnInsertItem - right.OnInsertItem,
        OnInsertRangeItem = left.OnInsertRangeItem - right.OnInsertRangeItem,
    };
}
