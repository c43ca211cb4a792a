namespace Quillmoor.Shell;

/// <summary>Notices that the player is back after a while, and may have played on another device meanwhile.</summary>
/// <param name="absence">How long they have been gone at least.</param>
sealed class ReturnWatch(TimeSpan absence)
{
    readonly Pointer pointer = Stage.Service<Pointer>();
    readonly Keyboard keyboard = Stage.Service<Keyboard>();
    DateTime lastSeen = Time.UtcNow;
    Vector2 lastPosition;

    public bool IsAway => Time.UtcNow - lastSeen > absence;

    /// <summary>To be asked in every frame.</summary>
    public bool HasReturned()
    {
        if (pointer.Position == lastPosition && !pointer.WentDown && !keyboard.WentDown) return false;
        bool wasAway = IsAway;
        lastPosition = pointer.Position;
        lastSeen = Time.UtcNow;
        return wasAway;
    }
}
