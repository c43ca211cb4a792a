namespace Quillmoor.Engine;

/// <summary>The parts of a frame, in their order.</summary>
public enum Phase { Input, Arrivals, Starts, Updates, Routines, Motion, Layout, Draw }

/// <summary>A service that has work to do in every frame.</summary>
public interface IFrameSystem
{
    Phase Phase { get; }

    /// <summary>Whether something runs in it that may show in any frame, though neither player nor clock bring it.</summary>
    bool IsUnderWay => false;

    void Step();
}
