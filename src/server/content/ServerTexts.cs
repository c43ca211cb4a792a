namespace Quillmoor.Server;

/// <summary>Words in both languages. What is kept for players must still read right after they have changed theirs.</summary>
sealed record Bilingual(string Japanese, string English)
{
    public static implicit operator Bilingual(string sameInBoth) => new(sameInBoth, sameInBoth);
}

/// <summary>What the server says to players, out of content/texts.csv.</summary>
sealed class ServerTexts(ServerSettings settings)
{
    // Read when the server first has something to say: an ordinary start says nothing. No Lazy, which would never try again if that fails.
    Dictionary<string, TextData> Rows => field ??= TextTableFile
        .ReadTexts(File.ReadAllText(Path.Combine(settings.ContentFolder, TextTableFile.SourceName)))
        .DistinctBy(row => row.Tag).ToDictionary(row => row.Tag);

    /// <summary>That key's text, with the values in place of {0}, {1} and so on.</summary>
    public Bilingual Get([TextKey] string key, params Bilingual[] values)
    {
        if (Rows.TryGetValue(key, out var row))
            return new(Fill(row.Ja, values, value => value.Japanese), Fill(row.En, values, value => value.English));
        settings.Warn($"{TextTableFile.SourceName} has no '{key}'.");
        return key;
    }

    static string Fill(string text, Bilingual[] values, Converter<Bilingual, object?> pick) =>
        string.Format(text, Array.ConvertAll(values, pick));
}
