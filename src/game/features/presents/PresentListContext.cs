namespace Quillmoor.Screens;

/// <summary>One page of the presents that wait, or of those that were taken.</summary>
public sealed partial class PresentListContext : PagedContext
{
    public Action? SelectNotReceivedPresentsEvent;
    public Action? SelectReceivedPresentsEvent;
    public Action<PresentContext>? SelectReceiveEvent;
    public Action? SelectBulkReceiveEvent;
    [EventMethod(Owed = true)] public Action? Closed;

    [PropertyName] public partial ReceiveType CurrentReceiveType { get; set; } = ReceiveType.NotReceived;
    [PropertyName] public partial Collection<PresentContext> Presents { get; }
    [PropertyName] public partial bool IsLoading { get; set; }
    [PropertyName] public partial bool IsPresentsEmpty { get; set; }
    [PropertyName] public partial bool IsReceivedPresentsEmpty { get; set; }
    [PropertyName] public partial bool CanBulkReceive { get; set; }

    /// <summary>Why the page can't be taken as a whole, though presents wait on it.</summary>
    [PropertyName] public partial bool HasOnlyTickets { get; set; }

    [EventMethod] void SelectNotReceivedPresents() => Do(SelectNotReceivedPresentsEvent);

    [EventMethod] void SelectReceivedPresents() => Do(SelectReceivedPresentsEvent);

    [EventMethod] void SelectReceive(PresentContext present) => Do(SelectReceiveEvent, present);

    [EventMethod] void SelectBulkReceive() => Do(SelectBulkReceiveEvent);

    [EventMethod] void SelectClose() => Close();
}
