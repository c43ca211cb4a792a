namespace Quillmoor.Screens;

/// <summary>The banner over a won quest.</summary>
public sealed partial class IngameClearContext : Context
{
    /// <summary>A challenge ends with this banner even when the whole party has fallen, so it has words of its own.</summary>
    [PropertyName] public partial bool IsChallenge { get; set; }
}

/// <summary>The banner over a lost quest.</summary>
public sealed class IngameLoseContext : Context;
