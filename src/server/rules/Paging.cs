namespace Quillmoor.Server;

/// <summary>One page of a list. An empty list has one empty page, and a number outside the pages gives the nearest.</summary>
sealed record Page<T>(T[] Rows, int Number, int Last);

/// <summary>Cuts lists into pages.</summary>
static class Paging
{
    public static int PageCount(int rows, int size) => Math.Max(0, rows - 1) / size + 1;

    public static Page<T> Page<T>(this IEnumerable<T> rows, int number, int size)
    {
        var all = rows.ToList();
        int last = PageCount(all.Count, size);
        number = Math.Clamp(number, 1, last);
        return new Page<T>([.. all.Skip((number - 1) * size).Take(size)], number, last);
    }
}
