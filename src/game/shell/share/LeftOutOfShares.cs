namespace Quillmoor.Shell;

/// <summary>Its object can't be seen on the pictures that players share, such as the very button that makes them.</summary>
public sealed class LeftOutOfShares : Component;
