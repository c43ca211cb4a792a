/*
 * Holds the player's own account row, with the rank table and the gem counts nested in it.
 */
namespace Quillmoor.Protocol;

/// <summary>The player.</summary>
[Updatable]
public sealed partial class UserModel
{
    public ulong id;
    public string name = "";
    public int rank;
    public int energy;
    public int exp;
    public int gold;
    public int point;
    public int totalHatchedEggCount;
    public string mainWalletAddress = "";
    public int langType; // LanguageType
    public string birthdate = "";
    public bool hasNewNotification;
    public bool hasAchievedMission;
    public bool isRankUp;
    public int monsterCountInMonsterBox;
    public string startRecoveryEnergyAt = "";
    public string endRecoveryEnergyAt = "";
    public string normalEggEndIncubateAt = "";
    public PlayerRankModel[] playerRanks = [];
    /// <summary>
    /// Starts with every count at zero, not null. Its totals leave out gems paid for on iOS.
    /// </summary>
    public GemModel gem = new();

    /// <summary>
    /// The cast checks nothing: a number without a named LanguageType passes through as it is.
    /// </summary>
    public LanguageType CastLangType => (LanguageType)langType;
}
