namespace Quillmoor.Protocol;

/// <summary>Another player.</summary>
[Updatable]
public sealed partial class OtherUserModel
{
    public string id = "";
    public string name = "";
}

/// <summary>Another player's standing.</summary>
[Updatable]
public sealed partial class OtherUserPvpBattleSeasonModel
{
    public int rate;
    public int color;
}

/// <summary>A friend who can be challenged.</summary>
public sealed class PvpFriendListUserModel
{
    public string id = "";
    public string name = "";
    public int rate;
    public int leaderMonsterId;
    public RankingPartyModel[] partyList = [];
}

/// <summary>One past battle.</summary>
public sealed class BattleSeasonLogModel
{
    /// <summary>The result of an arena battle that the player has left.</summary>
    public const PvPResultType Cancelled = (PvPResultType)3;

    public string targetUserName = "";
    public int targetRate;
    public PvPResultType result; // or Cancelled
    public int diffRate;
    public string createdAt = "";
    public int[] partyMonsterIdList = [];
    public int color;
    public int secondsElapsed;
}
