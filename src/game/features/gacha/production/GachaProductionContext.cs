namespace Quillmoor.Screens;

/// <summary>The show of a draw: an acorn that waits for a tap, and the ring of eggs that comes out of it.</summary>
public sealed partial class GachaProductionContext : Context
{
    [EventMethod("Hurry")] public Action? SelectHurry;
    [EventMethod("Skip")] public Action? SelectSkip;

    /// <summary>Which opening plays: 1, or the finer 2 and 3 when something rare has fallen.</summary>
    [PropertyName] public partial int PerformanceId { get; set; }

    [PropertyName] public partial bool IsStarted { get; set; }

    /// <summary>The opening has played to its end.</summary>
    public bool IsEnded { get; private set; }

    [PropertyName] public partial Collection<GachaResultContentContext> Contents { get; }

    [EventMethod] void Start() => IsStarted = true;
    [EventMethod(Owed = true)] void End() => IsEnded = true;
}
