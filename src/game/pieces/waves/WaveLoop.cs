namespace Quillmoor.Screens;

/// <summary>The course of one wave: passive skills, the enemy's party skill, then turns until it is decided.</summary>
/// <param name="battle">With the wave's enemies on the field.</param>
/// <param name="confirmation">Who asks before a skill is used; without one the units decide alone.</param>
public sealed class WaveLoop(WaveBattle battle, ISkillConfirmation? confirmation)
{
    const float PauseBeforePartySkill = 0.2f, PauseBeforeTurn = 0.3f;

    readonly BattleContext context = battle.Context;
    readonly BattleLogic logic = battle.Logic;
    readonly BattlePacing pacing = battle.Pacing;

    /// <summary>The skills that a living unit of the player could use now.</summary>
    public static List<Skill> ReadySkills(BattleContext context, BattleCharacter unit) => unit is { BattleSide: BattleSide.Player, IsDead: false }
        ? unit.Skills.FindAll(skill => skill.CanUsable() && skill.CanExecute(context, unit.BattleId, inThink: false))
        : [];

    /// <summary>Each step must have ended before the next one is asked for.</summary>
    public IEnumerable<IEnumerator> Steps()
    {
        logic.StartPassiveSkill();
        if (!ResultPlayer.IsSkipping) yield return pacing.WaitForPerformance();
        while (!context.IsEndTeamTurn()) yield return PassiveSkill();
        pacing.PassOverNextPause();
        if (battle.Guide is { } guide) yield return guide.PassiveSkillsShown(battle);

        logic.BattleStart();
        if (battle.Attempt.Wave.questWave.partySkillId is not 0 and var partySkillId) yield return PartySkill(partySkillId);
        while (!logic.IsGameEnd()) yield return Turn();
        yield return End();
    }

    /// <summary>No pause follows: all show theirs side by side, and can be seen while the first comes forward to strike.</summary>
    IEnumerator PassiveSkill()
    {
        BeginStep();
        logic.ExecutePassiveSkill();
        yield return EndStep(isStartSkill: true);
    }

    IEnumerator PartySkill(int skillId)
    {
        yield return BeginStep(PauseBeforePartySkill);
        logic.ExecutePartySkill(skillId);
        yield return EndStep();
    }

    IEnumerator Turn()
    {
        var unit = context.GetOrderCharacter();
        yield return BeginStep(PauseBeforeTurn);
        if (confirmation is not null && unit is not null && ReadySkills(context, unit).Count > 0)
            yield return logic.ExecuteTurn(confirmation);
        else logic.ExecuteTurn();

        // Whoever could not act, or has chosen to rest, costs the player no tap.
        if (!logic.ExecutedProperly || context.ResultQueue.Count == 0) pacing.PassOverNextPause();
        yield return EndStep();
        if (unit is not null && battle.Guide is { } guide) yield return guide.TurnShown(unit);
    }

    IEnumerator End()
    {
        logic.BattleEnd();
        battle.Controller.UpdateStatus();
        yield return battle.Player.PerformEffectResultQueue();
        yield return battle.Controller.WaitForBossToFall();
        if (battle.Guide is { } guide) yield return guide.WaveDecided(battle);
    }

    IEnumerator BeginStep(float pause)
    {
        if (!ResultPlayer.IsSkipping) yield return pacing.WaitForPerformance(pause);
        BeginStep();
    }

    void BeginStep()
    {
        ReplayController.Recorder.NextTurn();
        battle.ShowRemainingTurns();
    }

    IEnumerator EndStep(bool isStartSkill = false)
    {
        yield return Play(isStartSkill);
        if (logic.ExecuteTurnEnd()) yield return Play(isStartSkill);
    }

    IEnumerator Play(bool isStartSkill)
    {
        yield return battle.Player.PerformEffectResultQueue(isStartSkill);
        battle.Controller.UpdateStatus();
    }
}
