namespace Quillmoor.Screens;

/// <summary>A skill in a monster's description. Each skill level after the first takes a turn off its cast time.</summary>
public sealed partial class SkillLineContext(SkillModel skill, int skillLevel) : Context
{
    [PropertyName] public partial string Name { get; set; } = skill.GetName();
    [PropertyName] public partial string Detail { get; set; } = skill.GetDescription();
    [PropertyName] public partial string AssetName { get; set; } = skill.iconAssetName;
    [PropertyName] public partial bool IsActive { get; set; } = skill.categoryType == SkillModel.ActiveCategory;
    [PropertyName] public partial int CastTime { get; set; } = skill.castTime - (skillLevel - 1);

    /// <summary>The cast time at a later skill level; 0 where none is looked at.</summary>
    [PropertyName] public partial int LaterCastTime { get; set; }

    public static SkillLineContext? Of(int skillId, int skillLevel = 1) =>
        Caches.Master.GetSkill(skillId) is { } skill ? new(skill, skillLevel) : null;

    /// <summary>Puts the cast time of a higher skill level beside the present one.</summary>
    public void ReachTo(int laterLevel) => LaterCastTime = laterLevel > skillLevel ? skill.castTime - (laterLevel - 1) : 0;
}
