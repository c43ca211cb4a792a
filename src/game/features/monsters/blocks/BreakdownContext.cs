namespace Quillmoor.Screens;

/// <summary>What a monster's stats are made of: its species' base, its own talent, and its nature.</summary>
public sealed partial class BreakdownContext : Context
{
    [PropertyName] public partial Collection<BreakdownColumnContext> Columns { get; }

    public void Show(UserMonsterModel monster)
    {
        var bases = StatSet.Of(monster.Species);
        var talents = StatSet.TalentsOf(monster);
        float[] factors = monster.Nature.GetFactors();
        Columns.Refill(factors.Select((factor, stat) => new BreakdownColumnContext(stat, bases[stat], talents[stat], factor)));
    }
}

/// <summary>The makings of one stat.</summary>
public sealed partial class BreakdownColumnContext(int stat, int baseStatus, int individualValue, float factor) : Context
{
    /// <summary>In the order of <see cref="StatSet"/>.</summary>
    public static readonly string[] HeaderKeys =
        ["MONSTERBOX_TEXT40", "MONSTERBOX_TEXT41", "MONSTERBOX_TEXT42", "MONSTERBOX_TEXT43", "MONSTERBOX_TEXT44", "MONSTERBOX_TEXT45"];

    const string Times = "<size=65%><color=\"black\"><alpha=#77>x</color> <alpha=#FF><size=100%>";

    [PropertyName] public partial string Header { get; set; } = Texts.Get(HeaderKeys[stat]);
    [PropertyName] public partial int BaseStatus { get; set; } = baseStatus;
    [PropertyName] public partial int IndividualValue { get; set; } = individualValue;
    [PropertyName] public partial string CharacterMagnificationValue { get; set; } = Times + Write(factor);
    [PropertyName] public partial NatureLean Lean { get; set; } = LeanOf(factor);

    public static string Write(float factor) => FormattableString.Invariant($"{factor:G7}");

    public static NatureLean LeanOf(float factor) => factor > 1 ? NatureLean.Up : factor < 1 ? NatureLean.Down : NatureLean.Even;
}

/// <summary>What a nature does to a stat. The theme has a colour for each.</summary>
public enum NatureLean { Even, Up, Down }
