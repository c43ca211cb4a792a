using System.Collections;
using Quillmoor.Battle;
using Quillmoor.Protocol;
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>Fights the battles of simulated players, with the monsters, stars and formations that they own.</summary>
sealed class Referee(Sparring sparring) : IReferee
{
    public QuestBout Fight(Team team, QuestTables tables, Quest quest, int rareWaveId, int seed, bool shunsHarm = false)
    {
        var outcome = sparring.Fight(SideOf(team), Course.Of(tables, quest, rareWaveId), seed, shunsHarm: shunsHarm);
        return new QuestBout(outcome.IsWin, outcome.Actions, outcome.Fallen);
    }

    public bool WinsMatch(Team attack, Team defence, int turnLimit, EventArenaEventModel? arena, int seed)
    {
        var context = new BattleContext(sparring.Rules, new SeededChance(seed)) { LimitTeamTurn = turnLimit };
        var terms = arena is null ? null : new DuelTerms { PrimaryCt = arena.primaryCt, PartySkillId = arena.partySkillId };
        var duel = new Duel(new BattleLogic(context), SideOf(attack), SideOf(defence), terms);
        RunToTheEnd(duel.Fight(new NoScreen(duel, context)));
        return duel.IsWin;
    }

    public static PvpUserParty SideOf(Team team) => new()
    {
        UserMonsterParties = team.BattleParties,
        UserMonsters = team.BattleMonsters,
        UserStars = team.Stars,
        UserFormations = team.BattleFormations,
    };

    static void RunToTheEnd(IEnumerator routine)
    {
        while (routine.MoveNext())
            if (routine.Current is IEnumerator inner) RunToTheEnd(inner);
    }

    /// <summary>Shows nothing, and keeps the party on the field until it falls.</summary>
    sealed class NoScreen(Duel duel, BattleContext context) : IDuelScreen
    {
        public bool IsAutoMode => false;

        public int? TakeChosenParty() => null;

        public void BeginTeamTurn() { }

        public void ShowRemainingTurns() { }

        public void PassOverNextPause() { }

        public IEnumerator Play(bool isStartSkill)
        {
            while (context.ResultQueue.TryDequeue(out var result))
                if (result is PartyChangeResult change) duel.ChangeParty(change);
            yield break;
        }

        public IEnumerator ShowPartyBeaten(BattleSide loser) => Play(isStartSkill: false);
    }
}
