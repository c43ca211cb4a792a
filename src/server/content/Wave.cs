namespace Quillmoor.Server;

/// <summary>A line of QuestWave.csv. The ids that a battle needs follow from its place, so a designer writes none.</summary>
public sealed class Wave
{
    public const int MostInAQuest = 49;

    public int questId;
    public int waveNumber;
    public int formationId = FormationModel.FirstId;
    public QuestWaveType waveType = QuestWaveType.Normal;
    public bool boss;
    public int partySkillId;
    public MonsterAtLevel[] enemies = [];

    public bool IsRare => waveType == QuestWaveType.Rare;

    public int Id => IdOf(questId, waveNumber, IsRare);

    public static int IdOf(int questId, int waveNumber, bool rare) => questId * 100 + waveNumber + (rare ? MostInAQuest + 1 : 0);

    public WaveInfoModel ToInfo(Catalog<EnemyParameterAdjustModel> adjusts) => new()
    {
        questWave = new QuestWaveModel
        {
            id = Id,
            questId = questId,
            waveNumber = waveNumber,
            formationId = formationId,
            waveType = waveType,
            partySkillId = partySkillId,
            enemyId1 = EnemyId(0),
            enemyId2 = EnemyId(1),
            enemyId3 = EnemyId(2),
            enemyId4 = EnemyId(3),
            enemyId5 = EnemyId(4),
        },
        enemies =
        [
            .. enemies.Select((enemy, slot) => new EnemyModel
            {
                id = EnemyId(slot),
                monsterId = enemy.MonsterId,
                level = enemy.Level,
                enemyParameterAdjustId = enemy.AdjustId,
            }),
        ],
        enemyParameterAdjusts = [.. enemies.Select(enemy => enemy.AdjustId).Where(id => id != 0).Distinct().Select(id => adjusts[id])],
        bossWaveFlag = boss,
    };

    int EnemyId(int slot) => slot < enemies.Length ? Id * 10 + slot + 1 : 0;
}
