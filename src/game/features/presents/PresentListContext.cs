namespace Quillmoor.Screens;

/// <summary>One page of the presents that wait, or of those that were taken.</summary>
public sealed partial class PresentListContext : PagedContext
{
    public Action<ReceiveType>? OnSelectTab;
    public Action<PresentContext>? OnSelectReceive;
    public Action? OnSelectBulkReceive;
    public Action? OnClosed;

    [PropertyName] public partial ReceiveType CurrentReceiveType { get; set; } = ReceiveType.NotReceived;
    [PropertyName] public partial Collection<PresentContext> Presents { get; }
    [PropertyName] public partial bool IsLoading { get; set; }
    [PropertyName] public partial bool IsEmpty { get; set; }
    [PropertyName] public partial bool CanBulkReceive { get; set; }

    [EventMethod] void SelectNotReceivedPresents() => Do(OnSelectTab, ReceiveType.NotReceived);

    [EventMethod] void SelectReceivedPresents() => Do(OnSelectTab, ReceiveType.Received);

    [EventMethod] void SelectReceive(PresentContext present) => Do(OnSelectReceive, present);

    [EventMethod] void SelectBulkReceive() => Do(OnSelectBulkReceive);

    [EventMethod] void SelectClose() => Close();

    [EventMethod(Owed = true)] void Closed() => OnClosed.SafeInvoke();
}
