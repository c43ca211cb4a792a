namespace Quillmoor.Shell;

/// <summary>Notices that the player is back after a while, and may have played on another device meanwhile.</summary>
sealed class ReturnWatch
{
    static readonly TimeSpan Absence = TimeSpan.FromMinutes(5);

    readonly Pointer pointer = Stage.Service<Pointer>();
    readonly Keyboard keyboard = Stage.Service<Keyboard>();
    DateTime lastSeen = Time.UtcNow;
    Vector2 lastPosition;

    public bool IsAway => Time.UtcNow - lastSeen > Absence;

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
