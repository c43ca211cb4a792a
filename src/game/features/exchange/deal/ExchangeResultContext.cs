namespace Quillmoor.Screens;

/// <summary>What a trade has brought.</summary>
public sealed partial class ExchangeResultContext(ExchangeModel offer) : Context
{
    [EventMethod("SelectOK")] public Action? OnSelectOKEvent;

    [PropertyName] public partial ExchangeProductContext Product { get; set; } = new(offer);
}

/// <summary>The caption over it.</summary>
public sealed partial class ExchangeResultTextContext : Context
{
    [ViewEvent] public partial void PlaySuccess(Action? done);
}
