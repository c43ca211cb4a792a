namespace Quillmoor.Engine;

/// <summary>Something that shows words. Plays read them, and the check finds those that don't fit.</summary>
public interface IReadable
{
    /// <summary>Without tags.</summary>
    string PlainText { get; }

    /// <summary>Whether the words end in "…" for want of room.</summary>
    bool IsCut { get; }
}
