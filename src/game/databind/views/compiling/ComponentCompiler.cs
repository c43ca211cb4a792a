/*
 * Turns the components written inside an element into build steps. Compile makes one compiler for
 * each attachment that names a component; Attach reads its attributes and child entries once into
 * fillings, and the build step then finds or makes the component and runs them. Constants and
 * paths are set during that step, expressions go through view.Apply, and references, callbacks and
 * entries wait for WhenBuilt. Reading also fills prefabModels and shownList, so Attach may use
 * those only after Read has returned.
 */
using System.Reflection;

namespace Quillmoor.DataBind;

/// <summary>Components that are written inside an element: their attributes are their public properties.</summary>
sealed class ComponentCompiler(ElementDraft element)
{
    readonly Unfolder unfolder = new(element.Compilation);
    /// <summary>
    /// Prefab adds to this while attributes are read, those of nested entries too. One compiler for
    /// each component keeps its models from being tied to another component's list.
    /// </summary>
    readonly List<Type> prefabModels = [];
    PublishedMember? shownList;

    /// <summary>Sets something of a component, or of an entry in one of its lists, while a view is built.</summary>
    delegate void Filling(object target, SceneObject built, ViewInstance view);

    delegate object? Source(SceneObject built, ViewInstance view);

    public static void Compile(ElementDraft element)
    {
        foreach (var written in element.Node.Attachments)
            if (element.Compilation.FindComponent(written) is { } type) new ComponentCompiler(element).Attach(written, type);
    }

    void Attach(WrittenElement written, Type type)
    {
        // Counts the members that the class says it settles as used, so that Finish doesn't report
        // them as owed.
        foreach (string name in type.GetCustomAttributes<SettlesAttribute>().SelectMany(settles => settles.Names))
            element.Compilation.Settle(written.Site.Model, name);
        var fillings = Read(written, type);
        // The list and the prefabs may be written in either order, so they are paired only now.
        // One list with two prefabs that name models gives two pairs; without a list path there
        // are none.
        if (shownList is { } list) element.Compilation.InnerModels.AddRange(prefabModels.Select(model => (list, model)));
        element.OnBuild((built, view) =>
        {
            // A view that is read anew keeps its window, which the game holds on to.
            var component = built.Get<UIBase>() is { } window && window.GetType() == type ? window : built.Add((Component)New(type));
            foreach (var fill in fillings) fill(component, built, view);
        });
    }

    List<Filling> Read(WrittenElement written, Type type)
    {
        var fields = ComponentField.Of(type);
        // Attributes that are empty or "{}" are dropped, so their fields keep the values of a new
        // component and count as unsaid below.
        var attributes = unfolder.AttributesOf(written).FindAll(attribute => attribute.Text is not ("" or "{}"));
        var unsaid = fields.Where(field => !attributes.Exists(attribute => field.IsCalled(attribute.Name)));
        // An unsaid path keeps the default of its class. If a new instance holds "Title", the
        // member 'Title' is settled, though the view never names it.
        foreach (var path in unsaid.Where(field => field.PathTo is not null))
            if (path.Get(New(type)) is string usual) element.Compilation.Settle(written.Site.Model, usual);

        // Both queries are lazy and run in the return below, attributes before entries. Attempt
        // turns a mistake into null, which OfType drops, so a bad attribute costs only its own
        // filling.
        var own = attributes.Select(attribute => element.Compilation.Attempt(attribute.Origin, () => Read(attribute, type, fields)));
        var lists = unfolder.Flatten(written.Children).GroupBy(child => child.Tag)
            .Select(entries => element.Compilation.Attempt(entries.First().Origin, () => ReadEntries(entries, type, fields)));
        return [.. own.Concat(lists).OfType<Filling>()];
    }

    /// <summary>
    /// The order of the cases matters: a path is caught first, or a string field that holds one
    /// would take the member's name as plain text. An expression is what remains when no other case
    /// fits.
    /// </summary>
    Filling Read(WrittenAttribute attribute, Type owner, List<ComponentField> fields)
    {
        var field = fields.Find(field => field.IsCalled(attribute.Name))
            ?? throw Spelling.Unknown($"{owner.Name} has no attribute", attribute.Name, fields.Select(known => known.Name));
        if (field.PathTo is ModelMember.List) shownList = element.Member(attribute, ModelMember.List).Member;
        if (field.PathTo is { } kind) return Always(field, ComponentPaths.Resolve(element, attribute, owner, kind));
        if (field.Type.IsAssignableTo(typeof(Delegate))) return From(field, Call(attribute, field.Type));
        if (Reference(attribute, attribute.Text, field.Type, owner) is { } reference) return From(field, reference);
        if (field.ItemType is { } itemType && !attribute.Text.Contains('{'))
        {
            string[] words = Words.Split(attribute.Text);
            Source[] items = [.. words.Select(word => Reference(attribute, word, itemType, owner) ?? Word(attribute, word, itemType))];
            return From(field, (built, view) => field.Collect(itemType, items.Select(item => item(built, view))));
        }

        // "{0}h" is a format, not a value.
        if (field.Type == typeof(string) && attribute.Text.Contains("{0")) return Always(field, attribute.Text);
        var setting = new AttributePlan(element.Express(attribute, ValueKinds.Of(field.Type)), attribute.Origin, field.Set);
        return (target, built, view) => view.Apply(setting, built, target);
    }

