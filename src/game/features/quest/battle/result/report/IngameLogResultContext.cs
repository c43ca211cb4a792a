namespace Quillmoor.Screens;

/// <summary>The whole battle to read again, from its first turn.</summary>
public sealed partial class IngameLogResultContext : Context
{
    [EventMethod] public Action? SelectNext;

    /// <param name="log">Oldest first.</param>
    public IngameLogResultContext(IReadOnlyList<Context> log) => LogContents.Refill(log);

    [PropertyName] public partial Collection<Context> LogContents { get; }
}
