/*
 * Compares the content with what uses it and describes what is left over, with one search for each
 * kind of content, all run by Find. Texts and pictures are looked up in NamedThings, columns and
 * settings in the compiled code, and sounds in the source files and timelines. Effects go the
 * other way: from the enum to the table, for kinds that no row has. Columns go both ways, as one
 * that the code reads may also be empty in every row.
 */
using System.Text.RegularExpressions;
using Quillmoor.Art;
using Quillmoor.Core;
using Quillmoor.DataBind;
using Quillmoor.Protocol;
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>Finds what has been made and never comes up in the game: texts, pictures, sounds, kinds of effect, columns, settings.</summary>
sealed partial class UnusedContent(ViewCheck views)
{
    static readonly string Tables = Path.Combine(ContentSource.Folder, "tables");

    /// <summary>Where the pack keeps pictures that are looked up by name.</summary>
    static readonly string[] Shelves = ["builtin/", "store/" + PictureFolders.BundlePrefix];

    readonly ProgramCode code = new();

    /// <summary>
    /// Made at the first look-up and then kept, so it knows only what views.NamedContent holds by
    /// then. ViewContentCheck runs the views' own check before it calls Find.
    /// </summary>
    NamedThings Named => field ??= new(views, code, ContentSource.Folder);

    /// <summary>
    /// Matches SEType.Name or BGMType.Name as code writes them, and sound="Name" or type="Name" as
    /// markup does.
    /// </summary>
    [GeneratedRegex(@"\b(SEType|BGMType)\.\w+|\b(sound|type)=""[^""]+""")]
    private static partial Regex SoundName { get; }

    public IReadOnlyList<string> Find()
    {
        try
        {
            // The list is filled here, inside the try. Handed out as lazy queries, the searches
            // would run later, and their TableException would get past the catch. One such
            // exception drops the results of all searches.
            return
            [
                .. TextsIn(File.ReadAllText(Path.Combine(ContentSource.Folder, TextTableFile.SourceName))),
                .. Pictures(), .. Sounds(),
                .. ColumnsIn(Tables), .. Effects(), .. Settings(),
            ];
        }
        catch (TableException)
        {
            // The check of the tables tells of it.
            return [];
        }
    }

    public IEnumerable<string> TextsIn(string source) =>
        from row in TextTableFile.ReadSource(source)
        where !Named.Has(row.Cells[0])
        select $"{TextTableFile.SourceName}({row.Line}): nothing shows {row.Cells[0]}. Use it, or drop its line.";

    public IEnumerable<string> ColumnsIn(string folder)
    {
        // The calendar comes first, from a folder of its own, because the second folder needs its
        // ReadDate to read dates.
        var calendar = new Calendar(new TableFolder(folder).Read<CalendarEvent>("Calendar"), TimeProvider.System.GetUtcNow().UtcDateTime);
        var tables = new TableFolder(folder, calendar.ReadDate);
        // Made only so that it reads its tables: the query then goes through the fields that this
        // folder has met.
        _ = new GameContent(tables, calendar);
        // A filled column is reported if no code reads it, an empty one if code reads it but never
        // writes it. An empty column that nobody reads is passed over. The name has the form
        // "Type.field", as in ProgramCode.
        return from column in tables.Fields
               where column.HasRows && column.Field.Name != "id"
               let name = $"{column.Field.DeclaringType?.Name}.{column.Field.Name}"
               let isRead = code.FieldsRead.Contains(name)
               where column.IsFilled ? !isRead : isRead && !code.FieldsWritten.Contains(name)
               select column.IsFilled
                   ? $"{column.File}(1): nothing reads '{column.Field.Name}'. If it is a note, begin its name with #."
                   : $"{column.File}(1): no row fills '{column.Field.Name}', so what the game does with it is never seen.";
    }

    /// <summary>
    /// Pictures on neither shelf are left out. The shelf, the extension and the mark of half size
    /// are cut off before the look-up: builtin/title/icon.png is looked up as title/icon.
    /// </summary>
    IEnumerable<string> Pictures() =>
        from file in new Studio(ContentSource.Folder).Pictures.Order()
        let shelf = Array.Find(Shelves, shelf => file.StartsWith(shelf, StringComparison.OrdinalIgnoreCase))
        where shelf is not null
        let name = Path.ChangeExtension(file[shelf.Length..], null).Replace(PictureFolders.HalfSize, "")
        where !Named.Has(name)
        select $"Nothing shows the picture '{name}'. Use it, or drop its recipe.";

    /// <summary>Their names are no texts in the compiled code, so this looks at the sources, where they are.</summary>
    static IEnumerable<string> Sounds()
    {
        // Without the sources nothing can be said about sounds, so none is reported.
        if (ViewCheck.SourceFolder is not { } sources) return [];
        var files = WrittenFiles.In(sources, "", SearchOption.AllDirectories)
            .Concat(WrittenFiles.In(Path.Combine(ContentSource.Folder, "recipes", "timelines"), ".xml"));
        // All matches become one text, in which each enum name is then sought as a whole word:
        // HitHard doesn't count as a use of Hit.
        string played = string.Join(' ', files.SelectMany(file => SoundName.Matches(File.ReadAllText(file))).Select(match => match.Value));
        return from type in new[] { typeof(SEType), typeof(BGMType) }
               from name in type.GetEnumNames()
               where !Regex.IsMatch(played, $@"\b{name}\b")
               select $"Nothing plays {type.Name}.{name}. Use it, or drop its recipe.";
    }

    /// <summary>The code may put a key together: of a beginning, or an end, and a version.</summary>
    IEnumerable<string> Settings()
    {
        // Shorter texts don't count as parts. A text of one letter would begin or end many keys
        // and hide settings that nothing reads.
        const int ShortestPart = 8;
        // With the text "shop_banner_" in the code, the key "shop_banner_3" counts as read.
        string[] parts = [.. code.Texts.Where(text => text.Length >= ShortestPart)];
        var settings = new TableFolder(Tables).Read<OperationConfigModel>("OperationConfig");
        return from row in settings
               where !code.Texts.Contains(row.key)
                   && !Array.Exists(parts, row.key.StartsWith)
                   && !Array.Exists(parts, row.key.EndsWith)
               select settings.Mistake(row, $"nothing reads the setting '{row.key}'.").Message;
    }

    static IEnumerable<string> Effects()
    {
        var kinds = new TableFolder(Tables).Read<EffectModel>("Effect").Select(row => row.type).ToHashSet();
        return from kind in Enum.GetValues<EffectType>()
               where !kinds.Contains(kind)
               select $"Effect.csv(1): no row is an EffectType.{kind}, so no player ever meets one.";
    }
}
