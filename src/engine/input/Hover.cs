namespace Quillmoor.Engine;

/// <summary>How something that can be pressed answers the pointer above it. Only its picture changes, never where it is hit.</summary>
public enum Hover
{
    None,

    /// <summary>The surfaces in it get warmer or lighter, and the pictures brighter.</summary>
    Lit,

    /// <summary>Lit, and a little higher; what is small also grows.</summary>
    Raised,
}
