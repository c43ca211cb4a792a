namespace Quillmoor.Server;

/// <summary>Whatever a table tells players, it tells them in both languages: in nameJP and nameEN, say.</summary>
static class LanguageCheck
{
    static readonly string[] EndingsOfJapanese = ["JP", "Jp", "Ja", ""];
    static readonly string[] EndingsOfEnglish = ["EN", "En", "Tag"];

    /// <summary>Most gachas come without a gift.</summary>
    const string Optional = "gachaBonusName";

    public static IEnumerable<string> MistakesIn(string tableFolder) =>
        Directory.GetFiles(tableFolder, "*.csv").Order().SelectMany(path => MistakesIn(Path.GetFileName(path), File.ReadAllText(path)));

    static IEnumerable<string> MistakesIn(string file, string table)
    {
        var records = Csv.Parse(table, file);
        string[] titles = [.. records[0].Cells];
        return from record in records.Skip(1)
               from text in TextsIn(titles)
               let isJapanese = record.Cells[text.Japanese] != ""
               let isEnglish = record.Cells[text.English] != ""
               where isJapanese != isEnglish || !isEnglish && text.Name != Optional
               select new TableException(file, record.Line, $"{titles[isJapanese ? text.English : text.Japanese]} is missing.").Message;
    }

    static IEnumerable<(string Name, int Japanese, int English)> TextsIn(string[] titles) =>
        from title in titles.Index()
        let ending = Array.Find(EndingsOfEnglish, title.Item.EndsWith)
        where ending is not null
        let name = title.Item[..^ending.Length]
        let japanese = EndingsOfJapanese.Select(other => Array.IndexOf(titles, name + other)).FirstOrDefault(column => column >= 0, -1)
        where japanese >= 0
        select (name, japanese, title.Index);
}
