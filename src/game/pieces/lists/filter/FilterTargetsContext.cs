namespace Quillmoor.Screens;

/// <summary>A group of the filter dialog that asks how many monsters a passive effect reaches.</summary>
public partial class FilterTargetsContext : Context
{
    public FilterTargetsContext() =>
        Switches.AddRange(Enumerable.Range(1, PartyLineup.MonsterNumber).Select(count => new FilterTargetContext(count)));

    [PropertyName] public partial Collection<FilterTargetContext> Switches { get; }

    public TargetNumFlag Targets
    {
        get => Switches.Where(target => target.Selected).Aggregate(TargetNumFlag.None, (chosen, target) => chosen | target.Flag);
        set
        {
            foreach (var target in Switches) target.Selected = value.HasFlag(target.Flag);
        }
    }
}

/// <summary>The switch for one number of monsters.</summary>
public sealed partial class FilterTargetContext(int count) : Context
{
    [PropertyName] public partial string Text { get; set; } = Texts.Format("FILTER_TARGETS", count);
    [PropertyName] public partial bool Selected { get; set; }

    public TargetNumFlag Flag { get; } = (TargetNumFlag)(1 << count);

    [EventMethod] void Select() => Selected = !Selected;
}
