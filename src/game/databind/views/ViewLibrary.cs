using System.Reflection;

namespace Quillmoor.DataBind;

/// <summary>All views of the game. The files are read once, and each view is understood when it is first asked for.</summary>
sealed class ViewLibrary
{
    readonly IReadOnlyList<string> folders;
    Task<ViewFiles> files; // another thread reads them until the first view is asked for

    // Emptied when a file is saved.
    readonly Dictionary<string, (CompiledView Template, Compilation Compilation)> compiled = [];

    public ViewLibrary() : this([Folder]) { }

    /// <param name="others">Where view models and components are found, beside the game's and the engine's.</param>
    public ViewLibrary(IReadOnlyList<string> folders, params Assembly[] others)
    {
        this.folders = folders;
        Types = new TypeCatalog([.. others, typeof(ViewLibrary).Assembly, typeof(Component).Assembly]);
        files = Task.Run(() => new ViewFiles(folders));
        TextStringManager.Instance.Changed += () =>
        {
            foreach (var view in ViewInstance.All) view.RefreshTexts();
        };
    }

    public static ViewLibrary Current => Stage.Service<ViewLibrary>();

    /// <summary>A program that stands among its sources reads the views there, so that a change needs no build.</summary>
    public static string? SourceFolder => SourceTree.Above(ReadOnly) is { } root ? Path.Combine(root, "src", "game") : null;

    public static string Folder => SourceFolder ?? Path.Combine(ReadOnly, "views");

    static string ReadOnly => Stage.Current.Platform.Folders.ReadOnly;

    public TypeCatalog Types { get; }
    public ViewFiles Files => files.GetAwaiter().GetResult();

    public CompiledView Find(string name) => Files.Views.ContainsKey(name) ? Compiled(name).Template : Missing(name, NoSuchView(name));

    /// <summary>Mistakes are logged, once, and the view is built without what was wrong.</summary>
    public (CompiledView Template, Compilation Compilation) Compiled(string name)
    {
        if (compiled.TryGetValue(name, out var known)) return known;
        known = compiled[name] = Compile(Files.Views.GetValueOrDefault(name) ?? throw new ArgumentException(NoSuchView(name)));
        LogAll(known.Compilation.Mistakes);
        return known;
    }

    public CompiledView For(Type model)
    {
        for (var type = model; type is not null; type = type.BaseType)
        {
            string[] names = [.. Files.Views.Values.Where(view => view.ModelName == type.Name).Select(view => view.Name)];
            if (names.Length == 0) continue;
            return Find(names.Length == 1 ? names[0] : Array.Find(names, name => name + nameof(Context) == type.Name)
                ?? throw new ArgumentException($"Several views show a {type.Name}: name one of {string.Join(", ", names)}."));
        }
        return Missing(model.Name, $"No view has model=\"{model.Name}\".");
    }

    public (CompiledView Template, Compilation Compilation) Compile(ViewDefinition view, bool buildsEveryRow = false)
    {
        var compilation = new Compilation(Files, Types) { BuildsEveryRow = buildsEveryRow };
        var template = TemplateCompiler.Whole(compilation, view);
        compilation.Finish();
        return (template, compilation);
    }

    /// <summary>Reads the files again and rebuilds, in place, the views on the stage that are made from a changed one.</summary>
    /// <param name="isChanged">Asked with a file's path from its folder.</param>
    public void Reload(Func<string, bool> isChanged)
    {
        files = Task.FromResult(new ViewFiles(folders));
        LogAll(Files.Mistakes);
        var stale = compiled.Values.Where(IsStale)
            .Select(view => view.Template)
            .Where(template => Files.Views.ContainsKey(template.Name)) // a file that is saved half done leaves its views as they were
            .ToHashSet();
        foreach (var template in stale) compiled.Remove(template.Name);
        foreach (var view in ViewInstance.All)
            if (!view.IsDestroyed && stale.Contains(view.Template)) Rebuild(view.Object, Find(view.Template.Name));

        // A view with mistakes may lack the very one that the saved file brings, and so can't know that it is made from it.
        bool IsStale((CompiledView Template, Compilation Compilation) view) => view.Compilation.Mistakes.Count > 0
            || view.Compilation.UsedViews.Select(used => used.File).Append(view.Template.Plans[0].Origin.File).Any(isChanged);
    }

    /// <summary>The root, its holder and its window stay, because the game holds on to them.</summary>
    static void Rebuild(SceneObject root, CompiledView template)
    {
        root.DestroyChildren();
        foreach (var component in root.Components.Where(component => component is not (ContextBehaviour or UIBase)).ToArray())
            component.Destroy();
        template.BuildInto(root);
    }

    string NoSuchView(string name) => $"There is no view '{name}'. {Spelling.Help(name, Files.Views.Keys)}";

    CompiledView Missing(string name, string complaint)
    {
        if (Files.Mistakes.Count == 0) throw new ArgumentException(complaint);

        // It may stand in one of the files that can't be read.
        LogAll(Files.Mistakes);
        return CompiledView.Placeholder(name);
    }

    static void LogAll(IEnumerable<ViewMistake> mistakes)
    {
        foreach (var mistake in mistakes.Distinct()) Log.Error(mistake.ToString());
    }
}
