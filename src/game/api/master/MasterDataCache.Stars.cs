namespace Quillmoor.Api;

public sealed partial class MasterDataCache
{
    readonly List<StarModel> stars = [];
    readonly List<StarLevelModel> starLevels = [];
    readonly List<StarEvolutionModel> starEvolutions = [];
    readonly List<StarEvolutionMaterialModel> starEvolutionMaterials = [];

    public void SetStars(StarModel[] rows) => stars.Refill(rows);
    public void SetStarLevels(StarLevelModel[] rows) => starLevels.Refill(rows);
    public void SetStarEvolutions(StarEvolutionModel[] rows) => starEvolutions.Refill(rows);
    public void SetStarEvolutionMaterials(StarEvolutionMaterialModel[] rows) => starEvolutionMaterials.Refill(rows);

    [UnusedByGame] public bool HasStar(int monsterId) => stars.Exists(row => row.beforeMonsterId == monsterId);
    public StarModel? GetStar(int id) => stars.Find(row => row.id == id);
    public List<StarModel> GetStars(int monsterId) => stars.FindAll(row => row.beforeMonsterId == monsterId);

    public StarLevelModel? GetStarLevel(int growType, int level) => starLevels.Find(row => row.growType == growType && row.level == level);
    [UnusedByGame] public List<StarLevelModel> GetStarLevelsByGrowType(int growType) => starLevels.FindAll(row => row.growType == growType);

    public StarEvolutionModel? GetStarEvolution(int id) => starEvolutions.Find(row => row.id == id);
    public List<StarEvolutionModel> GetStarEvolutions(int starId) => starEvolutions.FindAll(row => row.starEvolutionMonsterId == starId);

    public List<StarEvolutionMaterialModel> GetStarEvolutionMaterials(int starEvolutionId) =>
        starEvolutionMaterials.FindAll(row => row.starEvolutionId == starEvolutionId);
}
