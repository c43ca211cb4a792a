namespace Quillmoor.Screens;

/// <summary>The filter dialog of a list of stars.</summary>
public sealed class StarFilterContext : MonsterFilterContext;
