namespace Quillmoor.Server;

/// <summary>The tables about monsters: what they are, how they fight and how they grow.</summary>
public sealed class MonsterTables(TableFolder tables)
{
    public Catalog<MonsterModel> Species { get; } = tables.Read<MonsterModel>("Monster", row => row.id);
    public Table<MonsterElementTypeModel> Elements { get; } = tables.Read<MonsterElementTypeModel>("MonsterElementType");
    public Table<MonsterGroupModel> Groups { get; } = tables.Read<MonsterGroupModel>("MonsterGroup");
    public Catalog<MonsterGrowInfoModel> GrowInfos { get; } = tables.Read<MonsterGrowInfoModel>("MonsterGrowInfo", row => row.rarity);
    public Table<MonsterKizunaLevelModel> BondLevels { get; } = tables.Read<MonsterKizunaLevelModel>("MonsterKizunaLevel");
    public Table<MonsterLevelModel> Levels { get; } = tables.Read<MonsterLevelModel>("MonsterLevel");
    public Catalog<MonsterNatureModel> Natures { get; } = tables.Read<MonsterNatureModel>("MonsterNature", row => row.id);
    public Catalog<LimitOverModel> LimitOvers { get; } = tables.Read<LimitOverModel>("LimitOver", row => row.id);
    public Catalog<SkillModel> Skills { get; } = tables.Read<SkillModel>("Skill", row => row.id);
    public Table<SkillLevelModel> SkillLevels { get; } = tables.Read<SkillLevelModel>("SkillLevel");
    public Catalog<EffectModel> Effects { get; } = tables.Read<EffectModel>("Effect", row => row.id);
    public Catalog<FormationModel> Formations { get; } = tables.Read<FormationModel>("Formation", row => row.id);
    public Table<FormationLevelModel> FormationLevels { get; } = tables.Read<FormationLevelModel>("FormationLevel");
    public Catalog<EvolutionModel> Evolutions { get; } = tables.Read<EvolutionModel>("Evolution", row => row.id);
    public Table<EvolutionMaterialModel> EvolutionMaterials { get; } = tables.Read<EvolutionMaterialModel>("EvolutionMaterial");
    public Catalog<StarModel> Stars { get; } = tables.Read<StarModel>("StarEvolutionMonster", row => row.id);
    public Table<StarLevelModel> StarLevels { get; } = tables.Read<StarLevelModel>("StarLevel");
    public Catalog<StarEvolutionModel> StarEvolutions { get; } = tables.Read<StarEvolutionModel>("StarEvolution", row => row.id);
    public Table<StarEvolutionMaterialModel> StarMaterials { get; } = tables.Read<StarEvolutionMaterialModel>("StarEvolutionMaterial");
    public Catalog<TokenSupply> TokenSupplies { get; } = tables.Read<TokenSupply>("TokenSupply", row => row.monsterId);

    public LimitOverModel LimitOverOf(int monsterId) => LimitOvers[Species[monsterId].limitOverId];

    public int LevelCap(int monsterId, int limitOverCount) =>
        GrowInfos[Species[monsterId].rarity].GetMaxLevel(LimitOverOf(monsterId), limitOverCount);

    /// <summary>Of the first skill; 0 without one.</summary>
    public int CastTimeOf(UserMonsterModel monster) =>
        Skills.Find(Species[monster.monsterId].activeSkillId1)?.CastTimeAt(monster.skillLevel) ?? 0;

    /// <summary>Whether the species' first skill, at its highest level, has the cast time of the star's skill.</summary>
    public bool Fits(StarModel star, int monsterId)
    {
        var skill = Skills.Find(Species[monsterId].activeSkillId1);
        return skill?.CastTimeAt(HighestSkillLevel(monsterId)) == Skills[star.skillId].castTime;
    }

    public int HighestSkillLevel(int monsterId)
    {
        int group = Species[monsterId].skillLevelGroupId;
        return SkillLevels.Where(row => row.skillLevelGroupId == group).Max(row => (int?)row.level) ?? 1;
    }

    public bool IsFirstForm(int monsterId) => Evolutions.All(offer => offer.afterMonsterId != monsterId);

    public IEnumerable<Reward> PriceOf(EvolutionModel offer) => EvolutionMaterials
        .Where(row => row.evolutionId == offer.id)
        .Select(row => new Reward(GameObjectType.EvolutionItem, row.evolutionItemId, row.amount));

    public IEnumerable<Reward> PriceOf(StarEvolutionModel offer) => StarMaterials
        .Where(row => row.starEvolutionId == offer.id)
        .Select(row => new Reward(GameObjectType.EvolutionItem, row.evolutionItemId, row.amount));

    /// <summary>The species itself and those it evolves from and into.</summary>
    public HashSet<int> Kin(int monsterId)
    {
        var groups = Groups.Where(row => row.monsterId == monsterId).Select(row => row.groupId).ToHashSet();
        return [monsterId, .. Groups.Where(row => groups.Contains(row.groupId)).Select(row => row.monsterId)];
    }
}

/// <summary>How many of a token monster the eggs of all players together can hold.</summary>
public sealed class TokenSupply
{
    public int monsterId;
    public int supplyLimit;

    /// <summary>Hatches from a quest's egg in its place once none is left.</summary>
    public int alternativeMonsterId;
}
