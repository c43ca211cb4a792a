/*
 * Finds, by reflection, answer fields whose kind of row is cached from one call but dropped from
 * another. For each row field of each call it feeds in an answer carrying a recognisable mark,
 * lets the call accept it, and searches the whole object graph of ApiDataCache for that mark.
 * Fields that drop a row which another field keeps must be listed in the exceptions. The cache is
 * a shared singleton, so each probe clears it first.
 */
using System.Collections;
using System.Reflection;

namespace Quillmoor.Tests;

/// <summary>
/// If the game keeps a kind of row from one answer, it keeps it from all: whichever call changed something, every screen shows it.
/// </summary>
public sealed class KeptRowTests : CacheTest
{
    /// <summary>
    /// Stands in strings and numbers alike, and has to differ from anything a cleared cache holds
    /// by itself. It does not fit a byte or a short, so a field of such a type would make the
    /// conversion throw.
    /// </summary>
    const int Mark = 770077;

    /// <summary>
    /// Each entry is the type name, a dot and the field name, compared with case; hence UserMonster
    /// in one place and userMonster in others.
    /// </summary>
    static readonly string[] passing =
    [
        // Other players' rows, or such as belong to nobody yet.
        "ExchangeMaterialMonsterListApi.userMonsters", "GetDamageRankingApi.rankingList",
        "TokenMonsterListApi.userMonsters", "UserGetInheritInfoApi.user",

        // Rows that the game has already when this comes.
        "DungeonActiveListApi.evolutionItemRankings",
        "MissionClearApi.missions", "MissionReceiveRewardApi.missions", "MissionUserListApi.missions",
        "PvpBattleGetRankingInfoApi.pvpBattleSeason", "PvpBattleGetRookieRankingInfoApi.pvpBattleSeason",
        "PvpBattleGetTaskKillInfoApi.pvpBattleSeason", "PvpBattleGetWeeklyRankingInfoApi.pvpBattleSeason",
        "PvpGetRewardInfoApi.pvpBattleSeason",
        "QuestEndQuestApi.userMonsterParty", "QuestShowDetailApi.questWaveTurnSkills",
        "StarGrowTargetListApi.targetMonsters", "StarGrowTargetListApi.targetStars",

        // Only the page that asks shows them, or passes them on itself.
        "EventArenaEndBattleApi.rewardItems", "EventArenaShowTopApi.userPvpBattleEvents", "GachaListApi.awaitedGachas",
        "ItemConsumeApi.userPvpBattleEvents",
        "PvpBattleEndBattleApi.rewardItems", "PvpConsumeStaminaApi.userPvpBattleSeason",
        "QuestEndQuestApi.rewardItems", "QuestShowDetailApi.clearRewards", "QuestShowDetailApi.firstClearRewards",
        "QuestShowDetailApi.normalClearRewards", "QuestShowDetailApi.tokenMonsterSupplyDatas", "QuestShowDetailApi.userQuest",
        "TokenGetUserTokenMonsterListApi.userMonsters", "TokenUpdateUserTokenMonsterListApi.userMonsters",
        "TownGetInfoApi.userMonsterParties", "WorldTreeGetMonsterSupplyDatasApi.tokenMonsterSupplyDatas",

        // Calls whose answer the game has no use for.
        "EggIncubateApi.userMonster", "MissionListApi.userMissions",
        "MonsterChangePermissionForSaleApi.userMonster", "TokenRegisterMonsterApi.UserMonster",
    ];

    [Fact]
    public void A_row_is_kept_whichever_answer_brings_it()
    {
        // Arrays are reduced to their element type, so a single row and a list of the same row
        // count as one kind. Each call type needs a constructor without parameters.
        var calls =
            from type in typeof(ApiBase).Assembly.GetExportedTypes()
            where type.IsSubclassOf(typeof(ApiBase)) && !type.IsAbstract && !type.Name.StartsWith("Debug", StringComparison.Ordinal)
            from field in type.GetProperty("Answer")!.PropertyType.GetFields()
            let row = field.FieldType.GetElementType() ?? field.FieldType
            where row.IsClass && row != typeof(string)
            select (Row: row, Name: $"{type.Name}.{field.Name}", IsKept: IsKept((ApiBase)Activator.CreateInstance(type)!, field.Name));
        // The lookup runs the query once, so each field is probed only once. A kind that no call
        // keeps is dropped here, since nothing then demands that it be kept.
        var forgotten = calls.ToLookup(call => call.Row).Where(kind => kind.Any(call => call.IsKept))
            .SelectMany(kind => kind).Where(call => !call.IsKept).Select(call => call.Name);
        Assert.Empty(forgotten.Except(passing));
    }

