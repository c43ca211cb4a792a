namespace Quillmoor.DataBind;

/// <summary>A value of a view model, and those who want to hear when it changes.</summary>
public abstract class Property
{
    /// <summary>The listeners. Views come in front, the newest first; one added here with += comes last and hears changes only.</summary>
    public Action<object?>? OnValueChangedEvent { get; set; }

    public object? Value
    {
        get => Untyped;
        set => Untyped = value;
    }

    protected abstract object? Untyped { get; set; }

    /// <summary>Tells the listeners a value without storing it.</summary>
    public void OnValueChanged(object? value) => OnValueChangedEvent.SafeInvoke(value);

    /// <summary>Drops the listeners; the value stays.</summary>
    public void Init() => OnValueChangedEvent = null;
}

/// <summary>A <see cref="Property"/> of one type. Writing the value that it holds already tells nobody.</summary>
public sealed class Property<T>(T stored = default!) : Property // a fresh property holds its type's default, be that none
{
    public new T Value
    {
        get => stored;
        set
        {
            if (EqualityComparer<T>.Default.Equals(stored, value)) return;
            stored = value;
            OnValueChangedEvent?.Invoke(Boxes.Of(value)); // not SafeInvoke: nothing is boxed while nobody listens
        }
    }

    protected override object? Untyped
    {
        get => Boxes.Of(stored);
        set => Value = value is null ? default! : (T)value;
    }
}

/// <summary>Yes and no are most of what views are told, so each is boxed only once.</summary>
static class Boxes
{
    static readonly object Yes = true, No = false;

    public static object? Of<T>(T value) => value is bool flag ? (flag ? Yes : No) : value;
}
