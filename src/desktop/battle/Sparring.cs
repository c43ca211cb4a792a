using Quillmoor.Api;
using Quillmoor.Battle;
using Quillmoor.Protocol;
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>How a battle ended.</summary>
readonly record struct Outcome(bool IsWin, int TeamTurns, int Actions, int ChallengeDamage, int Fallen = 0);

/// <summary>What a party faces in a quest.</summary>
sealed record Course(WaveInfoModel[] Waves, int TurnLimit, QuestWaveTurnSkillModel[] TurnSkills, bool IsDamageChallenge = false)
{
    public static Course Of(QuestTables tables, Quest quest, int rareWaveId = 0) =>
        new(tables.WavesOfRun(quest.row.id, rareWaveId), quest.row.limitTurnCount,
            tables.TurnSkillsOf(quest.row.id), quest.IsDamageChallenge);
}

/// <summary>Whole battles straight from the content tables, without game or server. A monster at a level is an average one.</summary>
sealed class Sparring(MonsterTables tables, Action<string> report)
{
    const int AverageIndividualValue = 15;
    const int DuelTurnLimit = 30;

    readonly Rulebook rules = new(MastersOf(tables), report);

    public Rulebook Rules => rules;

    public int FormationId { get; init; } = 1;

    /// <summary>Sees the result queue after each step.</summary>
    public Action<BattleContext>? Watch { get; init; }

    public Outcome Fight(IReadOnlyList<MonsterAtLevel> party, Course course, int seed) =>
        Fight(course, seed, context => AddParty(context, BattleSide.Player, party));

    /// <summary>The first party of a player's own.</summary>
    /// <param name="element">Whom they all take after for this once; null leaves them as they are.</param>
    /// <param name="shunsHarm">Whether the player says No to healing that hurts.</param>
    public Outcome Fight(PvpUserParty side, Course course, int seed, ElementType? element = null, bool shunsHarm = false)
    {
        return Fight(course, seed, AddParty, shunsHarm);

        void AddParty(BattleContext context)
        {
            side.SetupParty(context, BattleSide.Player);
            foreach (var unit in side.PvpBattleParties[0].Units)
                context.AddCharacter(unit).CurrentParameter.ElementType = element ?? unit.CurrentParameter.ElementType;
        }
    }

    /// <summary>Two parties, whose skills charge as in the arena. What an event adds is left out.</summary>
    public Outcome Duel(IReadOnlyList<MonsterAtLevel> party, IReadOnlyList<MonsterAtLevel> rivals, int seed)
    {
        var context = new BattleContext(rules, new SeededChance(seed)) { LimitTeamTurn = DuelTurnLimit, IsSkillRecastByTurn = true };
        var battle = new AutoBattle(context, Watch);
        AddParty(context, BattleSide.Player, party);
        AddParty(context, BattleSide.Enemy, rivals);
        context.AddAllPartyCharacter(context.GetCharacters());
        return new Outcome(battle.Fight(), context.TeamTurn, battle.ActionCount, ChallengeDamage: 0);
    }

    Outcome Fight(Course course, int seed, Action<BattleContext> addParty, bool shunsHarm = false)
    {
        var context = new BattleContext(rules, new SeededChance(seed)) { LimitTeamTurn = course.TurnLimit, TurnSkills = course.TurnSkills };
        var battle = new AutoBattle(context, Watch, shunsHarm ? new NoHarmfulHealing(context, tables) : null);
        addParty(context);

        bool isWin = true;
        foreach (var wave in course.Waves)
        {
            context.Reset(BattleSide.Enemy);
            context.AddWave(wave, course.IsDamageChallenge);
            context.ResultQueue.Enqueue(new PartyChangeResult(BattleSide.Enemy, wave.questWave.waveNumber));
            isWin = battle.Fight(wave.questWave.partySkillId);
            if (!isWin) break;
        }
        int fallen = context.GetFriendCharacters(BattleSide.Player).Count(unit => unit.IsDead);
        return new Outcome(isWin, context.TeamTurn, battle.ActionCount, context.SumDamage, fallen);
    }

    void AddParty(BattleContext context, BattleSide side, IReadOnlyList<MonsterAtLevel> party)
    {
        var formation = new UserBattleFormationModel { formationId = FormationId, level = 1 };
        for (int slot = 0; slot < party.Count; slot++)
            if (rules.FindMonster(party[slot].MonsterId) is { } species)
            {
                var monster = Raise(species, party[slot].Level).ToUserBattleMonsterModel();
                context.AddCharacter(side, formation, slot, species, monster, userStar: null);
            }
        context.ResultQueue.Enqueue(new PartyChangeResult(side, 1));
    }

    /// <summary>An average one of its kind.</summary>
    public static UserMonsterModel Raise(MonsterModel species, int level)
    {
        var monster = new UserMonsterModel
        {
            monsterId = species.id,
            hp = Grown(species.hp),
            attack = Grown(species.attack),
            defense = Grown(species.defense),
            magicAttack = Grown(species.magicAttack),
            magicDefense = Grown(species.magicDefense),
            speed = Grown(species.speed),
            skillLevel = 1,
        };
        monster.bp = StatSet.Of(monster).BP;
        return monster;

        int Grown(int baseValue) => (int)ParameterCalculator.CalculateBase(baseValue, AverageIndividualValue, effort: 0, level);
    }

    static MasterDataCache MastersOf(MonsterTables tables)
    {
        var masters = new MasterDataCache();
        masters.SetMonsters([.. tables.Species]);
        masters.SetSkills([.. tables.Skills]);
        masters.SetEffects([.. tables.Effects]);
        masters.SetLimitOvers([.. tables.LimitOvers]);
        masters.SetStars([.. tables.Stars]);
        masters.SetFormations([.. tables.Formations]);
        masters.SetFormationLevels([.. tables.FormationLevels]);
        return masters;
    }
}
