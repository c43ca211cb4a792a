/*
 * Chooses between the Japanese and the English text of a row, so that screens need not know which
 * fields hold them. Nearly all methods hand both fields to Pick or PickLines of PlayerLanguage,
 * Japanese first; since both are strings, swapped arguments would compile and show the wrong
 * language. Asset names go through AssetVariant instead. Nothing is cached here: each call asks
 * the helper again.
 */
using System.Text.RegularExpressions;
using static Quillmoor.Api.PlayerLanguage;

namespace Quillmoor.Protocol;

/// <summary>The names and descriptions that rows carry, in the player's language.</summary>
public static partial class RowTexts
{
    /// <summary>
    /// Monsters and skills keep their Japanese text in the fields without a suffix, so name takes
    /// the place that nameJP has in other rows.
    /// </summary>
    public static string GetName(this MonsterModel monster) => PickLines(monster.name, monster.nameEN);
    public static string GetDescription(this MonsterModel monster) => PickLines(monster.description, monster.descriptionEN);

    public static string GetName(this SkillModel skill) => PickLines(skill.name, skill.nameEN);
    public static string GetDescription(this SkillModel skill) => PickLines(skill.description, skill.descriptionEN);

    /// <summary>
    /// Stars use Pick where items use PickLines. The helper goes with the field, not with the kind
    /// of text, so check it before copying a line for a new row.
    /// </summary>
    public static string GetName(this StarModel star) => Pick(star.nameJP, star.nameEN);
    public static string GetName(this ItemModel item) => PickLines(item.nameJP, item.nameEN);
    public static string GetDescription(this ItemModel item) => PickLines(item.descriptionJP, item.descriptionEN);

    public static string GetName(this EvolutionItemModel item) => Pick(item.nameJP, item.nameEN);
    public static string GetDescription(this EvolutionItemModel item) => Pick(item.descriptionJP, item.descriptionEN);

    /// <summary>"Ember Peak 2", the first that can drop it; empty if none does.</summary>
    public static string GetQuest(this EvolutionItemModel item) => Pick(item.questJP, item.questEN);

    /// <summary>The name with a new line after its rarity, for narrow cells.</summary>
    public static string GetNameWithIndent(this EvolutionItemModel item) => RarityMark.Replace(item.GetName(), "$1\n");

    /// <summary>
    /// AssetUtility.GetNameByParam calls these for both kinds of ticket, after finding the row by
    /// its id.
    /// </summary>
    public static string GetName(this GachaTicketModel ticket) => Pick(ticket.nameJP, ticket.nameEN);
    public static string GetName(this GachaTicketItemModel ticket) => Pick(ticket.nameJP, ticket.nameEN);
    public static string GetDescription(this StepUpCountModel step) => Pick(step.descriptionJP, step.descriptionEN);
    public static string GetDescription(this StepUpPercentageModel step) => Pick(step.descriptionJP, step.descriptionEN);

    public static string GetName(this DungeonModel dungeon) => Pick(dungeon.nameJP, dungeon.nameEN);
    public static string GetPlace(this DungeonModel dungeon) => Pick(dungeon.PlaceJP, dungeon.PlaceEN);
    public static string GetName(this QuestModel quest) => Pick(quest.nameJP, quest.nameEN);

    /// <summary>Empty in English: tips are written in Japanese only.</summary>
    public static string GetTip(this QuestModel quest) => PickLines(quest.tips, english: "");

    /// <summary>
    /// The title goes through Pick, but the message through PickLines.
    /// </summary>
    public static string GetTitle(this DungeonWarningModel warning) => Pick(warning.titleJP, warning.titleEN);
    public static string GetText(this DungeonWarningModel warning) => PickLines(warning.messageJP, warning.messageEN);

    /// <summary>
    /// The suffixes follow the row: Jp and En here, JP and EN in most others, Ja and En for the
    /// arena rules.
    /// </summary>
    public static string GetRewardName(this DungeonEvolutionItemRankingModel ranking) =>
        PickLines(ranking.rewardRankingNameJp, ranking.rewardRankingNameEn);

    public static string GetName(this LoginBonusModel bonus) => Pick(bonus.nameJP, bonus.nameEN);
    public static string GetText(this LoginBonusModel bonus) => Pick(bonus.textJP, bonus.textEN);
    /// <summary>
    /// The row has one asset name and no English twin, so AssetVariant works from that single name.
    /// </summary>
    public static string GetBannerAssetName(this LoginBonusModel bonus) => AssetVariant(bonus.bannerAssetName);
    public static string GetComebackAssetName(this LoginBonusModel bonus) => AssetVariant(bonus.comebackAssetName);

    public static string GetTitle(this UserNotificationModel notification) => Pick(notification.titleJP, notification.titleEN);

    public static string GetRuleText(this EventArenaEventModel arena) => PickLines(arena.ruleTextJa, arena.ruleTextEn);
    public static string GetShortRuleText(this EventArenaEventModel arena) => PickLines(arena.ruleTextShortJa, arena.ruleTextShortEn);

    /// <summary>
    /// Matches a star, one digit and a space. The space lies outside the group, so
    /// GetNameWithIndent drops it: "★3 Ember" becomes "★3\nEmber". A name without such a mark stays
    /// as it is, and so does "★10 Ember", where a second digit follows the first.
    /// </summary>
    [GeneratedRegex("(★[0-9]) ")]
    private static partial Regex RarityMark { get; }
}
