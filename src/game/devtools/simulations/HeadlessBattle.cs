namespace Quillmoor.Screens;

/// <summary>One simulated battle, wave after wave. Unlike a quest's, it has no party skills and no end-of-turn step.</summary>
public sealed class HeadlessBattle
{
    // All members of a made-up party stand in one slot, and so share a battle id: the first of them takes all their turns.
    public const int FORMATION_ID = 1, FORMATION_INDEX = 1;

    /// <summary>Far beyond any real battle. It only ends, as a defeat, those that nobody can win.</summary>
    public const int MostTeamTurns = 500;

    readonly BattleLogic logic;

    public HeadlessBattle(Rulebook rules, IEnumerable<MonsterAndLevel> party)
    {
        Context = new(rules, new SeededChance(Chance.Rules.Range(0, int.MaxValue))) { LimitTeamTurn = MostTeamTurns };
        logic = new(Context);
        foreach (var member in party) Add(BattleSide.Player, member);
    }

    public BattleContext Context { get; }

    /// <summary>The turns that units have had, as a measure of the work done.</summary>
    public int Turns { get; private set; }

    public bool IsWin => logic.IsWin();
    public IEnumerable<BattleCharacter> Party => Context.GetFriendCharacters(BattleSide.Player);
    public int CurrentHp => Party.Sum(unit => Math.Max(0, unit.Hp));
    public int OriginalHp => Party.Sum(unit => unit.MaxHp);

    public BattleCharacter Add(BattleSide side, MonsterAndLevel member) =>
        Context.AddCharacter(side, waveNo: 0, FORMATION_ID, FORMATION_INDEX, member.Monster, member.Level, enemyParameterAdjust: null);

    /// <summary>Fights the enemies on the field. True if the party has won.</summary>
    /// <param name="afterTurn">May read the result queue, which is emptied after it.</param>
    public bool FightWave(Action? afterTurn = null)
    {
        logic.StartPassiveSkill();
        while (!Context.IsEndTeamTurn()) logic.ExecutePassiveSkill();
        logic.BattleStart();
        for (; !logic.IsGameEnd(); Turns++)
        {
            logic.ExecuteTurn();
            afterTurn.SafeInvoke();
            Context.ResultQueue.Clear();
        }

        logic.BattleEnd();
        return IsWin;
    }
}