    /// <summary>Whether any cache holds something of an answer that brings only this.</summary>
    static bool IsKept(ApiBase api, string name)
    {
        // Without this, a mark left by the previous probe would make the next field look kept.
        ApiDataCache.Instance.Clear();
        object answer = Activator.CreateInstance(api.GetType().GetProperty("Answer")!.PropertyType)!;
        // The other row fields stay at their defaults, so a mark found later can only have come
        // from the named one. Flags are switched on so that code depending on them runs too.
        foreach (var field in answer.GetType().GetFields())
            if (field.Name == name || field.FieldType == typeof(bool)) field.SetValue(answer, Marked(field.FieldType));
        // Going through the wire format means the cache receives rows parsed from bytes, as from a
        // real answer, and not the objects made here.
        api.ReadAnswer(WireJson.WriteBytes(answer));
        api.AcceptAnswer();
        // Naming ExchangeDataCache as already seen keeps the search from entering it, so a row
        // held only there does not count as kept.
        return IsMarked(ApiDataCache.Instance, [ApiDataCache.Instance.ExchangeDataCache]);
    }

    /// <summary>
    /// Builds a value with the mark in its strings and numbers, going down through arrays and
    /// fields. At depth 5 arrays stay empty and rows unfilled, which ends the recursion for types
    /// that contain themselves.
    /// </summary>
    static object Marked(Type type, int depth = 0)
    {
        if (type == typeof(string)) return $"{Mark}";
        if (type == typeof(bool)) return true;
        // An enum gets a member that exists and so cannot carry the mark; a row is recognised only
        // by its strings and numbers.
        if (type.IsEnum) return Enum.GetValues(type).GetValue(0)!;
        if (type.IsPrimitive) return Convert.ChangeType(Mark, type);
        if (type.GetElementType() is { } element)
        {
            var list = Array.CreateInstance(element, depth < 5 ? 1 : 0);
            if (list.Length > 0) list.SetValue(Marked(element, depth + 1), 0);
            return list;
        }
        // A nullable is not primitive and ends up here: an int? becomes a plain 0. Static fields
        // are left out below because constants cannot be set.
        object row = Activator.CreateInstance(Nullable.GetUnderlyingType(type) ?? type)!;
        if (depth < 5)
            foreach (var field in row.GetType().GetFields().Where(field => !field.IsStatic))
                field.SetValue(row, Marked(field.FieldType, depth + 1));
        return row;
    }

    /// <summary>
    /// The order of the cases matters: a string is also enumerable and must be compared before that
    /// case, and numbers must be compared before they enter the seen set. That set stops endless
    /// walks round cycles. Delegates are skipped, as their targets could lead out of the cache.
    /// </summary>
    static bool IsMarked(object? part, HashSet<object> seen) => part switch
    {
        null or bool or Delegate => false,
        string text => text == $"{Mark}",
        ValueType number when number.GetType().IsPrimitive => Convert.ToDouble(number) == Mark,
        _ when !seen.Add(part) => false,
        IEnumerable list => list.Cast<object?>().Any(item => IsMarked(item, seen)),
        _ => Fields(part.GetType()).Any(field => IsMarked(field.GetValue(part), seen)),
    };

    /// <summary>
    /// Reflection does not return the private fields of base classes when asked for a derived type,
    /// so each level is asked for its own and the base types follow.
    /// </summary>
    static IEnumerable<FieldInfo> Fields(Type? type) => type is null ? [] : type
        .GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        .Concat(Fields(type.BaseType));
}
