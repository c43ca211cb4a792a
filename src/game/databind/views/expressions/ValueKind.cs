using System.Globalization;

namespace Quillmoor.DataBind;

/// <summary>What an attribute needs: how that is written, and which of a view model's values give it as they are.</summary>
/// <param name="Name">For messages: "a number".</param>
/// <param name="Parse">Reads it from a text; a mistake is a <see cref="FormatException"/>.</param>
sealed record ValueKind(string Name, Func<string, object?> Parse)
{
    public Func<Type, bool> Takes { get; init; } = _ => false;

    /// <summary>Turns a value that it takes into what the attribute needs.</summary>
    public Func<object?, object?> From { get; init; } = value => value;

    /// <summary>A text, a whole number or an enumeration's member may name it.</summary>
    public bool IsNamed { get; init; }

    public bool IsPicture { get; init; }

    /// <summary>Makes an expression give this kind. Whatever is constant is read now, so that its mistakes are found now.</summary>
    public Expression Fit(Expression expression) => expression switch
    {
        Constant { Value: string text } => new Constant(Parse(text)),
        Choice choice => choice with { Yes = Fit(choice.Yes), No = Fit(choice.No) },
        Question when Takes(typeof(bool)) => expression,
        Question => throw new FormatException($"This needs {Name}, not yes or no: choose with {{Question ? this : that}}."),
        ModelValue value when Takes(Nullable.GetUnderlyingType(value.Type) ?? value.Type) => new Converted(value, From),
        ModelValue value when !(IsNamed && CanName(value.Type)) =>
            throw new FormatException($"This needs {Name}, and '{value.Path.Name}' is a {value.Type.Name}."),
        _ => ReadEachTime(expression),
    };

    public static bool IsNumber(Type type) => !type.IsEnum && Type.GetTypeCode(type) is >= TypeCode.SByte and <= TypeCode.Decimal;

    public static bool IsWholeNumber(Type type) => IsNumber(type) && Type.GetTypeCode(type) <= TypeCode.UInt64;

    static bool CanName(Type type) => type == typeof(string) || type.IsEnum || IsWholeNumber(type);

    Converted ReadEachTime(Expression expression)
    {
        foreach (string variant in expression.Variants ?? []) Parse(variant);
        return new Converted(expression, value => Parse(Convert.ToString(value, CultureInfo.InvariantCulture) ?? ""));
    }
}
