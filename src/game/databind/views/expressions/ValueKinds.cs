using System.Globalization;

namespace Quillmoor.DataBind;

/// <summary>The kinds of values that attributes have.</summary>
static class ValueKinds
{
    public static readonly ValueKind Flag = new("yes or no (a number must be compared, as in {Count=0})", text => text switch
    {
        "yes" or "true" => true,
        "no" or "false" or "" => false,
        _ => throw new FormatException($"'{text}' is neither yes nor no. A value stands in braces: {{{text}}}."),
    })
    { Takes = Question.CanAsk, From = value => Boxes.Of(Question.IsYes(value)) };

    public static readonly ValueKind Number = NumberOf(typeof(float));
    public static readonly ValueKind Whole = NumberOf(typeof(int));

    /// <summary>Any text that is not shown to the player: a name, a format.</summary>
    public static readonly ValueKind Plain = new("a text", text => text) { IsNamed = true };

    /// <summary>What the player reads.</summary>
    public static readonly ValueKind Wording = new("words or a number", text => text)
    {
        Takes = type => type == typeof(string) || (type.IsValueType && type != typeof(bool)),
        From = value => Convert.ToString(value) ?? "",
    };

    public static readonly ValueKind Picture = new("a picture's name", text => text) { IsNamed = true, IsPicture = true };

    /// <summary>A picture that comes with the program, and so is there at once.</summary>
    public static readonly ValueKind Icon = Picture with
    {
        Parse = text => Pictures.IsBundled(text)
            ? throw new FormatException($"'{text}' has to be downloaded, and only an Image waits for that: put one inside.")
            : BuiltInPictures.Instance.Find(text),
        Takes = type => type == typeof(Sprite),
    };

    public static readonly ValueKind Colour = new("a colour's name", text => text == "" ? null : ColourNamed(text))
    { IsNamed = true, Takes = type => type == typeof(Color) };

    public static readonly ValueKind Sound =
        new("a sound's name", text => text is "" or "none" ? "" : $"{MemberOf(typeof(SEType), text)}") { IsNamed = true };

    /// <summary>Two numbers, or one for both.</summary>
    public static readonly ValueKind Pair = new("one or two numbers", text => Words.Numbers(text) switch
    {
        [var both] => new Vector2(both),
        [var x, var y] => new Vector2(x, y),
        _ => throw new FormatException($"'{text}' must be one or two numbers."),
    })
    {
        Takes = type => type == typeof(Vector2) || ValueKind.IsNumber(type),
        From = value => value as Vector2? ?? new Vector2(Convert.ToSingle(value, CultureInfo.InvariantCulture)),
    };

    public static readonly ValueKind Alignment = Written("a side", Engine.Alignment.Parse);
    public static readonly ValueKind Insets = Written("one, two or four numbers", Engine.Insets.Parse);

    public static readonly ValueKind Series = new("a list of numbers", Words.Numbers)
    { Takes = type => type.IsAssignableTo(typeof(IReadOnlyList<float>)), From = value => value ?? Array.Empty<float>() };

    public static ValueKind Written<T>(string name, Func<string, T> parse) =>
        new(name, text => parse(text)) { Takes = type => type == typeof(T) };

    /// <summary>"none" is the look of nothing.</summary>
    public static ValueKind StyleOf(StyleKind kind) => new("a style's name", text =>
        Theme.Current.TryFindStyle(kind, text, out var style) ? style
        : text == "" ? Theme.Current.DefaultStyle(kind)
        : text == "none" ? Style.None
        : throw Spelling.Unknown($"The theme has no {kind} style", text, Theme.Current.StylesOf(kind).Select(known => known.Name)))
    { IsNamed = true };

    public static ValueKind Enumeration(Type type) =>
        new($"a {type.Name}", text => MemberOf(type, text)) { Takes = given => given == type };

    /// <summary>The kind for a component's property of that type.</summary>
    public static ValueKind Of(Type declared) => (Nullable.GetUnderlyingType(declared) ?? declared) switch
    {
        var type when type == typeof(string) => Plain,
        var type when type == typeof(bool) => Flag,
        var type when type == typeof(Vector2) => Pair,
        var type when type == typeof(Color) => Colour,
        var type when type == typeof(Sprite) => Icon,
        var type when type == typeof(Insets) => Insets,
        var type when type == typeof(Alignment) => Alignment,
        var type when type == typeof(Ease) => Written("an ease", Easing.Parse),
        { IsEnum: true } type => Enumeration(type),
        var type when ValueKind.IsNumber(type) => NumberOf(type),
        var type => new($"a {type.Name}", text => ParseByItself(type, text)) { Takes = type.IsAssignableFrom },
    };

    static ValueKind NumberOf(Type type)
    {
        bool isWhole = ValueKind.IsWholeNumber(type);
        string name = isWhole ? "whole number" : "number";
        return new ValueKind($"a {name}", Parse) { Takes = isWhole ? ValueKind.IsWholeNumber : ValueKind.IsNumber, From = From };

        object From(object? value) => value?.GetType() == type ? value : Convert.ChangeType(value ?? 0, type, CultureInfo.InvariantCulture);

        // No separator for thousands: "0,5" must not pass for 5.
        object Parse(string text) =>
            double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) && Fits(number)
                ? From(number)
                : throw new FormatException($"'{text}' is no {name}.");

        bool Fits(double number) =>
            number >= Limit(nameof(int.MinValue)) && number <= Limit(nameof(int.MaxValue)) && (!isWhole || double.IsInteger(number));

        double Limit(string which) => Convert.ToDouble(type.GetField(which)?.GetValue(null), CultureInfo.InvariantCulture);
    }

    static Color ColourNamed(string name) => Theme.Current.TryFindColor(name, out var colour)
        ? colour
        : throw Spelling.Unknown("The theme has no colour", name, Theme.Current.Colors.Keys);

    static object MemberOf(Type enumeration, string word) =>
        Words.Member(enumeration, word) ?? throw Spelling.Unknown($"{enumeration.Name} has no", word, Enum.GetNames(enumeration));

    static object? ParseByItself(Type type, string text) => type.GetMethod("Parse", [typeof(string)]) is { IsStatic: true } parse
        ? new EventProvider.MethodEvent(null, parse).Invoke([text])
        : throw new FormatException($"A {type.Name} can't be written down. Bind it: {{Value}}.");
}
