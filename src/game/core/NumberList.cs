namespace Quillmoor.Core;

/// <summary>Reads a list like "1,3,7" from a setting or a table. A piece that is no number is logged, and costs only itself.</summary>
static class NumberList
{
    public static int[] Parse(string text)
    {
        List<int> numbers = [];
        foreach (string piece in text.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (WireNumber.Integer(piece) is { } number) numbers.Add(number);
            else Log.Warning($"'{piece}' in the list '{text}' is no number.");
        }

        return [.. numbers];
    }
}
