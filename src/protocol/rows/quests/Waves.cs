namespace Quillmoor.Protocol;

/// <summary>One wave of a quest: who stands in which slot.</summary>
[Updatable]
public sealed partial class QuestWaveModel
{
    public int id;
    public string name = "";
    public string nameJP = "";
    public string nameEN = "";
    public int questId;
    public int waveNumber;
    public int enemyId1;
    public int enemyId2;
    public int enemyId3;
    public int enemyId4;
    public int enemyId5;
    public int formationId;
    public QuestWaveType waveType;
    public int partySkillId;

    public int[] EnemyIds => [enemyId1, enemyId2, enemyId3, enemyId4, enemyId5];

    /// <summary>The enemy's slot counted from 0; an enemy that stands in none gets the first.</summary>
    public int GetFormationIndex(int enemyId) => Math.Max(0, Array.IndexOf(EnemyIds, enemyId));

    /// <summary>The enemy's slot counted from 1; 0 when it stands in none.</summary>
    public int GetEnemyIdIndex(int enemyId) => Array.IndexOf(EnemyIds, enemyId) + 1;
}

/// <summary>A wave with everything that fighting it needs.</summary>
[Updatable]
public sealed partial class WaveInfoModel
{
    public QuestWaveModel questWave = new();
    public EnemyModel[] enemies = [];
    public EnemyParameterAdjustModel[] enemyParameterAdjusts = [];
    public bool bossWaveFlag;
}

/// <summary>A skill that an enemy uses in a fixed turn.</summary>
[Updatable]
public sealed partial class QuestWaveTurnSkillModel
{
    public int id;
    public int questWaveId;
    public int enemyId;
    public int turn;
    public int skillId;
}

/// <summary>A species at a level, as an enemy.</summary>
[Updatable]
public sealed partial class EnemyModel
{
    public int id;
    public int monsterId;
    public int level;
    public int enemyParameterAdjustId;
}

/// <summary>How an enemy differs from its species.</summary>
[Updatable]
public sealed partial class EnemyParameterAdjustModel
{
    public int id;
    public int hp;
    public int mp;
    public int attack;
    public int defense;
    public int magicAttack;
    public int magicDefense;
    public int speed;
    public int criticalRate;
    public int blockRate;
    public int weakPointAttackRate;
    public int counterAttackRate;
    public int additionalAttackRate;
    public int passiveSkillId;
    public int activeSkillId1;
    public int activeSkillId2;
    public int castTurn;
}
