using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Quillmoor.Protocol;

/// <summary>
/// Turns a cell into a field's value: numbers, true and false, enumerations by name, lists joined by |, dates such as today+3d-2h,
/// and any type with a static Parse(string). A whole number may also be written as an enumeration's member: ElementType.Fire.
/// </summary>
sealed partial class CellReader(DateTime today)
{
    /// <exception cref="FormatException">The cell holds no such value.</exception>
    public object Read(string cell, Type type) => type switch
    {
        _ when type == typeof(string) => RelativeDate().Match(cell) is { Success: true } date ? Resolve(date) : cell,
        _ when type == typeof(int) && char.IsAsciiLetter(cell[0]) => ReadQualifiedMember(cell),
        { IsEnum: true } => ReadMember(cell, type),
        { IsPrimitive: true } => ReadPlainValue(cell, type),
        _ when type.GetElementType() is { } element => ReadList(cell, element),
        _ => ReadOwnForm(cell, type),
    };

    static object ReadPlainValue(string cell, Type type)
    {
        try
        {
            return Convert.ChangeType(cell, type, CultureInfo.InvariantCulture);
        }
        catch (FormatException)
        {
            string wanted = Type.GetTypeCode(type) switch
            {
                TypeCode.Boolean => "true or false",
                TypeCode.Single or TypeCode.Double => "a number",
                _ => "a whole number",
            };
            throw new FormatException($"'{cell}' is not {wanted}.");
        }
    }

    static object ReadMember(string cell, Type enumeration) => Enum.TryParse(enumeration, cell, out object? member)
        ? member
        : throw new FormatException($"'{cell}' is none of {string.Join(", ", Enum.GetNames(enumeration))}.");

    static int ReadQualifiedMember(string cell) =>
        cell.Split('.') is [var name, var member] && Type.GetType($"{typeof(CellReader).Namespace}.{name}") is { IsEnum: true } enumeration
            ? (int)ReadMember(member, enumeration)
            : throw new FormatException($"'{cell}' is neither a whole number nor a name such as ElementType.Fire.");

    Array ReadList(string cell, Type element)
    {
        string[] pieces = cell.Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        var list = Array.CreateInstance(element, pieces.Length);
        for (int i = 0; i < pieces.Length; i++) list.SetValue(Read(pieces[i], element), i);
        return list;
    }

    static object ReadOwnForm(string cell, Type type) =>
        type.GetMethod("Parse", BindingFlags.Public | BindingFlags.Static, [typeof(string)])
            ?.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [cell], null)
        ?? throw new FormatException($"a {type.Name} can't be written in a cell.");

    string Resolve(Match date)
    {
        var moment = today;
        foreach (var (amount, unit) in date.Groups["amount"].Captures.Zip(date.Groups["unit"].Captures))
        {
            int minutesEach = unit.Value switch { "d" => 24 * 60, "h" => 60, _ => 1 };
            moment = moment.AddMinutes(int.Parse(amount.Value, CultureInfo.InvariantCulture) * minutesEach);
        }
        return WireTime.Format(moment);
    }

    [GeneratedRegex("^today(?:(?<amount>[+-][0-9]{1,4})(?<unit>[dhm]))*$")]
    private static partial Regex RelativeDate();
}
