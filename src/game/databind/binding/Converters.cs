namespace Quillmoor.DataBind;

/// <summary>Changes a value on its way to the binders of the same element.</summary>
public abstract class Converter : Component
{
    protected IContext? Context { get; private set; }

    public void SetContext(IContext? context) => Context = context;

    public abstract object? ConvertFromValue(object? value);

    [UnusedByGame] public virtual object? ConvertToValue(object? value) => throw new NotSupportedException("targetからvalueへの変換はサポートしていません.");
}

/// <summary>A converter for values of one type, which views are checked for. Null arrives as that type's default.</summary>
public abstract class Converter<T> : Converter where T : struct
{
    public sealed override object ConvertFromValue(object? value) => Convert((T?)value ?? default);

    protected abstract object Convert(T value);
}

/// <summary>Multiplies a number.</summary>
public sealed class FloatScaleConverter : Converter<float>
{
    public float Scale { get; set; } = 1;

    [UnusedByGame] public override object ConvertToValue(object? value) => (float)(value ?? 0f) / Scale;

    protected override object Convert(float value) => value * Scale;
}

/// <summary>Yes for one value, no for all others.</summary>
public abstract class ConditionConverter<T> : Converter<T> where T : struct
{
    public T CompareValue { get; set; }

    protected override object Convert(T value) => CompareValue.Equals(value);
}

public sealed class IntConditionConverter : ConditionConverter<int>;

public abstract class EnumConditionConverter<T> : ConditionConverter<T> where T : struct, Enum;
