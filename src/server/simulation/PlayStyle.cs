namespace Quillmoor.Server;

/// <summary>How a simulated player goes about the game.</summary>
public sealed record PlayStyle(string Name)
{
    public static readonly PlayStyle Sensible = new("sensible");
    public static readonly PlayStyle Hasty = new("hasty") { IsCareful = false, Watches = false };
    public static readonly PlayStyle Loyal = new("loyal") { Draws = false, KeepsStarters = true };
    public static readonly PlayStyle Unlucky = new("unlucky") { IsUnlucky = true };
    public static readonly PlayStyle Idle = new("idle") { Raises = false };

    public static readonly IReadOnlyList<PlayStyle> All = [Sensible, Hasty, Loyal, Unlucky, Idle];

    /// <summary>Spends gems and tickets at the standard gacha.</summary>
    public bool Draws { get; init; } = true;

    /// <summary>Feeds, evolves, equips stars and upgrades formations.</summary>
    public bool Raises { get; init; } = true;

    /// <summary>After a narrow win, practises before going on. The others go on until they lose.</summary>
    public bool IsCareful { get; init; } = true;

    /// <summary>Looks on when a quest is new. The others skip every battle.</summary>
    public bool Watches { get; init; } = true;

    public bool KeepsStarters { get; init; }

    /// <summary>Every gacha, ticket and egg of the world tree gives its lowest rarity.</summary>
    public bool IsUnlucky { get; init; }
}
