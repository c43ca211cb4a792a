using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Asks the player whether a unit shall use a skill that it has ready.</summary>
public sealed class SkillQuestion(WaveBattle battle, IngameWaveContext hud) : ISkillConfirmation
{
    /// <summary>The first is seen to go, or the second would look like it.</summary>
    const float SecondsBetweenQuestions = 0.5f;

    readonly BattleContext context = battle.Context;

    public IEnumerator SkillConfirm(BattleCharacter nextCharacter)
    {
        if (battle.Guide is not null) yield break;

        // A no is about the skill that was named. The unit may have another.
        foreach (var skill in WaveLoop.ReadySkills(context, nextCharacter))
        {
            if (context.IsSkillManual) yield return new WaitForSeconds(SecondsBetweenQuestions);
            if (hud.IsSkip) yield break;
            yield return Ask(nextCharacter, skill);
            if (context.IsSkillConfirmYes) yield break;
        }
    }

    IEnumerator Ask(BattleCharacter unit, Skill skill)
    {
        var shown = ViewOf(unit);
        var targets = skill.FindLikelyTargets(context, unit);
        BattleCharacter[] opponents = [.. context.GetOpponentCharacters(unit.BattleSide).Where(opponent => !opponent.IsDead)];
        bool isByLot = targets.Count == opponents.Length;
        var marked = isByLot ? [] : targets.Select(ViewOf).OfType<MonsterViewContext>().ToList();

        Describe(hud.SkillConfirm, unit.MonsterModel, skill);
        hud.SkillConfirm.IsAnother = context.IsSkillManual;
        hud.SkillConfirm.Aim = targets.Count == 0 ? "" : Texts.Get(isByLot ? "INGAME_TARGETS_BY_LOT" : "INGAME_TARGETS");
        hud.SkillConfirm.States = StatesBefore(unit, skill, targets.Count > 0 ? targets : opponents);
        bool isAnswered = false;
        hud.SkillConfirm.Answered = Answer;
        shown?.IsSkillAction = true;
        foreach (var target in marked) target.IsLikelyTarget = true;
        hud.IsShowSkillConfirm = true;

        // A player who turns skipping on meanwhile leaves the choice to the unit. After a no to another skill, it uses none.
        yield return new WaitUntil(() => isAnswered || hud.IsSkip);
        hud.SkillConfirm.Answered = null;
        shown?.IsSkillAction = false;
        foreach (var target in marked) target.IsLikelyTarget = false;
        hud.IsShowSkillConfirm = false;

        // A stray tap on the field must not cut the skill's cut-in short.
        hud.IsClick = false;

        void Answer(bool isYes)
        {
            isAnswered = true;
            context.IsSkillManual = true;
            context.IsSkillConfirmYes = isYes;
            context.AskedSkill = skill;
        }
    }

    MonsterViewContext? ViewOf(BattleCharacter unit) => battle.Controller.Context.GetMonsterViewContext(unit.BattleId);

    /// <summary>What is already on the side that the skill is meant for. A ward that would stop something of it stands out.</summary>
    string StatesBefore(BattleCharacter owner, Skill skill, IReadOnlyList<BattleCharacter> targets)
    {
        bool isForFriends = (SkillTypeIconType)(Master.GetSkill(skill.SkillId)?.type ?? 0)
            is SkillTypeIconType.Heal or SkillTypeIconType.Buff or SkillTypeIconType.Defense;
        var units = isForFriends ? context.GetFriendCharacters(owner.BattleSide) : context.GetOpponentCharacters(owner.BattleSide);
        string[] wards = isForFriends
            ? []
            : [.. skill.FindWards(context, owner, targets).Select(ward => PassiveEffectUtility.GetAssetData(ward).TextTag)];
        string states = PassiveEffectUtility.NameAll(
            units.Where(unit => !unit.IsDead).SelectMany(unit => unit.PassiveEffects).Select(effect => effect.Type),
            key => wards.Contains(key) ? $"<color=berry>{Texts.Get(key)}</color>" : Texts.Get(key));
        if (states != "") states = Texts.Format(isForFriends ? "INGAME_STATES_OURS" : "INGAME_STATES_THEIRS", states);
        return string.Join("    ", new[] { ElementOdds(owner, skill, targets), states }.Where(part => part != ""));
    }

    /// <summary>Empty unless it is the same for all whom a blow may hit.</summary>
    static string ElementOdds(BattleCharacter owner, Skill skill, IReadOnlyList<BattleCharacter> targets)
    {
        if (!skill.Effects.Any(effect => effect is EffectCommonAttack)) return "";
        var element = owner.CurrentParameter.ElementType;
        var factors = targets.Select(target => BattleCalculator.ElementMagnification(element, target.CurrentParameter.ElementType));
        return factors.Distinct().ToArray() switch
        {
            [> 1] => Texts.Get("INGAME_ELEMENT_STRONG"),
            [< 1] => Texts.Get("INGAME_ELEMENT_WEAK"),
            _ => "",
        };
    }

    static void Describe(IngameSkillConfirmContext question, MonsterModel monster, Skill skill)
    {
        SkillModel?[] rows = [Master.GetSkill(skill.SkillId), Master.GetSkill(skill.StarSkillId)];
        question.IconAssetName = monster.iconAssetName;
        question.MonsterName = monster.GetName();
        question.SkillName = rows[0]?.GetName() ?? "";
        question.SkillDescription = string.Join('\n', rows.OfType<SkillModel>().Select(row => row.GetDescription()));
        question.Recast = skill.RecastTurn;
    }
}
