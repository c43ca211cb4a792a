namespace Quillmoor.Screens;

/// <summary>The tabs at the foot of a page about one monster.</summary>
public enum SheetTab { Active, Passive, Makings, Bond }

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

    /// <summary>It is still the same when the player comes back from a window that has taken the page's place.</summary>
    [PropertyName] public partial SheetTab Tab { get; set; }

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

    [EventMethod] void SelectActiveTab() => Tab = SheetTab.Active;
    [EventMethod] void SelectPassiveTab() => Tab = SheetTab.Passive;
    [EventMethod] void SelectMakingsTab() => Tab = SheetTab.Makings;
    [EventMethod] void SelectBondTab() => Tab = SheetTab.Bond;
}
