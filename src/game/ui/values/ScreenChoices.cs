namespace Quillmoor.UI;

/// <summary>One of the player's three parties for quests.</summary>
public enum PartyNumber { One = 1, Two, Three }

/// <summary>One of the three parties with which the player goes into a match.</summary>
public enum PvpPartyNumber { One = 1, Two, Three }

/// <summary>The tabs of the quest list.</summary>
public enum QuestType { Main = 1, Event }

/// <summary>What a gacha features.</summary>
public enum PickUpContentType { Monster, Item }

/// <summary>What a draw has brought.</summary>
public enum ResultContentType { Monster, Item, Ticket }
