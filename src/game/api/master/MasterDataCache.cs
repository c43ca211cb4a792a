namespace Quillmoor.Api;

/// <summary>
/// The tables that define the game, as the server last sent them. Lists are refilled in place, so one that a screen holds stays current.
/// A look-up that finds nothing gives null.
/// </summary>
public sealed partial class MasterDataCache : IBattleMasters
{
    public const int NeverDownloaded = -1;

    /// <summary>The server's master version at the last download.</summary>
    public int MasterVersion { get; set; } = NeverDownloaded;

    /// <summary>The version of each common table that is held.</summary>
    public CommonTableVersions TableVersions { get; set; } = new();

    /// <summary>Takes in a download. A table that it lacks keeps its rows.</summary>
    public void Store(CommonTableDatas tables, int masterVersion)
    {
        Store(tables.DungeonWarnings, SetDungeonWarnings);
        Store(tables.Effects, SetEffects);
        Store(tables.Evolutions, SetEvolutions);
        Store(tables.EvolutionItems, SetEvolutionItems);
        Store(tables.EvolutionMaterials, SetEvolutionMaterials);
        Store(tables.Formations, SetFormations);
        Store(tables.FormationLevels, SetFormationLevels);
        Store(tables.GachaTickets, SetGachaTickets);
        Store(tables.GachaTicketItems, SetGachaTicketItems);
        Store(tables.Items, SetItems);
        Store(tables.ItemEffects, SetItemEffects);
        Store(tables.LimitOvers, SetLimitOvers);
        Store(tables.Monsters, SetMonsters);
        Store(tables.MonsterElementTypes, SetMonsterElementTypes);
        Store(tables.MonsterGroups, SetMonsterGroup);
        Store(tables.MonsterGrowInfos, SetMonsterGrowInfos);
        Store(tables.MonsterKizunaLevels, SetMonsterKizunaLevels);
        Store(tables.MonsterLevels, SetMonsterLevels);
        Store(tables.MonsterNatures, SetMonsterNatures);
        Store(tables.OperationConfigs, SetOperationConfigs);
        Store(tables.Skills, SetSkills);
        Store(tables.SkillLevels, SetSkillLevels);
        Store(tables.StreamControls, SetStreamControls);
        Store(tables.Eggs, SetEggs);
        Store(tables.RewardItems, SetRewardItems);
        Store(tables.StarEvolutionMonsters, SetStars);
        Store(tables.StarEvolutionMaterials, SetStarEvolutionMaterials);
        Store(tables.StarLevels, SetStarLevels);
        Store(tables.StarEvolutions, SetStarEvolutions);
        MasterVersion = masterVersion;
    }

    static void Store<T>(T[] rows, Action<T[]> setTable)
    {
        if (rows.Length > 0) setTable(rows);
    }
}
