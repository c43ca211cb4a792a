using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>What a player should know who has just lost a quest: about this quest, and about this party.</summary>
/// <param name="lost">The attempt.</param>
/// <param name="opposition">All who waited there.</param>
/// <param name="power">What the party had.</param>
/// <param name="reason">Why it has lost, if it was not beaten.</param>
sealed class DefeatAdvice(QuestAttempt lost, Opposition opposition, int power, string reason)
{
    /// <summary>The reason; the quest's own tip, or else what its enemies do and whom they fear; and how much power was missing.</summary>
    /// <param name="namesElements">Off if the page does so elsewhere. Tips name theirs all the same.</param>
    public string DescribeQuest(bool namesElements) => JoinLines(
        reason,
        lost.Quest.GetTip() is var tip and not "" ? tip : JoinLines(PartySkills, namesElements ? GoodElements : ""),
        QuestDeparture.DescribeShortfall(lost.Quest, power));

    /// <summary>The first thing that the player could change at once besides the levels. Empty if there is none.</summary>
    public string Hint =>
        BattleSwitches.SavesSkills ? Texts.Get("RESULT_SAVED_SKILLS")
        : lost.Members.FirstOrDefault(monster => monster.CanEvolve) is { } grown ? Texts.Format("RESULT_EVOLVE", grown.Species.GetName())
        : lost.Members.Any(CanReadScroll) ? Texts.Get("RESULT_SKILL_SCROLL")
        : CanPayForFormation(lost.Party.formationId) ? Texts.Get("RESULT_FORMATION")
        : BattleSwitches.IsSkipping ? Texts.Get("RESULT_SPENT_SKILLS")
        : "";

    string PartySkills => EnemyPartySkills.Describe([.. lost.Waves.Select(wave => wave.questWave)]);

    string GoodElements => opposition.StrongIcons is var icons and not "" ? Texts.Format("RESULT_GOOD_ELEMENTS", icons) : "";

    static string JoinLines(params string[] lines) => string.Join('\n', lines.Where(line => line != ""));

    static bool CanReadScroll(UserMonsterModel monster) =>
        monster.skillLevel < Master.GetMaxSkillLevel(monster.Species.skillLevelGroupId) && Master.GetItems().Any(item =>
            Master.GetItemEffect(item.itemEffectId) is { effectTarget: ItemEffectTarget.SkillLevel } effect
            && User.GetUserItemByItemId(item.id) is { amount: > 0 }
            && effect.Suits(item, monster.Species));

    static bool CanPayForFormation(int formationId) =>
        User.GetUserFormationByFormationId(formationId) is { level: var level }
        && Master.GetFormationLevel(formationId, level + 1) is not null
        && Master.GetFormationLevel(formationId, level)?.needGoldToTryLevelUp <= User.User.gold;
}
