namespace Quillmoor.Protocol;

/// <summary>What the rows of all rankings have in common, each under its own names on the wire.</summary>
public interface IRankingEntry
{
    /// <summary>From 1; 0 for a player who has no place yet.</summary>
    int Place { get; }

    string Name { get; }

    /// <summary>What the ranking is ordered by: rate, wins, damage or items.</summary>
    int Score { get; }

    bool IsOwn { get; }
}
