namespace Quillmoor.Protocol;

/// <summary>Lists that rows and requests carry in one text, such as "3,5,8".</summary>
public static class PackedList
{
    /// <summary>Joins a list in a field of a GET request; the server receives it as a comma.</summary>
    public const char QuerySeparator = '¬';

    /// <summary>The numbers of the list, in order. A piece that is no number is left out.</summary>
    public static List<int> Integers(string text, char separator = ',') =>
        [.. text.Split(separator).Select(WireNumber.Integer).OfType<int>()];

    public static string? PieceAt(string text, int index) => text.Split(',').ElementAtOrDefault(index);
}
