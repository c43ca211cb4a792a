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

        void Answer(bool isYes) => (context.IsSkillManual, context.IsSkillConfirmYes) = (true, isYes);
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
