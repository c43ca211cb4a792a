namespace Quillmoor.DataBind;

/// <summary>Turns an element and all below it into a template: a flat list of plans, each parent before its children.</summary>
sealed class TemplateCompiler
{
    readonly Compilation compilation;
    readonly Unfolder unfolder;
    readonly List<ElementPlan> elements = [];

    TemplateCompiler(Compilation compilation)
    {
        this.compilation = compilation;
        unfolder = new Unfolder(compilation);
    }

    /// <summary>A view as code builds it: with nothing around it, and as large as its place unless it says otherwise.</summary>
    public static CompiledView Whole(Compilation compilation, ViewDefinition view) =>
        compilation.Attempt(view.Origin, () => new TemplateCompiler(compilation).Compile(view, null, null))
            ?? CompiledView.Placeholder(view.Name);

    /// <summary>A view that a component builds below its own element.</summary>
    public static CompiledView Prefab(ElementDraft owner, ViewDefinition view, WrittenAttribute naming)
    {
        owner.Compilation.NoteUse(view, naming.Origin);
        return new TemplateCompiler(owner.Compilation).Compile(view, owner, naming);
    }

    /// <summary>A child of a list.</summary>
    /// <param name="items">The class of the list's items, which a template shows unless it names another.</param>
    public static CompiledView Item(ElementDraft list, WrittenElement template, Type items)
    {
        var compiler = new TemplateCompiler(list.Compilation);
        var named = compiler.unfolder.ModelOf(template);
        var model = named is null || items.IsAssignableTo(named) ? items : named;
        if (TypeCatalog.IsAnyModel(model))
            throw new FormatException("The list may hold any view model: say which one this shows, with 'model'.");
        if (!model.IsAssignableTo(items)) throw new FormatException($"The list holds {items.Name}s, and this shows a {model.Name}.");

        var scope = list.Compilation.Enter(model, template.Site.Model, list.Node.Depth + 1, template.Origin);
        var withOwnNames = template with { Site = template.Site with { Names = new NameScope() } };
        compiler.Add(compiler.unfolder.Unfold(withOwnNames, list.Node.Depth, scope), null, list);
        return new CompiledView(template.Tag, model, compiler.elements);
    }

    CompiledView Compile(ViewDefinition view, ElementDraft? owner, WrittenAttribute? naming)
    {
        var around = naming?.Site.Model;
        int depth = owner?.Node.Depth ?? 0;
        var root = unfolder.Alone(view, around, naming?.Origin);
        var model = unfolder.ModelOf(root);
        var node = unfolder.Unfold(root, depth, model is null ? null : compilation.Enter(model, around, depth + 1, root.Origin));
        node.IsBoundByCode = owner is null;
        Add(node, null, owner);
        return new CompiledView(view.Name, model, elements);
    }

    /// <param name="outer">The element around it, which for a list's template is not part of the same template.</param>
    void Add(Node node, ElementPlan? parent, ElementDraft? outer)
    {
        var plan = new ElementPlan(elements.Count, parent, node.Kind, node.Origin)
        {
            Name = node.View?.Name ?? node.Kind.Name,
            HasHolder = node.Holder is not null,
        };
        elements.Add(plan);
        var draft = new ElementDraft(compilation, node, plan, outer);
        ElementCompiler.Compile(draft);

        foreach (var child in node.Children)
            if (compilation.Attempt(child.Origin, () => unfolder.Unfold(child, node.Depth)) is { } unfolded) Add(unfolded, plan, draft);
    }
}
