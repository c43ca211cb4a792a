namespace Quillmoor.Screens;

// The files of the battle-power simulation: these names, in this order.

public sealed class SimulationLog
{
    public int battleCount;
    public string bpCalculationMethod = "";
    public List<SimulationLogPlayer> players = [];
}

public sealed class SimulationLogPlayer
{
    public int playerBp;
    public int playerMonsterCount;
    public List<SimulationLogResult> results = [];
}

public sealed class SimulationLogResult
{
    public int waveCount;
    public int enemyMonsterCount;
    public int enemyBp;
    public float winRatePercentage;
    public float endTurnAverage;
    public float playerDamageAverage;
    public List<SimulationLogResultWave> waves = [];

    public void SetResult(float winRate, float endTurns, float playerDamage)
    {
        winRatePercentage = winRate;
        endTurnAverage = endTurns;
        playerDamageAverage = playerDamage;
    }
}

public sealed class SimulationLogResultWave
{
    public int enemyMonsterCount;
    public int enemyBp;
    public float playerDamageAverage;

    public void SetResult(float playerDamage) => playerDamageAverage = playerDamage;
}
