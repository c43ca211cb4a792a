namespace Quillmoor.Screens;

/// <summary>The open gachas, and after them a glimpse of the exchange.</summary>
public sealed partial class GachaListContext : Context
{
    [EventMethod("SelectBack")] public Action? SelectBackEvent;
    [EventMethod("SelectPresentList")] public Action? SelectPresentListEvent;

    [PropertyName] public partial Collection<Context> Gachas { get; }
    [PropertyName] public partial bool IsEmpty { get; set; }
    [PropertyName] public partial bool IsNotReceivedPresentsExist { get; set; }
}
