namespace Quillmoor.Screens;

/// <summary>The stall, which stands behind every page of the exchange.</summary>
public sealed partial class ExchangeContext : Context
{
    [EventMethod("SelectBack")] public Action? OnSelectBackEvent;

    /// <summary>The keeper's greeting and the way out, which belong to the list of offers.</summary>
    [PropertyName] public partial bool ShowFooter { get; set; }
}
