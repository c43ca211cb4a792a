namespace Quillmoor.Api;

/// <summary>The settings that say from when on each version of a set of tip pages is shown.</summary>
public static class TipVersions
{
    /// <summary>Reads a setting of the form "version,start,version,start": the highest version that has started, at least 1.</summary>
    public static int GetCurrent(string key) => Started(key, numbersPerEntry: 1).Select(numbers => numbers[0]).Append(1).Max();

    /// <summary>Reads a setting of the form "id,version,start,id,version,start": each id's highest version that has started.</summary>
    public static Dictionary<int, int> GetCurrentById(string key) =>
        Started(key, numbersPerEntry: 2).GroupBy(numbers => numbers[0], numbers => numbers[1]).ToDictionary(id => id.Key, id => id.Max());

    static IEnumerable<List<int>> Started(string key, int numbersPerEntry)
    {
        string setting = Caches.Master.GetOperationConfigString(key);
        if (setting == "") yield break;

        foreach (string[] entry in setting.Split(',').Chunk(numbersPerEntry + 1))
        {
            var numbers = entry[..^1].Select(WireNumber.Integer).OfType<int>().ToList();
            if (numbers.Count < numbersPerEntry || WireTime.Parse(entry[^1]) is not { } start)
                Log.Error($"The setting {key} has an entry that can't be read: {string.Join(',', entry)}");
            else if (start <= Time.UtcNow)
                yield return numbers;
        }
    }
}
