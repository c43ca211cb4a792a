/*
 * Fills a skill block from a species and a skill level: the gauge of that level, up to two active
 * skills and a passive one. Show sets the level first and then fills each skill, with blanks where
 * there is none. The first active skill is kept, so that ReachTo can later work out its cast time
 * at a higher level. A forecast therefore comes after Show, which clears the one before it.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>A monster's skills and their level. Each level after the first takes a turn off the first active skill alone.</summary>
public sealed partial class SkillsContext : Context
{
    /// <summary>
    /// Null when the species has no first active skill; ReachTo then gives 0.
    /// </summary>
    SkillModel? first;

    [PropertyName] public partial bool HasSkill { get; set; }
    [PropertyName] public partial string ActiveSkill_1_Name { get; set; } = "";
    [PropertyName] public partial string ActiveSkill_1_Detail { get; set; } = "";
    [PropertyName] public partial string ActiveSkill_1_AssetName { get; set; } = "";
    [PropertyName] public partial SkillTypeIconType ActiveSkill_1_Type { get; set; } = SkillTypeIconType.Attack;
    [PropertyName] public partial int ActiveSkill_1_CastTime { get; set; }

    /// <summary>At a later skill level; 0 where none is looked at.</summary>
    [PropertyName] public partial int After_ActiveSkill_1_CastTime { get; set; }

    [PropertyName] public partial bool HasSecondSkill { get; set; }
    [PropertyName] public partial string ActiveSkill_2_Name { get; set; } = "";
    [PropertyName] public partial string ActiveSkill_2_Detail { get; set; } = "";
    [PropertyName] public partial string ActiveSkill_2_AssetName { get; set; } = "";
    [PropertyName] public partial SkillTypeIconType ActiveSkill_2_Type { get; set; } = SkillTypeIconType.Attack;
    [PropertyName] public partial int ActiveSkill_2_CastTime { get; set; }

    [PropertyName] public partial bool HasPassiveSkill { get; set; }
    [PropertyName] public partial string PassiveSkillName { get; set; } = "";
    [PropertyName] public partial string PassiveSkillDetail { get; set; } = "";
    [PropertyName] public partial string PassiveSkillAssetName { get; set; } = "";
    [PropertyName] public partial SkillTypeIconType PassiveSkillType { get; set; } = SkillTypeIconType.Attack;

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
        // A level above the table's highest raises the maximum with it, so the rate can't pass 1:
        // level 6 where the table ends at 5 shows 6 of 6.
        MaxSkillLevel = Math.Max(skillLevel, Master.GetMaxSkillLevel(species.skillLevelGroupId));
        IsSkillLevelMax = SkillLevel == MaxSkillLevel;
        // Level 3 of 5 gives 0.6. The cast keeps the division from dropping to 0, and a full level
        // skips it, so a maximum of 0 is never divided by.
        SkillLevelRate = IsSkillLevelMax ? 1 : (float)SkillLevel / MaxSkillLevel;
        // Needs SkillLevel to be set already, as the cast time is worked out from it.
        ShowFirst(Master.GetSkill(species.activeSkillId1));
        // Null takes the same way as a species without a second skill: HasSecondSkill is off and
        // the texts are empty.
        ShowSecond(IsBrief ? null : Master.GetSkill(species.activeSkillId2));
        ShowPassive(Master.GetSkill(species.passiveSkillId));
    }

    /// <summary>For no skill level in particular: the first skill tells how short its cast time can become.</summary>
    public void ShowRange(MonsterModel species)
    {
        // Shows level 1 and finds MaxSkillLevel, which the next line reads. Where the maximum is 1
        // there is nothing later, and the forecast stays 0.
        Show(species);
        ReachTo(MaxSkillLevel);
    }

    /// <summary>Puts the cast time of a higher skill level beside the present one.</summary>
    public void ReachTo(int laterLevel) =>
        After_ActiveSkill_1_CastTime = laterLevel > SkillLevel ? first?.CastTimeAt(laterLevel) ?? 0 : 0;

    void ShowFirst(SkillModel? skill)
    {
        first = skill;
        HasSkill = skill is not null;
        ActiveSkill_1_Name = skill?.GetName() ?? "";
        ActiveSkill_1_Detail = skill?.GetDescription() ?? "";
        ActiveSkill_1_AssetName = skill?.iconAssetName ?? "";
        // The enum has no blank to fall back on here, so a missing skill gets Attack; HasSkill
        // tells the two apart.
        ActiveSkill_1_Type = (SkillTypeIconType)(skill?.type ?? (int)SkillTypeIconType.Attack);
        ActiveSkill_1_CastTime = skill?.CastTimeAt(SkillLevel) ?? 0;
        // Drops the forecast of whatever was shown before, which would otherwise stand beside the
        // new cast time.
        After_ActiveSkill_1_CastTime = 0;
    }

    void ShowSecond(SkillModel? skill)
    {
        HasSecondSkill = skill is not null;
        ActiveSkill_2_Name = skill?.GetName() ?? "";
        ActiveSkill_2_Detail = skill?.GetDescription() ?? "";
        ActiveSkill_2_AssetName = skill?.iconAssetName ?? "";
        ActiveSkill_2_Type = (SkillTypeIconType)(skill?.type ?? (int)SkillTypeIconType.Attack);
        // The plain cast time, whatever the skill level; only the first skill goes through
        // CastTimeAt.
        ActiveSkill_2_CastTime = skill?.castTime ?? 0;
    }

    void ShowPassive(SkillModel? skill)
    {
        HasPassiveSkill = skill is not null;
        PassiveSkillName = skill?.GetName() ?? "";
        PassiveSkillDetail = skill?.GetDescription() ?? "";
        PassiveSkillAssetName = skill?.iconAssetName ?? "";
        PassiveSkillType = (SkillTypeIconType)(skill?.type ?? (int)SkillTypeIconType.Attack);
    }

    /// <summary>
    /// The choice of tab is left alone by Show, so it outlasts a change of monster.
    /// </summary>
    [EventMethod("SelectActiveSkillTab")] void OnSelectActiveSkillTab() => IsActivePassiveSkillTab = false;
    [EventMethod("SelectPassiveSkillTab")] void OnSelectPassiveSkillTab() => IsActivePassiveSkillTab = true;
}
