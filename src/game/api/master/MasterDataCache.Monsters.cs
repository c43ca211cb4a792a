namespace Quillmoor.Api;

public sealed partial class MasterDataCache
{
    readonly IndexedTable<MonsterModel> monsters = new(row => row.id);
    readonly List<MonsterElementTypeModel> monsterElementTypes = [];
    readonly List<MonsterNatureModel> monsterNatures = [];
    ILookup<int, int> monsterGroups = Array.Empty<int>().ToLookup(id => id);

    public void SetMonsters(MonsterModel[] rows) => monsters.Refill(rows);
    public void SetMonsterElementTypes(MonsterElementTypeModel[] rows) => monsterElementTypes.Refill(rows);
    public void SetMonsterNatures(MonsterNatureModel[] rows) => monsterNatures.Refill(rows);

    public void SetMonsterGroup(MonsterGroupModel[] rows) => monsterGroups = rows.ToLookup(row => row.groupId, row => row.monsterId);

    public List<MonsterModel> Monsters => [.. monsters.Rows];

    public MonsterModel? GetMonster(int id) => monsters.Find(id);
    [UnusedByGame] public MonsterModel? GetMonsterRandom() => monsters.Rows.Randamize().FirstOrDefault();
    [UnusedByGame] public MonsterElementTypeModel? GetMonsterElementType(int id) => monsterElementTypes.Find(row => row.id == id);

    /// <summary>The species itself, then every one that shares a group with it.</summary>
    public List<int> GetMonsterGroup(int monsterId) =>
        [.. monsterGroups.Where(group => group.Contains(monsterId)).SelectMany(group => group).Prepend(monsterId).Distinct()];

    /// <summary>The nature 0 is no row of the table: it is the neutral one.</summary>
    public MonsterNatureModel? GetMonsterNature(int id) =>
        id == 0 ? MonsterNatureModel.Neutral() : monsterNatures.Find(row => row.id == id);

    [UnusedByGame] public List<MonsterNatureModel> GetMonsterNatures() => monsterNatures;
}
