using System.Globalization;
using System.Reflection;

namespace Quillmoor.Protocol;

/// <summary>
/// Turns a cell into a field's value: numbers, true and false, enumerations by name, lists joined by |, and any type with
/// a static Parse(string). A member may be written with its enumeration, as in ElementType.Fire, and then also stand for a whole number.
/// </summary>
static class CellReader
{
    /// <summary>What reads the cells of a column. It throws a <see cref="FormatException"/> for one that holds no such value.</summary>
    public static Func<string, object> For(Type type) => type switch
    {
        _ when type == typeof(string) => cell => cell,
        _ when type == typeof(int) => cell => char.IsAsciiLetter(cell[0]) ? ReadQualifiedMember(cell) : ReadPlainValue(cell, type),
        _ when type == typeof(DateTime) => ReadDate,
        { IsEnum: true } => cell => ReadMember(cell, type),
        { IsPrimitive: true } => cell => ReadPlainValue(cell, type),
        _ when type.GetElementType() is { } element => ReaderOfLists(element),
        _ => ReaderOfOwnForm(type),
    };

    static object ReadDate(string cell) =>
        WireTime.ParseWritten(cell) ?? throw new FormatException($"'{cell}' is not like '2030-01-31 15:00'.");

    static object ReadPlainValue(string cell, Type type)
    {
        try
        {
            // .NET would take 0,5 for 5: to it, a comma parts thousands.
            return Convert.ChangeType(cell.Contains(',') ? "" : cell, type, CultureInfo.InvariantCulture);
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

    static object ReadMember(string cell, Type enumeration)
    {
        string prefix = enumeration.Name + ".";
        string name = cell.StartsWith(prefix, StringComparison.Ordinal) ? cell[prefix.Length..] : cell;
        // .NET would add up the members of a list, and so find another.
        return !name.Contains(',') && Enum.TryParse(enumeration, name, out object? member) && Enum.IsDefined(enumeration, member)
            ? member
            : throw new FormatException($"'{cell}' is none of {string.Join(", ", Enum.GetNames(enumeration))}.");
    }

    static object ReadQualifiedMember(string cell) =>
        cell.Split('.') is [var name, var member] && Type.GetType($"{typeof(CellReader).Namespace}.{name}") is { IsEnum: true } enumeration
            ? (int)ReadMember(member, enumeration)
            : throw new FormatException($"'{cell}' is neither a whole number nor a name such as ElementType.Fire.");

    static Func<string, object> ReaderOfLists(Type element)
    {
        var read = For(element);
        return cell =>
        {
            string[] pieces = cell.Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
            var list = Array.CreateInstance(element, pieces.Length);
            for (int i = 0; i < pieces.Length; i++) list.SetValue(read(pieces[i]), i);
            return list;
        };
    }

    static Func<string, object> ReaderOfOwnForm(Type type)
    {
        var parse = type.GetMethod("Parse", BindingFlags.Public | BindingFlags.Static, [typeof(string)]);
        return cell => parse?.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [cell], null)
            ?? throw new FormatException($"a {type.Name} can't be written in a cell.");
    }
}
