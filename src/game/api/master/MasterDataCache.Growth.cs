/*
 * Holds the rules by which monsters grow: levels, bond levels, limit-overs and evolutions. Each
 * list is refilled whole by its Set call and then searched. An evolution row leads from one
 * species to another, and its materials are found by the evolution's id, so callers go from
 * species to evolution to materials.
 */
namespace Quillmoor.Api;

public sealed partial class MasterDataCache
{
    readonly List<MonsterLevelModel> monsterLevels = [];
    readonly List<MonsterGrowInfoModel> monsterGrowInfos = [];
    readonly List<MonsterKizunaLevelModel> monsterKizunaLevels = [];
    readonly List<LimitOverModel> limitOvers = [];
    readonly List<EvolutionModel> evolutions = [];
    readonly List<EvolutionMaterialModel> evolutionMaterials = [];

    public void SetMonsterLevels(MonsterLevelModel[] rows) => monsterLevels.Refill(rows);
    public void SetMonsterGrowInfos(MonsterGrowInfoModel[] rows) => monsterGrowInfos.Refill(rows);
    public void SetMonsterKizunaLevels(MonsterKizunaLevelModel[] rows) => monsterKizunaLevels.Refill(rows);
    public void SetLimitOvers(LimitOverModel[] rows) => limitOvers.Refill(rows);
    public void SetEvolutions(EvolutionModel[] rows) => evolutions.Refill(rows);
    public void SetEvolutionMaterials(EvolutionMaterialModel[] rows) => evolutionMaterials.Refill(rows);

    /// <summary>
    /// The same level can occur once per growType, so the level alone would not settle the row.
    /// </summary>
    public MonsterLevelModel? GetMonsterLevel(int level, int growType) =>
        monsterLevels.Find(row => row.level == level && row.growType == growType);

    public MonsterGrowInfoModel? GetMonsterGrowInfo(int rarity) => monsterGrowInfos.Find(row => row.rarity == rarity);
    public LimitOverModel? GetLimitOver(int id) => limitOvers.Find(row => row.id == id);

    /// <summary>A species' limit-over rule; one that allows no step when the species or its rule is unknown.</summary>
    public LimitOverModel GetLimitOverOfMonster(int monsterId) => GetMonster(monsterId)?.LimitOverRule ?? new();

    /// <summary>The days that the next bond level takes.</summary>
    public int GetMonsterKizunaLevelNeedDays(int kizunaLevelGroupId, int monsterKizunaLevel) =>
        MonsterKizunaLevelModel.NeedDays(monsterKizunaLevels, kizunaLevelGroupId, monsterKizunaLevel);

    [UnusedByGame] public bool HasEvolution(int monsterId) => evolutions.Exists(row => row.beforeMonsterId == monsterId);
    /// <summary>
    /// Looks at the result side of the rows: with one row from 10 to 11, this is true for 11 and
    /// false for 10, and HasEvolution is the reverse.
    /// </summary>
    public bool IsEvolved(int monsterId) => evolutions.Exists(row => row.afterMonsterId == monsterId);
    public EvolutionModel? GetEvolution(int id) => evolutions.Find(row => row.id == id);
    /// <summary>
    /// A species may have several rows, one per possible result. The list is new at each call, and
    /// empty when there are none.
    /// </summary>
    public List<EvolutionModel> GetEvolutions(int monsterId) => evolutions.FindAll(row => row.beforeMonsterId == monsterId);

    public List<EvolutionMaterialModel> GetEvolutionMaterials(int evolutionId) =>
        evolutionMaterials.FindAll(row => row.evolutionId == evolutionId);
}
