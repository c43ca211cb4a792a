namespace Quillmoor.DataBind;

/// <summary>Tells whoever has used an unknown name what would have been right.</summary>
static class Spelling
{
    const int MostListed = 24;

    /// <param name="complaint">What stands before the name: "There is no view".</param>
    public static FormatException Unknown(string complaint, string wrong, IEnumerable<string> known) =>
        new($"{complaint} '{wrong}'. {Help(wrong, known)}");

    /// <summary>"Did you mean 'Title'?" if a known name is close, else the known names, the nearest ones if they are many.</summary>
    public static string Help(string wrong, IEnumerable<string> known)
    {
        var nearest = known.Distinct().Select(name => (Name: name, Distance: Distance(wrong, name))).OrderBy(name => name.Distance)
            .ToList();
        if (nearest.Count == 0) return "There are none.";
        if (nearest[0].Distance <= Math.Clamp(wrong.Length / 3, 1, 2)) return $"Did you mean '{nearest[0].Name}'?";
        var listed = nearest.Take(MostListed).Select(name => name.Name).Order(StringComparer.Ordinal);
        return $"There are: {string.Join(", ", listed)}{(nearest.Count > MostListed ? " and more." : ".")}";
    }

    /// <summary>"(Single, Action)"</summary>
    public static string Listed(IEnumerable<Type> types) => $"({string.Join(", ", types.Select(type => type.Name))})";

    /// <summary>How many letters must be added, dropped or changed; case costs nothing, and swapping as little as one.</summary>
    static int Distance(string from, string to)
    {
        if (from.Length == to.Length && from.Order().SequenceEqual(to.Order())) return 1;
        int[] row = [.. Enumerable.Range(0, to.Length + 1)];
        foreach (char letter in from)
        {
            int diagonal = row[0]++;
            for (int i = 1; i <= to.Length; i++)
            {
                int changed = diagonal + (char.ToUpperInvariant(letter) == char.ToUpperInvariant(to[i - 1]) ? 0 : 1);
                diagonal = row[i];
                row[i] = Math.Min(changed, Math.Min(row[i], row[i - 1]) + 1);
            }
        }
        return row[^1];
    }
}
