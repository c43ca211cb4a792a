namespace Quillmoor.Screens;

/// <summary>A kind of monster, not an owned one: its base stats, and its skills at their first level.</summary>
public partial class MonsterInfoViewContext : PortraitContext
{
    [PropertyName] public partial StatsContext Stats { get; set; } = new();
    [PropertyName] public partial SkillsContext Skills { get; set; } = new() { IsBrief = true };

    public MonsterInfoViewContext Setup(MonsterModel monster)
    {
        Introduce(monster);
        Stats.Show(monster);
        Skills.Show(monster);
        return this;
    }
}
