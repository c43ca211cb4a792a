/*
 * Turns the public members of an option container into controls and keeps both sides in step.
 * AllOf finds the members by reflection, and KindOf chooses a button, switch, number or text field
 * for each. Input from the view ends in Write, which sets the property and then has ShowValue read
 * it back, so the control shows what the setter really kept. Changes announced by the container's
 * OptionChanged event also lead to ShowValue.
 */
using System.Globalization;
using System.Reflection;

namespace Quillmoor.Screens;

public enum OptionKind { Action, Switch, Number, Words }

/// <summary>The control for one member of an <see cref="OptionContainer"/>.</summary>
public sealed partial class OptionContext : Context
{
    const int Decimals = 4;

    readonly OptionContainer container;
    readonly MemberInfo member;
    /// <summary>
    /// Set while ShowValue fills the control. TakeText then ignores the text change, which would
    /// otherwise be written back to the property as if someone had typed it.
    /// </summary>
    bool isShowingValue;

    OptionContext(OptionContainer container, MemberInfo member, OptionKind kind)
    {
        this.container = container;
        this.member = member;
        // Members without the attribute go under "Default". The line is passed as 0 because
        // CallerLineNumber would otherwise supply the line of this call.
        Option = member.GetCustomAttribute<OptionAttribute>() ?? new("Default", line: 0);
        Label = Option.Label ?? member.Name;
        Kind = kind;
        // Kind must be set by now, as ShowValue formats by it.
        ShowValue();
        TextProperty.OnValueChangedEvent += _ => TakeText();
        container.OptionChanged += (_, name) =>
        {
            if (name == member.Name) ShowValue();
        };
    }

    public OptionAttribute Option { get; }

    [PropertyName] public partial string Label { get; set; } = "";
    [PropertyName] public partial OptionKind Kind { get; set; }
    [PropertyName] public partial string Text { get; set; } = "";
    [PropertyName] public partial bool IsOn { get; set; }

    object? Value => (member as PropertyInfo)?.GetValue(container);

    double Number => Convert.ToDouble(Value, CultureInfo.InvariantCulture);

    /// <summary>
    /// DeclaredOnly keeps out inherited members; without it, ToString and GetHashCode would become
    /// buttons.
    /// </summary>
    public static IEnumerable<OptionContext> AllOf(OptionContainer container) =>
        from member in container.GetType().GetMembers(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
        let kind = KindOf(member)
        where kind is not null
        select new OptionContext(container, member, kind.Value);

    public void ShowValue()
    {
        isShowingValue = true;
        IsOn = Value is true;
        Text = Kind == OptionKind.Number ? $"{Math.Round(Number, Decimals)}" : Value as string ?? "";
        isShowingValue = false;
    }

    /// <summary>
    /// Property accessors are methods too, and a getter has no parameters; IsSpecialName keeps them
    /// from appearing as buttons. Fields, events and constructors give null and are passed over,
    /// but a property of an unsupported type throws.
    /// </summary>
    static OptionKind? KindOf(MemberInfo member) => member switch
    {
        MethodInfo { IsSpecialName: false } method when method.GetParameters() is [] => OptionKind.Action,
        PropertyInfo property => Type.GetTypeCode(property.PropertyType) switch
        {
            TypeCode.Boolean => OptionKind.Switch,
            TypeCode.Int32 or TypeCode.Single or TypeCode.Double => OptionKind.Number,
            TypeCode.String => OptionKind.Words,
            _ => throw new NotSupportedException($"The debug panel has no control for {property}: only for numbers, switches and texts."),
        },
        _ => null,
    };

    [EventMethod] void SelectAction() => (member as MethodInfo)?.CreateDelegate<Action>(container)();

    [EventMethod] void SelectSwitch() => Write(!IsOn);

    /// <summary>
    /// WriteNumber rounds and clamps the result: 0.3 less a step of 0.1 is 0.19999999999999998 and
    /// is written as 0.2.
    /// </summary>
    [EventMethod] void SelectLess() => WriteNumber(Number - Option.Step);

    [EventMethod] void SelectMore() => WriteNumber(Number + Option.Step);

    void TakeText()
    {
        if (isShowingValue) return;
        // Text that is no number, or parses to NaN or infinity, is dropped and the property's
        // value shown again.
        if (Kind == OptionKind.Words) Write(Text);
        else if (double.TryParse(Text, CultureInfo.InvariantCulture, out double typed) && double.IsFinite(typed)) WriteNumber(typed);
        else ShowValue();
    }

    // Rounded, or a step down from 0.1 would land just below 0.
    void WriteNumber(double number) => Write(Math.Clamp(Math.Round(number, Decimals), Option.Min, Option.Max));

    /// <summary>
    /// Numbers arrive as double and are converted to the property's type. For an int, a half goes
    /// to the even neighbour: 2.5 becomes 2 and 3.5 becomes 4.
    /// </summary>
    void Write(object value)
    {
        if (member is PropertyInfo property)
            property.SetValue(container, Convert.ChangeType(value, property.PropertyType, CultureInfo.InvariantCulture));
        ShowValue();
    }
}
