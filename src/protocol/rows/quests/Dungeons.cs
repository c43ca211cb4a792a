using System.Text.RegularExpressions;

namespace Quillmoor.Protocol;

/// <summary>A series of quests.</summary>
[Updatable]
public sealed partial class DungeonModel
{
    /// <summary>A value of <see cref="damageRankingStatus"/>.</summary>
    public const int ChallengeEnded = 2;

    public int id;
    public string name = "";
    public string nameJP = "";
    public string nameEN = "";
    public string iconAssetName = "";
    public int displayPriority;
    public DungeonType type;
    public int questCount;
    public string questIds = "";
    public string completeRewardIds = "";
    public float campaignEtherTimes;
    public float campaignKappaTimes;
    public float campaignMonsterExpTimes;
    public float campaignGoldTimes;
    public string eventEndAt = "";
    public bool isEvent;
    public bool isOpen;
    public string newsContentId = "";
    public string openAt = "";
    public string closeAt = "";
    public int damageRankingStatus; // 0: no damage challenge, 1: one that runs, 2: one that has ended

    /// <summary>Sorts the dungeons of a type as they are shown and opened.</summary>
    public (int, int) Order => (-displayPriority, -id);

    /// <summary>Its names as a place: "Sky's End", where the list of dungeons says "Sky's End (Very Hard)".</summary>
    public string PlaceJP => Remark.Replace(nameJP, "");
    public string PlaceEN => Remark.Replace(nameEN, "");

    public bool IsDamageChallenge => damageRankingStatus != 0;
    public bool HasChallengeEnded => damageRankingStatus == ChallengeEnded;
    public bool IsRunning => isOpen && !HasChallengeEnded;

    /// <summary>
    /// By how much its campaigns multiply what each clear gives: the amount of gold and of experience, and the chance of anything else.
    /// </summary>
    public float CampaignOn(GameObjectType kind) => Math.Max(1, kind switch
    {
        GameObjectType.Gold => campaignGoldTimes,
        GameObjectType.MonsterExp => campaignMonsterExpTimes,
        GameObjectType.EvolutionItem => campaignEtherTimes,
        GameObjectType.Monster or GameObjectType.Egg => campaignKappaTimes, // a quest's eggs are those of its monsters
        _ => 1,
    });

    [GeneratedRegex(@"\s*[(（][^)）]*[)）]$")]
    private static partial Regex Remark { get; }
}

/// <summary>What the player is told before entering a dungeon.</summary>
[Updatable]
public sealed partial class DungeonWarningModel
{
    public int id;
    public int dungeonId;
    public string titleJP = "";
    public string titleEN = "";
    public string messageJP = "";
    public string messageEN = "";
}

/// <summary>How far the player has come in a dungeon.</summary>
[Updatable]
public sealed partial class UserDungeonModel
{
    public ulong id;
    public int dungeonId;
    public int clearCount;
    public bool isNew;
    public bool isWarning;
}

/// <summary>The hours in which a dungeon's quests cost less energy, and what one of them costs then.</summary>
public sealed class DungeonBonusTimeModel
{
    public int id; // the quest's, as each has a price of its own
    public int dungeonId;
    public int needEnergy;
    public string eventPeriodsIds = ""; // hour slots; see EventPeriod
    public string startAt = "";
    public string endAt = "";

    public bool IsDuration(DateTime now) => Period.Of(startAt, endAt).Contains(now);

    /// <summary>Whether the lower cost holds now: within the dates, and within one of the day's hour slots.</summary>
    public bool Applies(DateTime now) =>
        IsDuration(now) && EventPeriod.ReadSlots(eventPeriodsIds).Any(period => period.IsDuration(now.Hour));
}
