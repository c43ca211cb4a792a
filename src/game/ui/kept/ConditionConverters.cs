/*
 * Closes the generic EnumConditionConverter over one enumeration per class, which gives each
 * enumeration a plain class name to be used by. The classes add no members, so the turning into
 * yes or no lives in the base class, and a change there reaches them all.
 */
namespace Quillmoor.UI;

// Each turns one enumeration into yes or no for the binders beside it, as {SortType=HP} does in an attribute.
public sealed class UIDungeonTypeConditionConverter : EnumConditionConverter<DungeonType>;
public sealed class UIMissionStatusConditionConverter : EnumConditionConverter<UserMissionStatus>;
public sealed class UIMissionTypeConditionConverter : EnumConditionConverter<MissionType>;
public sealed class UIPartyNumberConditionConverter : EnumConditionConverter<PartyNumber>;
public sealed class UIPickUpContentTypeConditionConverter : EnumConditionConverter<PickUpContentType>;
public sealed class UIPvpPartyNumberConditionConverter : EnumConditionConverter<PvpPartyNumber>;
/// <summary>
/// The enumeration here is MonsterPartyType, although the class name speaks of a PvP party.
/// </summary>
public sealed class UIPvpPartyTypeConditionConverter : EnumConditionConverter<MonsterPartyType>;
public sealed class UIQuestTypeConditionConverter : EnumConditionConverter<QuestType>;
public sealed class UIReceiveTypeConditionConverter : EnumConditionConverter<ReceiveType>;
public sealed class UIResultContentTypeConditionConverter : EnumConditionConverter<ResultContentType>;
public sealed class UISortTypeConditionConverter : EnumConditionConverter<SortType>;
