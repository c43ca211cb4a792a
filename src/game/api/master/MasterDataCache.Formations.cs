/*
 * Holds the formations and their levels, each list refilled whole by its Set call. Both Formations
 * and GetFormations give out the held list, not a copy, so a caller's changes would reach the
 * cache.
 */
namespace Quillmoor.Api;

public sealed partial class MasterDataCache
{
    readonly List<FormationModel> formations = [];
    readonly List<FormationLevelModel> formationLevels = [];

    public void SetFormations(FormationModel[] rows) => formations.Refill(rows);
    public void SetFormationLevels(FormationLevelModel[] rows) => formationLevels.Refill(rows);

    [UnusedByGame] public List<FormationModel> Formations => formations;

    public List<FormationModel> GetFormations() => formations;
    public FormationModel? GetFormation(int id) => formations.Find(row => row.id == id);
    [UnusedByGame] public FormationLevelModel? GetFormationLevel(int id) => formationLevels.Find(row => row.id == id);

    /// <summary>
    /// A level number repeats from formation to formation, so both values must match; null
    /// otherwise.
    /// </summary>
    public FormationLevelModel? GetFormationLevel(int formationId, int level) =>
        formationLevels.Find(row => row.formationId == formationId && row.level == level);
}
