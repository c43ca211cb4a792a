using System.Diagnostics.CodeAnalysis;

namespace Quillmoor.Core;

public static class LinqExtensions
{
    public static void ForEach<T>(this IEnumerable<T> sequence, Action<T> action)
    {
        foreach (var element in sequence) action(element);
    }

    /// <summary>Any one element, drawn from the rules' chance unless another is given.</summary>
    public static T RandamElement<T>(this IEnumerable<T> sequence, Chance? chance = null)
    {
        var elements = sequence as IReadOnlyList<T> ?? [.. sequence];
        return elements[(chance ?? Chance.Rules).Range(0, elements.Count)];
    }

    /// <summary>The game's shuffle, a stable sort by keys from 0 to 99. Lazy: each enumeration gives another order.</summary>
    public static IEnumerable<T> Randamize<T>(this IEnumerable<T> sequence, Chance? chance = null) =>
        sequence.OrderBy(_ => (chance ?? Chance.Rules).Range(0, 100));
}

[UnusedByGame]
public static class ArrayExtensions
{
    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this T[]? array) => array is null or [];
}
