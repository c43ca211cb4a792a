using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Asks the player whether a unit shall use the skill that it has ready.</summary>
public sealed class SkillQuestion(WaveBattle battle, IngameWaveContext hud) : ISkillConfirmation
{
    public IEnumerator SkillConfirm(BattleCharacter nextCharacter)
    {
        var context = battle.Context;
        if (hud.IsSkip || battle.Guide is not null || WaveLoop.ReadySkill(context, nextCharacter) is not { } skill) yield break;

        var shown = battle.Controller.Context.GetMonsterViewContext(nextCharacter.BattleId);
        Describe(hud.SkillConfirm, nextCharacter.MonsterModel, skill);
        hud.SkillConfirm.States = StatesBefore(context, nextCharacter, skill);
        hud.SkillConfirm.Answered = Answer;
        shown?.IsSkillAction = true;
        hud.IsShowSkillConfirm = true;

        // A player who turns skipping on meanwhile leaves the choice to the unit.
        yield return new WaitUntil(() => context.IsSkillManual || hud.IsSkip);
        hud.SkillConfirm.Answered = null;
        shown?.IsSkillAction = false;
        hud.IsShowSkillConfirm = false;

        // A stray tap on the field must not cut the skill's cut-in short.
        hud.IsClick = false;

        void Answer(bool isYes)
        {
            context.IsSkillManual = true;
            context.IsSkillConfirmYes = isYes;
        }
    }

    /// <summary>What is already on the side that the skill is meant for.</summary>
    static string StatesBefore(BattleContext context, BattleCharacter owner, Skill skill)
    {
        bool isForFriends = (SkillTypeIconType)(Master.GetSkill(skill.SkillId)?.type ?? 0)
            is SkillTypeIconType.Heal or SkillTypeIconType.Buff or SkillTypeIconType.Defense;
        string states = StatesOf(
            isForFriends ? context.GetFriendCharacters(owner.BattleSide) : context.GetOpponentCharacters(owner.BattleSide));
        return states == "" ? "" : Texts.Format(isForFriends ? "INGAME_STATES_OURS" : "INGAME_STATES_THEIRS", states);
    }

    static string StatesOf(IEnumerable<BattleCharacter> units) => string.Join("   ", units
        .Where(unit => !unit.IsDead)
        .SelectMany(unit => unit.PassiveEffects)
        .Select(effect => PassiveEffectUtility.GetAssetData(effect.Type))
        .Where(assets => assets.HasIcon)
        .Distinct()
        .Select(assets => $"<nobr>{assets.Sprite} {Texts.Get(assets.TextTag)}</nobr>"));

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
