namespace Quillmoor.Screens;

/// <summary>The ways to reckon battle power.</summary>
public enum BPType { ONE = 1 }

public enum MonsterCountType { RANDOM, ONE, TWO, THREE, FOUR, FIVE }

public enum WaveCountType { ONE = 1, TWO, THREE }

/// <summary>One member of a made-up party.</summary>
public readonly record struct MonsterAndLevel(MonsterModel Monster, int Level)
{
    /// <summary>The monster at the level that comes nearest to that battle power.</summary>
    public static MonsterAndLevel WithBp(MonsterModel monster, int bp) =>
        new(monster, Math.Max(1, ParameterCalculator.CalculateLevelByMonsterAndBP(monster, bp)));
}

/// <summary>A line of the player file: a party.</summary>
public sealed class SimulationPlayerCSVData
{
    public int targetId;
    public int bp;
    public int monsterCount;
}

/// <summary>A line of the enemy file: up to three waves.</summary>
public sealed class SimulationEnemyCSVData
{
    public int id;
    public int waveCount;
    public int bpWave1;
    public int bpWave2;
    public int bpWave3;
    public int monsterCountWave1;
    public int monsterCountWave2;
    public int monsterCountWave3;

    /// <summary>Only for the log.</summary>
    public int bp;

    /// <param name="wave">Counted from 0.</param>
    public int GetBpWave(int wave) => wave switch { 0 => bpWave1, 1 => bpWave2, _ => bpWave3 };

    /// <inheritdoc cref="GetBpWave"/>
    public int GetMonsterCountWave(int wave) => wave switch { 0 => monsterCountWave1, 1 => monsterCountWave2, _ => monsterCountWave3 };
}
