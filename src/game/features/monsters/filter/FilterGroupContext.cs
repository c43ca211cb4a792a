namespace Quillmoor.Screens;

/// <summary>A heading of the filter dialog with its switches and, for a stat-up, the amount.</summary>
public sealed partial class FilterGroupContext : Context
{
    public FilterGroupContext(
        [TextKey] string titleKey, int columns, IEnumerable<FilterSwitchContext> switches, StatUpCriterion? stat = null)
    {
        Title = Texts.Get(titleKey);
        Columns = columns;
        Stat = stat;
        Switches.AddRange(switches);
    }

    [PropertyName] public partial string Title { get; set; } = "";
    [PropertyName] public partial string Info { get; set; } = "";

    /// <summary>Stands over this group and all that follow it.</summary>
    [PropertyName] public partial string Section { get; set; } = "";

    [PropertyName] public partial int Columns { get; set; } = 1;
    [PropertyName] public partial Collection<FilterSwitchContext> Switches { get; }
    [PropertyName] public partial string AmountNumText { get; set; } = "";

    public StatUpCriterion? Stat { get; }

    public static string DescribeAmount(int percent) => percent == 0 ? Texts.Get("FILTER_ALL") : FormattableString.Invariant($"{percent}%");

    public void Show(MonsterFilter filter)
    {
        foreach (var item in Switches) item.Show(filter);
        if (Stat is not null) AmountNumText = DescribeAmount(filter.StatUp(Stat.Type).Amount);
    }
}

/// <summary>One switch of the filter dialog. It knows how to read its choice in a filter, and how to turn it over.</summary>
public sealed partial class FilterSwitchContext(Func<MonsterFilter, bool> isChosen, Func<MonsterFilter, MonsterFilter> toggle) : Context
{
    [PropertyName] public partial string Text { get; set; } = "";
    [PropertyName] public partial string Icon { get; set; } = "";
    [PropertyName] public partial bool IsSelected { get; set; }

    public void Show(MonsterFilter filter) => IsSelected = isChosen(filter);

    public MonsterFilter Toggle(MonsterFilter filter) => toggle(filter);
}
