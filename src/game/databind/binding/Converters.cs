namespace Quillmoor.DataBind;

/// <summary>Changes a value on its way to the binders of the same element.</summary>
public abstract class Converter : Component
{
    protected IContext? Context { get; private set; }

    public void SetContext(IContext? context) => Context = context;

    public abstract object? ConvertFromValue(object? value);

    public virtual object? ConvertToValue(object? value) => throw new NotSupportedException("targetからvalueへの変換はサポートしていません.");
}

/// <summary>Multiplies a number.</summary>
public sealed class FloatScaleConverter : Converter
{
    public float Scale { get; set; } = 1;

    public override object ConvertFromValue(object? value) => (float)(value ?? 0f) * Scale;
    public override object ConvertToValue(object? value) => (float)(value ?? 0f) / Scale;
}

/// <summary>Yes for one number, no for all others.</summary>
public sealed class IntConditionConverter : Converter
{
    public int CompareValue { get; set; }

    public override object ConvertFromValue(object? value) => CompareValue.Equals(value);
}

/// <summary>Yes for one member of an enumeration, no for all others.</summary>
public abstract class EnumConditionConverter<T> : Converter where T : struct, Enum
{
    public T CompareValue { get; set; }

    public override object ConvertFromValue(object? value) => CompareValue.Equals(value);
}
