namespace Quillmoor.Shell;

/// <summary>A list of items. Whoever opens it decides which of them can be used, and what using one does.</summary>
public sealed partial class ItemBoxDialogContext : Context
{
    /// <summary>Runs when the player closes the box, not when its owner does.</summary>
    public Action? SelectClose;

    [PropertyName] public partial Collection<ItemBoxContentContext> Items { get; }
    [PropertyName] public partial string Title { get; set; } = "";
    [PropertyName] public partial string EmptyText { get; set; } = "";
    [PropertyName] public partial bool IsEmpty { get; set; }

    [EventMethod("SelectClose")]
    void OnSelectClose()
    {
        Close();
        SelectClose.SafeInvoke();
    }
}
