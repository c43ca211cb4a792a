namespace Quillmoor.Shell;

/// <summary>A list from which the player picks one line.</summary>
public sealed partial class SelectItemListContext : Context
{
    public const int MostWithoutScrolling = 10;

    /// <summary>Runs when the player leaves without a choice.</summary>
    public Action? OnSelectCloseEvent;

    [PropertyName] public partial string Title { get; set; } = "";
    [PropertyName] public partial Collection<SelectItemContext> SelectItemList { get; }

    /// <summary>Whether there are so many choices that they get the tall window.</summary>
    [PropertyName] public partial bool IsLong { get; set; }

    // The list closes itself instead of adding to the choices' actions: they are the caller's, and may serve another list.
    [EventMethod]
    void OnSelect(SelectItemContext choice)
    {
        choice.OnSelectEvent.SafeInvoke();
        Close();
    }

    [EventMethod]
    void OnSelectClose()
    {
        OnSelectCloseEvent.SafeInvoke();
        Close();
    }
}

/// <summary>One line to pick.</summary>
public sealed partial class SelectItemContext : Context
{
    public Action? OnSelectEvent;

    [PropertyName] public partial string Text { get; set; } = "";

    /// <summary>Whether this is the current choice.</summary>
    [PropertyName] public partial bool IsCheck { get; set; }
}
