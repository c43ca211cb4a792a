using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Brings the player's party or a wave's enemies into the rules, onto the field and into the replay.</summary>
sealed class WaveSpawner(WaveBattle battle)
{
    const int EnemyFormationLevel = 1;

    readonly BattleContext context = battle.Context;

    public IEnumerator CreateMyParty(UserMonsterPartyModel party)
    {
        var formation = User.GetUserFormationByFormationId(party.formationId)?.ToUserBattleFormationModel();
        foreach (var (slot, id) in party.userMonsterIds.Index())
        {
            if (User.GetUserMonster(id) is not { } owned || context.Rules.FindMonster(owned.monsterId) is not { } monster) continue;
            var star = User.GetUserStar(party.equippedUserStarEvolutionMonsterIds.ElementAtOrDefault(slot));
            var unit = context.AddCharacter(BattleSide.Player, formation, slot, monster, owned.ToUserBattleMonsterModel(), star);
            unit.AIType = battle.Hud.AIType;
            context.DamageDic[unit.BattleId] = 0;
        }

        int level = formation?.level ?? 0;
        battle.Hud.SelfBP = battle.Spawner.Show(BattleSide.Player, party.formationId, level);
        ReplayController.Recorder.AddAttackParty(1, context.GetFriendCharacters(BattleSide.Player), party.formationId, level);
        RecordArrival(BattleSide.Player, partyNumber: 1);
        return battle.Spawner.Introduce(BattleSide.Player);
    }

    public IEnumerator UpdateWaveinfo(WaveInfoModel wave, bool areChallengeBosses)
    {
        var row = wave.questWave;
        context.AddWave(wave, areChallengeBosses);
        battle.Hud.OpponentBP = battle.Spawner.Show(BattleSide.Enemy, row.formationId, EnemyFormationLevel, areChallengeBosses);
        if (wave.bossWaveFlag) MarkBoss();
        Record(row);
        return battle.Spawner.Introduce(BattleSide.Enemy);
    }

    public void DismissEnemies()
    {
        battle.Spawner.Remove(BattleSide.Enemy);
        context.Reset(BattleSide.Enemy);
    }

    // The server says only that a wave has a boss: it is the one that takes longest to fell.
    void MarkBoss()
    {
        if (context.GetFriendCharacters(BattleSide.Enemy).MaxBy(unit => unit.MaxHp) is { IsChallengeBoss: false } boss)
            battle.Controller.MarkAsBoss(boss.BattleId);
    }

    void Record(QuestWaveModel wave)
    {
        var replay = ReplayController.Recorder;
        foreach (var scripted in context.TurnSkills.Where(skill => skill.questWaveId == wave.id)) replay.AddSkillModel(scripted.skillId);
        replay.AddSkillModel(wave.partySkillId);
        replay.AddDefenseParty(wave.waveNumber, context.GetFriendCharacters(BattleSide.Enemy), wave.formationId, EnemyFormationLevel);
        RecordArrival(BattleSide.Enemy, wave.waveNumber);
    }

    static void RecordArrival(BattleSide side, int partyNumber)
    {
        var replay = ReplayController.Recorder;
        replay.NextTurn();
        replay.NextAction();
        replay.AddResult(new PartyChangeResult(side, partyNumber));
    }
}
