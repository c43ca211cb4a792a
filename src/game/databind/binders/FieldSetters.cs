using System.Globalization;
using System.Numerics;

namespace Quillmoor.DataBind;

/// <summary>Writes what the player enters on its element into a value of the view model.</summary>
public abstract class FieldSetter : Component
{
    [PathTo(ModelMember.Value)]
    public string Path { get; set; } = "";

    protected IContext? Model => ModelPath.Parse(Path).HolderFrom(Object)?.BindContext;
    protected Property? Written => Model?.Propertys[ModelPath.Parse(Path).Name];
}

/// <summary>Writes an input field's text at each change, or when the editing ends.</summary>
public sealed class TextMeshInputFieldSetter : FieldSetter
{
    public bool OnEnd { get; set; }

    protected override void Start()
    {
        if (OnEnd) Object.Get<InputField>()?.EditEnded += Write;
        else Object.Get<InputField>()?.Changed += Write;
    }

    void Write(string text) => Written?.Value = text;
}

/// <summary>
/// Writes an input field's number when the editing ends, and at each change that leaves an admissible one. A view model's InputRangeMin
/// and InputRangeMax replace its own limits.
/// </summary>
public sealed class TextMeshIntInputFieldSetter : FieldSetter
{
    public int Min { get; set; } = int.MinValue;
    public int Max { get; set; } = int.MaxValue;
    public bool SetRange { get; set; }

    int Least => Limit("InputRangeMin") ?? Min;

    protected override void Start()
    {
        if (Object.Get<InputField>() is not { } field) return;
        field.EditEnded += Write;
        field.Changed += text =>
        {
            // A smaller one may still grow by its next digit.
            if (Read(text) is { } number && number >= Least) Write(text);
        };
    }

    /// <summary>One that is too large for an int is the largest.</summary>
    static int? Read(string text) => BigInteger.TryParse(WideLetters.ToPlain(text), CultureInfo.InvariantCulture, out var number)
        ? (int)BigInteger.Clamp(number, int.MinValue, int.MaxValue)
        : null;

    void Write(string text)
    {
        if (Written is not { Value: int current } property) return;
        int number = Read(text) ?? current;
        if (SetRange) number = number < Least ? Least : Math.Min(number, Limit("InputRangeMax") ?? Max);

        // The field must show the accepted number, also when that is the old one.
        if (number == current) property.OnValueChanged(number);
        else property.Value = number;
    }

    int? Limit(string name) => Model?.Propertys[name]?.Value as int?;
}

/// <summary>Writes a slider's value, as a number of the given type.</summary>
sealed class SliderSetter(Type type) : FieldSetter
{
    protected override void Start() =>
        Object.Get<Slider>()?.Changed += value => Written?.Value = Convert.ChangeType(value, type, CultureInfo.InvariantCulture);
}
