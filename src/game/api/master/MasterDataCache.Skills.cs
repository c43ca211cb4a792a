namespace Quillmoor.Api;

public sealed partial class MasterDataCache
{
    readonly IndexedTable<SkillModel> skills = new(row => row.id);
    readonly IndexedTable<EffectModel> effects = new(row => row.id);
    readonly List<SkillLevelModel> skillLevels = [];

    public void SetSkills(SkillModel[] rows) => skills.Refill(rows);
    public void SetSkillLevels(SkillLevelModel[] rows) => skillLevels.Refill(rows);
    public void SetEffects(EffectModel[] rows) => effects.Refill(rows);

    [UnusedByGame] public void UpdateSkills(SkillModel[] rows) => skills.Merge(rows);
    [UnusedByGame] public void UpdateEffects(EffectModel[] rows) => effects.Merge(rows);

    public List<SkillModel> Skills => skills.Rows;

    public SkillModel? GetSkill(int id) => skills.Find(id);
    public EffectModel? GetEffect(int id) => effects.Find(id);
    [UnusedByGame] public SkillLevelModel? GetSkillLevel(int id) => skillLevels.Find(row => row.id == id);

    public int GetMaxSkillLevel(int skillLevelGroupId) =>
        skillLevels.Where(row => row.skillLevelGroupId == skillLevelGroupId).Max(row => (int?)row.level) ?? 0;

    public float GetSkillLevelSuccessRate(int skillLevelGroupId, int currentSkillLevel) =>
        skillLevels.Find(row => row.skillLevelGroupId == skillLevelGroupId && row.level == currentSkillLevel + 1)?.rate ?? 0;

    /// <summary>The percentages in which passive skills have an effect, ascending: the choices that a filter offers for it.</summary>
    public int[] GetPassiveSkillEffectMagnitudes(EffectType effectType)
    {
        var magnitudes = Skills
            .Where(skill => skill.categoryType == SkillModel.PassiveCategory)
            .SelectMany(skill => skill.castEffectIds)
            .Select(id => GetEffect(id) is { } effect && effect.type == effectType ? effect.GetMagnitude() : null)
            .OfType<int>();
        return [.. magnitudes.Distinct().Order()];
    }
}
