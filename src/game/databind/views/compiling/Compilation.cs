namespace Quillmoor.DataBind;

/// <summary>A picture or a text that a view asks for. The picture "monsters/" stands for any of that folder.</summary>
sealed record ContentReference(bool IsPicture, string Name, Origin Origin)
{
    /// <summary>The value that names the picture inside its folder.</summary>
    public string? CompletedBy { get; init; }
}

/// <summary>The reading of one view with all that it uses: what was wrong, and what it asks of view models and content.</summary>
sealed class Compilation(ViewFiles files, TypeCatalog types)
{
    /// <summary>Views within views beyond this are taken for a circle.</summary>
    public const int DeepestNesting = 24;

    readonly List<(Origin Origin, Action Action)> postponed = [];
    readonly List<ModelScope> scopes = [];
    readonly HashSet<(Type Model, PublishedMember Member)> used = [];

    public TypeCatalog Types => types;

    /// <summary>Lists that would recycle build a cell for each item: a check has no frames in which rows could come into sight.</summary>
    public bool BuildsEveryRow { get; init; }

    public List<ViewMistake> Mistakes { get; } = [];
    public List<ContentReference> References { get; } = [];
    public HashSet<ViewDefinition> UsedViews { get; } = [];
    public IEnumerable<PublishedMember> UsedMembers => used.Select(use => use.Member);

    /// <summary>The classes that the view expects in each list, and in each value that is a view model.</summary>
    public List<(PublishedMember Member, Type Model)> InnerModels { get; } = [];

    /// <summary>Runs one piece of the reading. A mistake in it is noted, and the rest goes on.</summary>
    public T? Attempt<T>(Origin origin, Func<T?> read) where T : class
    {
        try
        {
            return read();
        }
        catch (FormatException mistake)
        {
            Mistakes.Add(new ViewMistake(origin, mistake.Message, mistake is NoSurroundingsException));
            return null;
        }
    }

    public void Attempt(Origin origin, Action read) => Attempt<object>(origin, () =>
    {
        read();
        return null;
    });

    /// <summary>For what can be settled only when all elements are known.</summary>
    public void Later(Origin origin, Action read) => postponed.Add((origin, read));

    public void Finish()
    {
        foreach (var (origin, read) in postponed) Attempt(origin, read);
        foreach (var scope in scopes.DistinctBy(scope => scope.Type))
            foreach (var debt in scope.Schema.Members.Where(member => member.IsOwed && !used.Contains((scope.Type, member))))
                Mistakes.Add(new ViewMistake(scope.Origin, $"{scope.Type.Name} waits for '{debt.Name}': {HowToSettle(debt)}"));
    }

    public ViewDefinition? FindView(string name, ViewDefinition from) =>
        from.ViewsInSight.FirstOrDefault(view => view.Name == name) ?? files.Views.GetValueOrDefault(name);

    public IEnumerable<string> ViewNames(ViewDefinition from) => from.ViewsInSight.Select(view => view.Name).Concat(files.Views.Keys);

    public void NoteUse(ViewDefinition view, Origin? usedAt)
    {
        if (usedAt?.Nesting > DeepestNesting) throw new FormatException($"The view '{view.Name}' is made of itself.");
        UsedViews.Add(view);
    }

    /// <summary>Elements and views go before components of the same name.</summary>
    public Type? FindComponent(WrittenElement element) =>
        ElementKinds.IsReserved(element.Tag) || FindView(element.Tag, element.Site.View) is not null
            ? null
            : types.FindComponent(element.Tag);

    public IEnumerable<string> Tags(UseSite site) =>
        [.. ElementKinds.All.Select(kind => kind.Name), .. ViewNames(site.View), .. types.ComponentNames];

    public ModelScope Enter(Type model, ModelScope? around, int depth, Origin origin)
    {
        var scope = new ModelScope(types.SchemaOf(model), around, depth, origin);
        scopes.Add(scope);
        return scope;
    }

    /// <summary>The member that a whole attribute names, with or without braces.</summary>
    public (ModelPath Path, PublishedMember Member) Member(WrittenAttribute attribute, ModelMember kind, int depth) =>
        Member(attribute.Text.Trim('{', '}', ' '), attribute.Site, kind, depth);

    /// <summary>Looks a path up where it is written, and gives it as seen from an element below so many holders.</summary>
    public (ModelPath Path, PublishedMember Member) Member(string text, UseSite site, ModelMember kind, int depth)
    {
        var written = ModelPath.Parse(text);
        var scope = site.Model ?? throw new NoSurroundingsException($"'{text}' needs a view model, and this view names none.");
        for (int i = 0; i < written.Up; i++)
            scope = scope.Around
                ?? throw new NoSurroundingsException($"'{text}' looks outside {scope.Type.Name}, where no view model is known.");

        var member = scope.Schema.Find(kind, written.Name) ?? throw new FormatException(Lacking(scope, kind, written));
        used.Add((scope.Type, member));
        return (new ModelPath(depth - scope.Depth, written.Name), member);
    }

    /// <summary>Notes that the view takes care of whatever the view model publishes under that name.</summary>
    public void Settle(ModelScope? scope, string name, ModelMember? kind = null)
    {
        if (scope is null) return;
        foreach (var member in scope.Schema.Members.Where(member => member.Name == name && member.Kind == (kind ?? member.Kind)))
            used.Add((scope.Type, member));
    }

    static string Lacking(ModelScope scope, ModelMember kind, ModelPath path)
    {
        var other = scope.Schema.Members.FirstOrDefault(member => member.Name == path.Name);
        string help = scope.Around?.Schema.Find(kind, path.Name) is not null ? $"Did you mean '{path with { Up = path.Up + 1 }}'?"
            : other is not null ? $"It has the {ModelSchema.Word(other.Kind)} of that name."
            : Spelling.Help(path.Name, scope.Schema.Members.Where(member => member.Kind == kind).Select(member => member.Name));
        return $"{scope.Type.Name} has no {ModelSchema.Word(kind)} '{path.Name}'. {help}";
    }

    static string HowToSettle(PublishedMember debt) => debt.Kind switch
    {
        ModelMember.Value => $"give an element ref=\"{{{debt.Name}}}\".",
        ModelMember.Event => $"raise it, as with tap=\"{debt.Name}\" or a motion's done=\"{debt.Name}\".",
        _ => $"play it with <Motion name=\"{debt.Name}\"> or a component.", // a view event: no list is owed
    };
}
