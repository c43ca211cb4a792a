namespace Quillmoor.Engine;

/// <summary>Where the pointer is and what it has done since it went down. Places are in canvas units, y downwards.</summary>
public sealed class PointerEvent
{
    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }

    /// <summary>The way since the last event.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>The pointer has moved too far for a tap.</summary>
    public bool WasDragged { get; internal set; }

    /// <summary>The player has not let go: the window has lost the focus, or what was dragged has been hidden.</summary>
    public bool WasCancelled { get; internal set; }

    /// <summary>Since it went down, the pointer has moved more across than up or down.</summary>
    public bool IsSideways => MathF.Abs(Position.X - PressPosition.X) > MathF.Abs(Position.Y - PressPosition.Y);

    /// <summary>The object that heard the pointer go down and has not yet heard it go up.</summary>
    public SceneObject? Pressed { get; internal set; }

    public SceneObject? Dragged { get; internal set; }
}
