namespace Quillmoor.Screens;

/// <summary>All the blocks about one owned star. A page about one derives from it and adds what the player can do there.</summary>
public abstract partial class StarSheetContext : PortraitContext
{
    [PropertyName] public partial LevelContext Level { get; set; } = new();
    [PropertyName] public partial StatsContext Stats { get; set; } = new();
    [PropertyName] public partial LimitOverContext LimitOver { get; set; } = new() { IsWordy = true, KeepsElement = true };

    /// <summary>What a monster must reach to carry it. It stays the same when the last limit break brings another skill.</summary>
    [PropertyName] public partial int CastTime { get; set; }

    [PropertyName] public partial string SkillName { get; set; } = "";
    [PropertyName] public partial string SkillAssetName { get; set; } = "";
    [PropertyName] public partial SkillTypeIconType SkillType { get; set; } = SkillTypeIconType.Attack;
    [PropertyName] public partial string SkillLabel { get; set; } = "";
    [PropertyName] public partial string SkillDescription { get; set; } = "";

    /// <param name="star">Its values are copied: the page keeps them when the row changes.</param>
    protected void Fill(UserStarModel star)
    {
        Introduce(star.Kind);
        Level.Show(star);
        Stats.Show(star);
        LimitOver.Show(star.Kind, star.limitOverMonsterCount);
        CastTime = star.Kind.GetEquipCastTime();
        ShowSkill(star.GetSkillId());
    }

    protected void ShowSkill(int skillId)
    {
        var skill = Caches.Master.GetSkill(skillId) ?? new();
        SkillName = skill.GetName();
        SkillAssetName = skill.iconAssetName;
        SkillType = (SkillTypeIconType)skill.type;
        bool isPassive = skill.categoryType == SkillModel.PassiveCategory;
        SkillLabel = Texts.Get(isPassive ? "STARBOX_SKILL_LABEL_PASSIVE" : "STARBOX_SKILL_LABEL_ACTIVE");
        SkillDescription = skill.GetDescription();
    }
}
