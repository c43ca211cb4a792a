namespace Quillmoor.Protocol;

/// <summary>
/// Nothing in the game uses it, so how the game behaves is decided elsewhere. It is kept for other programs and tools, which call it by
/// name. The build fails when the game uses it after all: then take this mark away.
/// </summary>
[AttributeUsage(
    AttributeTargets.Class | AttributeTargets.Interface | AttributeTargets.Enum | AttributeTargets.Method | AttributeTargets.Property)]
public sealed class UnusedByGameAttribute : Attribute;
