namespace Quillmoor.Screens;

/// <summary>The banner over a won quest.</summary>
public sealed class IngameClearContext : Context;

/// <summary>The banner over a lost quest.</summary>
public sealed class IngameLoseContext : Context;
