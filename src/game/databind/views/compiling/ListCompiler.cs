/*
 * Turns an element with items into a list whose children serve as templates for the view models in
 * a collection. Compile takes the children out of the element, compiles each into a ViewTemplate,
 * and settles how an item finds its template: by its class, or by a number when pick is given.
 * PlanBinder then defers the rest to the build, where a recycling or a copying binder is made and
 * attached to the kind's host.
 */
namespace Quillmoor.DataBind;

/// <summary><c>items</c>, with <c>pick</c>, <c>recycle</c> and <c>rewind</c>: the element's children become templates.</summary>
static class ListCompiler
{
    public static void Compile(ElementDraft list)
    {
        if (list.Take("items") is not { } items) return;
        // The children must be copied before the list is cleared. Clearing keeps them from also
        // being compiled as ordinary children.
        WrittenElement[] children = [.. list.Node.Children];
        list.Node.Children.Clear();
        var pick = list.Take("pick");
        bool recycles = Recycles(list), rewinds = Rewinds(list);

        list.Compilation.Attempt(items.Origin, () =>
        {
            var (path, member) = list.Member(items, ModelMember.List);
            if (!member.Type.IsAssignableTo(typeof(IContext)))
                throw new FormatException($"'{path.Name}' holds {member.Type.Name}s, not view models.");
            var templates = Templates(list, children, member);
            // Fewer templates than children means that some failed to compile, and a check would
            // only add follow-up errors about classes without a template. With no children at all
            // the counts are equal, 0 and 0, so the missing template is still reported.
            if (templates.Count == children.Length)
                list.Compilation.Attempt(items.Origin, () => CheckTemplates(list, member, templates, pick));
            var choose = pick is null ? item => ViewTemplate.ForClass(templates, item.GetType()) : Picker(list, pick, templates);
            PlanBinder(list, path.ToString(), rewinds, () => recycles
                ? new ContextScrollViewCollectionBinder { Prefabs = templates, Choose = choose }
                : new ChoosingCollectionBinder(choose));
        });
    }

    static bool Recycles(ElementDraft list)
    {
        bool recycles = false;
        // The order matters: recycle="no" never reaches the demands of CanRecycle, while a wrong
        // recycle="yes" is reported even when the compilation builds every row.
        list.Read("recycle", recycle => recycles = IsYes(recycle) && CanRecycle(list) && !list.Compilation.BuildsEveryRow);
        return recycles;
    }

    static bool Rewinds(ElementDraft list)
    {
        // The default is to rewind directly inside a Scroll and not elsewhere; the attribute
        // overrides it both ways.
        bool rewinds = list.Outer?.Node.Kind == ElementKinds.Scroll;
        list.Read("rewind", rewind => rewinds = IsYes(rewind));
        return rewinds;
    }

    static void PlanBinder(ElementDraft list, string path, bool rewinds, Func<CollectionBinder> make)
    {
        // The binder belongs where children go, which for Tabs is the strip and not the element.
        var host = list.Node.Kind.Host;
        list.OnBuild(built =>
        {
            var binder = make();
            binder.Path = path;
            binder.ScrollRect = rewinds ? built.GetInParents<ScrollView>() : null;
            host(built).Add(binder);
        });
    }

    static List<ViewTemplate> Templates(ElementDraft list, WrittenElement[] children, PublishedMember items)
    {
        List<ViewTemplate> templates =
            [.. children.Select(child => list.Compilation.Attempt(child.Origin, () => TemplateCompiler.Item(list, child, items.Type)))
                .OfType<ViewTemplate>()];
        // Records which models appear inside this list's items. Templates without a model are left
        // out.
        list.Compilation.InnerModels.AddRange(templates.Select(template => template.Model).OfType<Type>().Select(model => (items, model)));
        return templates;
    }

    static void CheckTemplates(ElementDraft list, PublishedMember items, List<ViewTemplate> templates, WrittenAttribute? pick)
    {
        if (templates.Count == 0) throw new FormatException($"The items of '{items.Name}' need a template: a child of this element.");
        if (pick is not null) return;
        // Templates are grouped by model, and those without one form a group too, so two of them
        // also clash. With pick this doesn't matter, since the number decides.
        if (templates.GroupBy(template => template.Model).FirstOrDefault(same => same.Count() > 1) is { } twice)
            throw new FormatException(
                $"Each child is a template, and two show a {twice.Key?.Name}: put them in one Box, or choose with 'pick'.");
        // A list typed as any model names no limited set of classes to check against.
        if (TypeCatalog.IsAnyModel(items.Type)) return;

        var possible = list.Compilation.Types.Models.Where(model => !model.IsAbstract && model.IsAssignableTo(items.Type));
        if (possible.FirstOrDefault(model => ViewTemplate.ForClass(templates, model) is null) is { } unshown)
            throw new FormatException($"'{items.Name}' may hold a {unshown.Name}, and no template shows that.");
    }

    /// <summary>The item's number is a value that it publishes, or the <see cref="IScrollContentContext.Index"/>.</summary>
    static Func<IContext, ViewTemplate?> Picker(ElementDraft list, WrittenAttribute pick, List<ViewTemplate> templates)
    {
        string name = pick.Text;
        foreach (var model in templates.Select(template => template.Model).OfType<Type>())
        {
            bool hasIndex = name == nameof(IScrollContentContext.Index) && model.IsAssignableTo(typeof(IScrollContentContext));
            if (!hasIndex && list.Compilation.Types.SchemaOf(model).Find(ModelMember.Value, name)?.Type != typeof(int))
                throw new FormatException($"{model.Name} has no int value '{name}' to pick a template by.");
        }
        // The published int comes first, then the item's Index, then 0. With three templates, 2
        // picks the last, while 3 or -1 gives null.
        return item => templates.ElementAtOrDefault(item.Propertys[name]?.Value as int? ?? (item as IScrollContentContext)?.Index ?? 0);
    }

    static bool CanRecycle(ElementDraft list)
    {
        if (list.Node.Kind != ElementKinds.Column || list.Outer?.Node.Kind != ElementKinds.Scroll)
            throw new FormatException("Only a Column that is the child of a Scroll can recycle.");
        if (list.HasTaken("align") || list.HasTaken("reverse"))
            throw new FormatException("A Column that recycles has its rows as wide as itself, from top to bottom: no 'align' or 'reverse'.");
        return true;
    }

    static bool IsYes(WrittenAttribute attribute) => ValueKinds.Flag.Parse(attribute.Text) is true;

    sealed class ChoosingCollectionBinder(Func<IContext, ViewTemplate?> choose) : CopyingCollectionBinder
    {
        protected override ViewTemplate? TemplateFor(IContext item) => choose(item);
    }
}
