/*
 * Holds the common master tables as one array of rows each, without looking rows up or checking
 * them. A field bears the table's name in CommonTableVersions with an "s" added, so a name from
 * GetTablesOlderThan leads to its field here. A table added to one class needs its counterpart in
 * the other.
 */
namespace Quillmoor.Protocol;

/// <summary>The rows of the common master tables; a table that was not sent is empty.</summary>
public sealed class CommonTableDatas
{
    public DungeonWarningModel[] DungeonWarnings = [];
    public EffectModel[] Effects = [];
    public EvolutionModel[] Evolutions = [];
    public EvolutionItemModel[] EvolutionItems = [];
    public EvolutionMaterialModel[] EvolutionMaterials = [];
    public FormationModel[] Formations = [];
    public FormationLevelModel[] FormationLevels = [];
    public GachaTicketModel[] GachaTickets = [];
    public GachaTicketItemModel[] GachaTicketItems = [];
    public ItemModel[] Items = [];
    public ItemEffectModel[] ItemEffects = [];
    public LimitOverModel[] LimitOvers = [];
    public MonsterModel[] Monsters = [];
    public MonsterElementTypeModel[] MonsterElementTypes = [];
    public MonsterGroupModel[] MonsterGroups = [];
    public MonsterGrowInfoModel[] MonsterGrowInfos = [];
    /// <summary>
    /// Order matters where ranges overlap, as NeedDays takes the first row that fits; with no
    /// fitting row it answers 30 days.
    /// </summary>
    public MonsterKizunaLevelModel[] MonsterKizunaLevels = [];
    public MonsterLevelModel[] MonsterLevels = [];
    public MonsterNatureModel[] MonsterNatures = [];
    public OperationConfigModel[] OperationConfigs = [];
    public SkillModel[] Skills = [];
    public SkillLevelModel[] SkillLevels = [];
    public StreamControlModel[] StreamControls = [];
    public EggModel[] Eggs = [];
    public RewardItemModel[] RewardItems = [];
    /// <summary>
    /// Named after its table, though the rows are StarModel.
    /// </summary>
    public StarModel[] StarEvolutionMonsters = [];
    public StarEvolutionMaterialModel[] StarEvolutionMaterials = [];
    public StarLevelModel[] StarLevels = [];
    public StarEvolutionModel[] StarEvolutions = [];
}
