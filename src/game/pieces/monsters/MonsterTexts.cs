/*
 * Gives the numbered text keys names that tell their use, so that pages need not repeat the raw
 * keys. The numbers follow no order within a group, so a key cannot be derived from its neighbour.
 */
namespace Quillmoor.Screens;

/// <summary>The keys of the texts that the pages of monsters and stars share.</summary>
[TextKey]
public static class MonsterTexts
{
    public const string Locked = "MONSTERBOX_TEXT12";
    public const string Unlocked = "MONSTERBOX_TEXT13";
    public const string NoBonus = "STAR_STATUS_0";
    public const string Talent = "MONSTERBOX_TEXT38";

    /// <summary>
    /// BondContext shows this once the bond level has reached KIZUNA_LEVEL_MAX, and
    /// BondDeepensDaily below that.
    /// </summary>
    public const string BondAtCap = "MONSTERBOX_TEXT46";
    public const string BondDeepensDaily = "MONSTERBOX_TEXT15";
    /// <summary>
    /// Formatted with one value, the number of days that the current bond level needs.
    /// </summary>
    public const string BondStartsOnDay = "MONSTERBOX_TEXT47";

    public const string LimitOver = "MONSTERBOX_TEXT30";
    public const string NextCap = "MONSTERBOX_TEXT27";
    public const string NextCapSentence = "MONSTERBOX_TEXT66";
    public const string NextLimitOver = "MONSTERBOX_TEXT28";
    public const string LimitOverMax = "MONSTERBOX_TEXT29";

    public const string EnoughMaterials = "SYSTEM_MESSAGE3";
    public const string TooLittleGold = "SYSTEM_MESSAGE41";

    public const string BoxFull = "MONSTERBOX_EXPANSION_TEXT1";
    public const string TooLittleRoom = "MONSTERBOX_TOO_LITTLE_ROOM";
    public const string ExpansionPrice = "MONSTERBOX_EXPANSION_TEXT6";
    public const string ExpansionLimit = "MONSTERBOX_EXPANSION_TEXT7";
    public const string Expanded = "MONSTERBOX_EXPANSION_TEXT10";
}
