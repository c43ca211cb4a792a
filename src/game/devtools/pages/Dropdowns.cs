namespace Quillmoor.Screens;

/// <summary>A button that shows one of a few items, and offers the others in a list.</summary>
public partial class DropdownContext : Context
{
    public DropdownContext(IEnumerable<string> items)
    {
        Items = [.. items];
        SelectedIndex = 0;
    }

    public IReadOnlyList<string> Items { get; }

    public int SelectedIndex
    {
        get;
        set
        {
            field = value;
            Selected = Items[value];
        }
    }

    [PropertyName] public partial string Selected { get; set; } = "";
    [PropertyName] public partial string ItemIcon { get; set; } = "glyphs/down";

    [EventMethod]
    void SelectOpen() => Hub.OpenSelectItemList("", Items.Select((item, index) =>
        new SelectItemContext { Text = item, IsCheck = index == SelectedIndex, OnSelectEvent = () => SelectedIndex = index }));
}

/// <summary>Offers the names of an enumeration.</summary>
[UnusedByGame]
public abstract class DropdownEnumExtensionBase(Type enumType) : DropdownContext(Enum.GetNames(enumType));

/// <summary>Begins with a full party.</summary>
[UnusedByGame]
public sealed class DropdownEnumExtensionMonsterCount : DropdownEnumExtensionBase
{
    public DropdownEnumExtensionMonsterCount() : base(typeof(MonsterCountType)) => SelectedIndex = Items.Count - 1;
}

[UnusedByGame]
public sealed class DropdownEnumExtensionWaveCount() : DropdownEnumExtensionBase(typeof(WaveCountType));

/// <summary>Offers the ways to reckon battle power, by their formulas.</summary>
public sealed class DropdownEnumExtensionBP() : DropdownContext(BPSimulationCommon.DescribeBPTypes());
