/*
 * Puts the player's party and the enemies of a wave into the battle. CreateMyParty and
 * UpdateWaveinfo take the same path: they add the characters to the rules, let Show draw them and
 * sum up their power, record them for the replay, and return LoadSkills. All but the last happens
 * during the call itself, while the returned enumerator has to be run for the skills to load.
 * DismissEnemies clears the field for the next wave, and the icons are held until Dispose.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Brings a side into the battle: into the rules, onto the field and into the replay, with its skills loaded.</summary>
public sealed class Muster(BattleContext battle, BattleVisualController field, IngameWaveContext hud) : IDisposable
{
    /// <summary>
    /// Serves the power shown and the replay; AddCharacter gets no formation level for an enemy.
    /// </summary>
    const int EnemyFormationLevel = 1;
    const string MonsterIconAssetPath = "icons/monsters", SkillIconAssetPath = "skill";

    readonly HeldIcons icons = new();

    public IEnumerator CreateMyParty(QuestRun run)
    {
        var party = run.Party;
        var formation = User.GetUserFormationByFormationId(party.formationId)?.ToUserBattleFormationModel();
        foreach (var (slot, id) in party.userMonsterIds.Index())
        {
            // A slot whose monster isn't found is skipped, but the others keep their places: if
            // the second of three is missing, the units stand in slots 0 and 2.
            if (User.GetUserMonster(id) is not { } owned || battle.Rules.FindMonster(owned.monsterId) is not { } monster) continue;
            // Stars belong to monsters by slot. A star list shorter than the party gives the
            // default id here instead of an exception.
            var star = User.GetUserStar(party.equippedUserStarEvolutionMonsterIds.ElementAtOrDefault(slot));
            battle.AddCharacter(BattleSide.Player, formation, slot, monster, owned.ToUserBattleMonsterModel(), star).AIType = hud.AIType;
        }

        // If the player's formation isn't found, the power and the replay use level 0.
        int level = formation?.level ?? 0;
        hud.SelfBP = Show(BattleSide.Player, party.formationId, level);
        ReplayController.Recorder.AddAttackParty(1, battle.GetFriendCharacters(BattleSide.Player), party.formationId, level);
        RecordArrival(BattleSide.Player, partyNumber: 1);
        return LoadSkills(BattleSide.Player);
    }

    public IEnumerator UpdateWaveinfo(WaveInfoModel wave)
    {
        var (number, formationId) = (wave.questWave.waveNumber, wave.questWave.formationId);
        (battle.IsBoss, battle.CurrentWaveId) = (wave.bossWaveFlag, wave.questWave.id);
        foreach (var (slot, enemy) in wave.enemies.Index())
        {
            if (battle.Rules.FindMonster(enemy.monsterId) is not { } monster) continue;
            var adjustment = wave.enemyParameterAdjusts.FirstOrDefault(row => row.id == enemy.enemyParameterAdjustId);
            battle.AddCharacter(BattleSide.Enemy, number, formationId, slot, monster, enemy.level, adjustment);
        }

        hud.OpponentBP = Show(BattleSide.Enemy, formationId, EnemyFormationLevel);
        // Has to follow Show, which creates the view that gets the mark.
        if (wave.bossWaveFlag) MarkBoss();
        ReplayController.Recorder.AddSkillModel(wave.questWave.partySkillId);
        ReplayController.Recorder.AddDefenseParty(number, battle.GetFriendCharacters(BattleSide.Enemy), formationId, EnemyFormationLevel);
        RecordArrival(BattleSide.Enemy, number);
        return LoadSkills(BattleSide.Enemy);
    }

    public void DismissEnemies()
    {
        // The views go first, because the battle's own list supplies their ids and Reset clears
        // that side.
        foreach (var unit in battle.GetFriendCharacters(BattleSide.Enemy)) field.RemoveMonster(unit.BattleId);
        battle.Reset(BattleSide.Enemy);
    }

    public void Dispose() => icons.Dispose();

    /// <summary>Answers the side's battle power.</summary>
    int Show(BattleSide side, int formationId, int formationLevel)
    {
        field.SetFormation(side, Master.GetFormation(formationId));
        int power = 0;
        foreach (var unit in battle.GetFriendCharacters(side))
        {
            var shown = new MonsterViewContext();
            // Fills in the status whose BattlePower is added to the sum below, so it can't come
            // later.
            shown.UpdateBpStatus(unit, formationId, formationLevel);
            field.CreateMonster(shown, unit, unit.IsChallengeBoss);
            icons.Hold(MonsterIconAssetPath, unit.MonsterModel.iconAssetName);
            power += shown.StatusContext.BattlePower;
        }
        return power;
    }

    // The server says only that a wave has a boss: it is the one that takes longest to fell.
    void MarkBoss()
    {
        // With 900, 4000 and 1500 MaxHp the second enemy is marked; among equals it is the first.
        // A challenge boss is left out, as Show has already passed its flag to CreateMonster. A
        // wave without enemies gives null and marks nobody.
        if (battle.GetFriendCharacters(BattleSide.Enemy).MaxBy(unit => unit.MaxHp) is { IsChallengeBoss: false } boss)
            field.Context.GetMonsterView(boss.BattleId)?.MarkAsBoss();
    }

    IEnumerator LoadSkills(BattleSide side)
    {
        // Collected in full before the first yield, so a change to the side during loading can't
        // disturb the loop. The passive skill counts too; missing skills, and those that the
        // master data lacks, drop out.
        SkillModel[] skills =
        [
            .. battle.GetFriendCharacters(side).SelectMany(unit => unit.Skills.Append(unit.PassiveSkill)).OfType<Skill>()
                .Select(skill => Master.GetSkill(skill.SkillId)).OfType<SkillModel>(),
        ];
        foreach (var skill in skills)
        {
            icons.Hold(SkillIconAssetPath, skill.iconAssetName);
            yield return field.PreLoad(skill);
        }
    }

    static void RecordArrival(BattleSide side, int partyNumber)
    {
        var replay = ReplayController.Recorder;
        // The arrival gets a turn and an action of its own, so both move on before the result is
        // added.
        replay.NextTurn();
        replay.NextAction();
        replay.AddResult(new PartyChangeResult(side, partyNumber));
    }
}
