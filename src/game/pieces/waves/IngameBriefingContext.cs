namespace Quillmoor.Screens;

/// <summary>What lies over the field until the party arrives. All of it is in the view.</summary>
public sealed class IngameBriefingContext : Context;
