using System.Collections;
using Quillmoor.Battle;
using Quillmoor.Protocol;
using Quillmoor.Screens;
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>Answers "Use this skill?" as a player does who has learnt one thing: no healing while it hurts.</summary>
sealed class NoHarmfulHealing(BattleContext context, MonsterTables tables) : ISkillConfirmation
{
    public IEnumerator SkillConfirm(BattleCharacter nextCharacter)
    {
        if (!nextCharacter.Has(PassiveEffectType.HealReverse)) yield break;
        var ready = WaveLoop.ReadySkills(context, nextCharacter);
        if (!ready.Exists(Heals)) yield break;

        context.IsSkillManual = true;
        context.AskedSkill = ready.Find(skill => !Heals(skill));
        context.IsSkillConfirmYes = context.AskedSkill is not null;
    }

    bool Heals(Skill skill) => tables.Skills[skill.SkillId].type == (int)SkillTypeIconType.Heal;
}
