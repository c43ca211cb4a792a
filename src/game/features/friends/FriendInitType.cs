namespace Quillmoor.Screens;

/// <summary>What the friend scene opens on. The last two also say where its back button leads.</summary>
public enum FriendInitType { List, Request, Search, Leader, FromPvp, FromEventArena }
