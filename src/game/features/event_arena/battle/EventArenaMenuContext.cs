namespace Quillmoor.Screens;

/// <summary>The screen of an arena battle. With one party a side there is nothing to choose, so the log fills its footer.</summary>
public sealed class EventArenaMenuContext : DuelHudContext;
