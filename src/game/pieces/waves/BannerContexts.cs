namespace Quillmoor.Screens;

/// <summary>What lies over the field until the party arrives. All of it is in the view.</summary>
public sealed class IngameBriefingContext : Context;

/// <summary>What the banners of a battle's end lie on. It stays until the result hides the field, which is not to be seen lit again.</summary>
public sealed partial class IngameDuskContext : Context
{
    [PropertyName] public partial bool IsWin { get; set; }
    [PropertyName] public partial bool IsChallenge { get; set; }
}

/// <summary>The banner over a won quest.</summary>
public sealed partial class IngameClearContext : Context
{
    /// <summary>A challenge ends with this banner even when the whole party has fallen, so it has words of its own.</summary>
    [PropertyName] public partial bool IsChallenge { get; set; }

    /// <summary>The words stand higher, above the strip that covers the foot of the screen while the game plays itself.</summary>
    [PropertyName] public partial bool IsRaised { get; set; } = ShellServices.AutoPlay is { IsPlaying: true };
}

/// <summary>The banner over a lost quest.</summary>
public sealed class IngameLoseContext : Context;