    /// <summary>Children named like a list, or like the class of its entries, are its entries.</summary>
    Filling ReadEntries(IGrouping<string, WrittenElement> entries, Type owner, List<ComponentField> fields)
    {
        // A field 'steps' that lists the class Step takes children tagged Steps or Step. The
        // field's name is compared without regard to case, the class name exactly.
        var lists = fields.FindAll(field => field.ItemType is not null);
        if (lists.Find(field => field.IsCalled(entries.Key) || field.ItemType?.Name == entries.Key) is not { ItemType: { } itemType } list)
            throw Spelling.Unknown($"{owner.Name} has no list of", entries.Key, lists.Select(field => field.ItemType?.Name ?? ""));

        // Entries are read once, like components, and may hold lists of their own. Their objects
        // are made anew in each build.
        List<Filling>[] items = [.. entries.Select(entry => Read(entry, itemType))];
        return From(list, (built, view) => list.Collect(itemType, items.Select(fillings =>
        {
            object item = New(itemType);
            foreach (var fill in fillings) fill(item, built, view);
            return item;
        })));
    }

    /// <summary>A view, an element or an element's component by its name; null for other types.</summary>
    Source? Reference(WrittenAttribute attribute, string name, Type type, Type owner)
    {
        if (type == typeof(ViewTemplate))
        {
            var template = Prefab(attribute, name, owner);
            return (_, _) => template;
        }
        // Null sends the caller on to read the text as a value.
        if (type != typeof(SceneObject) && !type.IsAssignableTo(typeof(Component))) return null;

        // The name is looked up in Compilation.Finish, so it may belong to an element further down
        // the view.
        var named = element.Named(name, attribute);
        return (_, view) => type == typeof(SceneObject) ? named(view) : view.Part(named(view), type, attribute.Origin);
    }

    CompiledView Prefab(WrittenAttribute attribute, string name, Type owner)
    {
        var definition = element.Compilation.FindView(name, attribute.Site.View)
            ?? throw Spelling.Unknown("There is no view", name, element.Compilation.ViewNames(attribute.Site.View));
        var template = TemplateCompiler.Prefab(element, definition, attribute);
        // For an entry, owner is the entry's class and not the component, so the demand for a
        // model falls on attributes written on the binder itself.
        if (template.Model is { } model) prefabModels.Add(model);
        else if (owner.IsAssignableTo(typeof(CollectionBinder)))
            throw new FormatException($"'{name}' shows a list's items: name their model.");
        return template;
    }

    /// <summary>
    /// Evaluate gets no view model: Read sends only text without braces here, which can't name a
    /// member.
    /// </summary>
    Source Word(WrittenAttribute attribute, string word, Type type)
    {
        var value = element.Express(attribute with { Text = word }, ValueKinds.Of(type));
        return (_, _) => value.Evaluate(null);
    }

    /// <summary>"Gauge.Jump": a public method, or a property to set, of another component of the same element.</summary>
    Source Call(WrittenAttribute attribute, Type callback)
    {
        if (attribute.Text.Split('.') is not [var name, var member] || element.Compilation.Types.FindComponent(name) is not { } type)
            throw new FormatException($"'{attribute.Text}' must name a component and its method, as in \"Gauge.Jump\".");
        // If the callback is an Action of float, "Gauge.Jump" looks for Jump(float), then for the
        // setter of a float property Jump.
        Type[] parameters = callback.GetGenericArguments();
        var method = type.GetMethod(member, parameters) ?? type.GetMethod("set_" + member, parameters)
            ?? throw new FormatException($"{name} has no '{member}' that takes {Spelling.Listed(parameters)}.");
        // The part is looked up when all is built, as it may be written after this component.
        // Without it the field is set to null.
        return (built, view) => view.Part(built, type, attribute.Origin) is { } part ? method.CreateDelegate(callback, part) : null;
    }

    static Filling Always(ComponentField field, object value) => (target, _, _) => field.Set(target, value);

    /// <summary>Filled in when all elements have their components.</summary>
    static Filling From(ComponentField field, Source source) => (target, built, view) =>
        view.WhenBuilt(() => field.Set(target, source(built, view)));

    static object New(Type type) => Activator.CreateInstance(type) ?? throw new FormatException($"A view can't make a {type.Name}.");
}
