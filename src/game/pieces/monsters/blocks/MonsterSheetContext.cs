namespace Quillmoor.Screens;

/// <summary>All the blocks about one owned monster. A page about one derives from it and adds what the player can do there.</summary>
public partial class MonsterSheetContext : PortraitContext
{
    [PropertyName] public partial LevelContext Level { get; set; } = new();
    [PropertyName] public partial StatsContext Stats { get; set; } = new();
    [PropertyName] public partial LimitOverContext LimitOver { get; set; } = new();
    [PropertyName] public partial SkillsContext Skills { get; set; } = new();
    [PropertyName] public partial BreakdownContext Breakdown { get; set; } = new();
    [PropertyName] public partial BondContext Bond { get; set; } = new();

    /// <summary>Off for a leader, whose dates and bond the server doesn't tell.</summary>
    [PropertyName] public partial bool HasHistory { get; set; } = true;

    public int MonsterId { get; private set; }
    public ulong UserMonsterId { get; private set; }

    /// <param name="monster">Its values are copied: the page keeps them when the row changes.</param>
    /// <param name="splitsBond">What the bond adds stands beside each stat, instead of being a part of it.</param>
    public virtual void Fill(UserMonsterModel monster, bool splitsBond = false)
    {
        MonsterId = monster.monsterId;
        UserMonsterId = monster.id;
        Introduce(monster);
        Level.Show(monster);
        Stats.Show(monster, splitsBond);
        LimitOver.Show(monster.Species, monster.limitOverMonsterCount);
        Skills.Show(monster.Species, monster.skillLevel);
        Breakdown.Show(monster);
        Bond.Show(monster);
    }
}
