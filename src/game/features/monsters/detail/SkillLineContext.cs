/*
 * Turns a skill's table row into a line of name, text, icon and cast time, handed over as a
 * sequence of one or none so that a missing skill needs no null check.
 */
namespace Quillmoor.Screens;

/// <summary>A skill in a monster's description.</summary>
public sealed partial class SkillLineContext : Context
{
    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial string Detail { get; set; } = "";
    [PropertyName] public partial string AssetName { get; set; } = "";
    [PropertyName] public partial bool IsActive { get; set; }
    [PropertyName] public partial int CastTime { get; set; }

    /// <summary>The skill's line, or none if the monster has no such skill.</summary>
    public static IEnumerable<SkillLineContext> Of(int skillId, int skillLevel = 1)
    {
        // Being an iterator, this looks the skill up when enumerated, and anew each time.
        if (Caches.Master.GetSkill(skillId) is not { } skill) yield break;
        // A cast time of 5 at skill level 3 becomes 5 - (3 - 1) = 3.
        yield return new SkillLineContext
        {
            Name = skill.GetName(),
            Detail = skill.GetDescription(),
            AssetName = skill.iconAssetName,
            IsActive = skill.categoryType == SkillModel.ActiveCategory,
            CastTime = skill.castTime - (skillLevel - 1),
        };
    }
}
