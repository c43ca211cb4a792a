namespace Quillmoor.Shell;

/// <summary>Notices that the player is back after a while, and may have played on another device meanwhile.</summary>
sealed class ReturnWatch
{
    static readonly TimeSpan Absence = TimeSpan.FromMinutes(5);

    readonly Pointer pointer = Stage.Service<Pointer>();
    DateTime lastSeen = Time.UtcNow;
    Vector2 lastPosition;

    /// <summary>To be asked in every frame.</summary>
    public bool HasReturned()
    {
        if (pointer.Position == lastPosition && !pointer.WentDown) return false;
        bool wasAway = Time.UtcNow - lastSeen > Absence;
        lastPosition = pointer.Position;
        lastSeen = Time.UtcNow;
        return wasAway;
    }
}
