namespace Quillmoor.Engine;

/// <summary>Makes its object swallow the taps meant for what lies below it, even where it draws nothing.</summary>
public sealed class Cover : Component;
