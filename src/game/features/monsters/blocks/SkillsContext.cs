using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>A monster's skills and their level, which shortens the first active skill alone.</summary>
public sealed partial class SkillsContext : Context
{
    [PropertyName] public partial SkillLineContext? ActiveSkill1 { get; set; }
    [PropertyName] public partial SkillLineContext? ActiveSkill2 { get; set; }
    [PropertyName] public partial SkillLineContext? PassiveSkill { get; set; }
    [PropertyName] public partial bool HasSkill { get; set; }
    [PropertyName] public partial bool HasPassiveSkill { get; set; }

    [PropertyName] public partial int SkillLevel { get; set; }
    [PropertyName] public partial int MaxSkillLevel { get; set; }
    [PropertyName] public partial float SkillLevelRate { get; set; }
    [PropertyName] public partial bool IsSkillLevelMax { get; set; }

    [PropertyName] public partial bool IsActivePassiveSkillTab { get; set; }

    /// <summary>Leaves out the second active skill, as the cards about a species do.</summary>
    public bool IsBrief { get; init; }

    public void Show(MonsterModel species, int skillLevel = 1)
    {
        SkillLevel = skillLevel;
        MaxSkillLevel = Math.Max(skillLevel, Master.GetMaxSkillLevel(species.skillLevelGroupId));
        IsSkillLevelMax = SkillLevel == MaxSkillLevel;
        SkillLevelRate = IsSkillLevelMax ? 1 : (float)SkillLevel / MaxSkillLevel;

        ActiveSkill1 = SkillLineContext.Of(species.activeSkillId1, skillLevel);
        ActiveSkill2 = IsBrief ? null : SkillLineContext.Of(species.activeSkillId2);
        PassiveSkill = SkillLineContext.Of(species.passiveSkillId);
        HasSkill = ActiveSkill1 is not null;
        HasPassiveSkill = PassiveSkill is not null;
    }

    /// <summary>For no skill level in particular: the first skill tells how short its cast time can become.</summary>
    public void ShowRange(MonsterModel species)
    {
        Show(species);
        ActiveSkill1?.ReachTo(MaxSkillLevel);
    }

    [EventMethod] void SelectActiveSkillTab() => IsActivePassiveSkillTab = false;
    [EventMethod] void SelectPassiveSkillTab() => IsActivePassiveSkillTab = true;
}
