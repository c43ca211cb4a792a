/*
 * Edits a working MonsterFilter through groups of switches. A pressed switch or a chosen amount
 * yields a filter that is assigned to Filter, whose setter redraws the groups, so the buttons only
 * mirror that one value. Deciding closes the dialog and hands the whole context to SelectDecide,
 * while going back closes it without a call.
 */
namespace Quillmoor.Screens;

/// <summary>The filter dialog: rows of switches over a <see cref="MonsterFilter"/>, which counts only once the player decides.</summary>
public partial class MonsterFilterContext : Context
{
    public Action<MonsterFilterContext>? SelectDecide;

    public MonsterFilterContext() : this(FilterGroups.OfMonsters()) { }

    public MonsterFilterContext(IEnumerable<FilterGroupContext> groups)
    {
        // The groups must be in place before Filter is set, because its setter shows the filter on
        // the groups it finds at that moment.
        Groups.AddRange(groups);
        Filter = new();
    }

    [PropertyName] public partial Collection<FilterGroupContext> Groups { get; }

    public MonsterFilter Filter
    {
        get;
        set
        {
            field = value;
            ConfigureButtons();
        }
    }

    protected virtual void ClearAll() => Filter = new();

    void ConfigureButtons()
    {
        foreach (var group in Groups) group.Show(Filter);
    }

    [EventMethod] void SelectSwitch(FilterSwitchContext pressed) => Filter = pressed.Toggle(Filter);

    [EventMethod]
    void SelectAmount(FilterGroupContext group)
    {
        if (group.Stat is not { } stat) return;
        var choice = Filter.StatUp(stat.Type);
        // Zero is put in front: amounts 5 and 10 are offered as 0, 5 and 10, and the one in the
        // filter is checked.
        var amounts = Caches.Master.GetPassiveSkillEffectMagnitudes((int)stat.Effect).Prepend(0);
        Hub.OpenSelectItemList(Texts.Get($"{stat.TextKey}_MAG_TITLE"), amounts.Select(amount => new SelectItemContext
        {
            Text = FilterGroupContext.DescribeAmount(amount),
            IsCheck = amount == choice.Amount,
            OnSelectEvent = () => Filter = Filter.WithStatUp(stat.Type, choice with { Amount = amount }),
        }), opener: this);
    }

    [EventMethod] void SelectReset() => ClearAll();

    [EventMethod] void SelectBack() => Close();

    [EventMethod("SelectDecide")]
    void OnSelectDecide()
    {
        Close();
        SelectDecide.SafeInvoke(this);
    }
}
