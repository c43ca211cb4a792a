namespace Quillmoor.Engine;

/// <summary>Something that shows words. Plays read them, and the check finds those that don't fit.</summary>
public interface IReadable
{
    /// <summary>Without tags.</summary>
    string PlainText { get; }

    /// <summary>Whether the words end in "…" for want of room.</summary>
    bool IsCut { get; }

    /// <summary>Whether a word is broken in the middle for want of room; never where there is only one line.</summary>
    bool BreaksWord => false;
}
