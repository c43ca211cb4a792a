/*
 * Turns a table's text into a TimeSpan; each unit may be left out, but their order is fixed.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Quillmoor.Server;

/// <summary>A length of time as the tables write it: "14d", "6d18h", "30m".</summary>
public readonly partial record struct Duration(TimeSpan Span)
{
    public static Duration Parse(string text)
    {
        // Every unit is optional, so the pattern also matches an empty text; the length check
        // refuses that.
        if (Form().Match(text) is not { Success: true, Length: > 0 } match) throw new FormatException($"'{text}' is not like '6d18h'.");
        return new Duration(new TimeSpan(Number("days"), Number("hours"), Number("minutes"), seconds: 0));

        int Number(string unit) => match.Groups[unit].Success ? int.Parse(match.Groups[unit].Value, CultureInfo.InvariantCulture) : 0;
    }

    [GeneratedRegex("^((?<days>[0-9]{1,4})d)?((?<hours>[0-9]{1,4})h)?((?<minutes>[0-9]{1,4})m)?$")]
    private static partial Regex Form();
}
