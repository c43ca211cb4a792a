namespace Quillmoor.DataBind;

/// <summary>Finds the mistakes of all views without playing: what they say, what they ask of content, and how they lay out.</summary>
public sealed class ViewCheck
{
    static readonly LanguageType[] Languages = [LanguageType.Ja, LanguageType.En];

    readonly ViewLibrary library = ViewLibrary.Current;
    readonly List<(ViewDefinition View, CompiledView Template, Compilation Compilation)> views = [];
    readonly HashSet<ViewDefinition> usedInOthers;

    public ViewCheck()
    {
        foreach (var view in library.Files.Views.Values)
        {
            var (template, compilation) = library.Compile(view, buildsEveryRow: true);
            views.Add((view, template, compilation));
        }
        usedInOthers = [.. views.SelectMany(view => view.Compilation.UsedViews)];
    }

    /// <summary>Where the game's view files lie.</summary>
    public static string Folder => ViewLibrary.Folder;

    /// <summary>The game's sources, for a program that stands among them.</summary>
    public static string? SourceFolder => ViewLibrary.SourceFolder;

    public IReadOnlyList<string> Mistakes()
    {
        var found = library.Files.Mistakes.Concat(views.SelectMany(view => MistakesOf(view.View, view.Template, view.Compilation)));

        // A mistake in a shared view is told once, not for each of its uses.
        var told = found.DistinctBy(mistake => (mistake.Origin.File, mistake.Origin.Line, mistake.Message))
            .OrderBy(mistake => (mistake.Origin.File, mistake.Origin.Line));
        return [.. Theme.Current.Problems, .. told.Select(mistake => mistake.ToString())];
    }

    /// <summary>The texts and pictures that views name. A folder, with its slash, stands for whatever a value picks there.</summary>
    public IEnumerable<string> NamedContent =>
        from view in views
        from reference in view.Compilation.References
        select reference.IsPicture ? reference.Name : ViewTexts.Tag(reference.Name);

    /// <summary>The values, lists and events that no view uses, one line for each view model that has any.</summary>
    public IEnumerable<string> Unused()
    {
        var used = views.SelectMany(view => view.Compilation.UsedMembers).Select(member => (member.DeclaredBy, member.Kind, member.Name))
            .ToHashSet();
        return from model in library.Types.Models
               let names = library.Types.SchemaOf(model).Members
                   .Where(member => member.DeclaredBy == model && !used.Contains((model, member.Kind, member.Name)))
                   .Select(member => member.Name).ToList()
               where names.Count > 0 && model != typeof(Context)
               orderby model.Name
               select $"{model.Name}: {string.Join(", ", names)}";
    }

    List<ViewMistake> MistakesOf(ViewDefinition view, CompiledView template, Compilation compilation)
    {
        // A building block is checked in full wherever it is used. What nobody uses must stand on its own.
        if (usedInOthers.Contains(view) && compilation.Mistakes.Exists(mistake => mistake.LacksSurroundings)) return [];

        List<ViewMistake> mistakes = [.. compilation.Mistakes, .. compilation.References.Select(Missing).OfType<ViewMistake>()];
        return mistakes.Count > 0 ? mistakes : [.. Languages.SelectMany(language => LayoutCheck.Run(template, compilation, language))];
    }

    static ViewMistake? Missing(ContentReference reference) =>
        (reference.IsPicture ? MissingPicture(reference.Name) : MissingText(reference.Name)) is { } message
            ? new ViewMistake(reference.Origin, message)
            : null;

    static string? MissingText(string key)
    {
        string tag = ViewTexts.Tag(key);
        var table = TextStringManager.Instance;
        if (!table.Has(tag)) return $"content/texts.csv has no '{tag}'.";
        return Languages.Where(language => !table.Has(tag, language)).Select(language => $"The text '{tag}' is empty in {language}.")
            .FirstOrDefault();
    }

    /// <summary>What is wrong with a picture's name; null if nothing is.</summary>
    public static string? MissingPicture(string name)
    {
        if (Pictures.IsOnTheWeb(name) || Pictures.Exists(name)) return null;
        string folder = name[..(name.LastIndexOf('/') + 1)];
        string[] there = Pictures.NamesIn(folder);
        if (there.Length == 0) return $"There is no folder of pictures '{folder}'.";
        return name == folder ? null : $"There is no picture '{name}'. {Spelling.Help(name[folder.Length..], there)}";
    }
}
