/*
 * Turns what one element says into steps of its plan. Compile checks where the element stands,
 * then hands the draft to one compiler after another, and each takes the attributes it understands
 * from the node. An attribute goes to the first that takes it, and what is left at the end is
 * reported as unknown. Mistakes found while reading an attribute are noted in the compilation, so
 * the rest of the element is still read.
 */
namespace Quillmoor.DataBind;

/// <summary>Reads all that one element says. The order of the calls is the order in which its components wake and start.</summary>
static class ElementCompiler
{
    public static void Compile(ElementDraft element)
    {
        element.Compilation.Attempt(element.Node.Origin, () => CheckPlace(element));
        element.Read("name", name =>
        {
            element.Plan.Name = name.Text;
            name.Site.Names.Add(name.Text, element.Plan);
        });
        FillPlace(element);

        // A window comes and goes with 'shown' instead of being switched by it.
        var windowShown = element.Node.Has("window") ? element.Take("shown") : null;
        FieldCompiler.Compile(element);
        // A window's 'shown' is already taken, so it isn't found here and WindowCompiler gets it
        // instead.
        CompileSettings(element);
        element.Read("context", context => CompileContext(element, context));
        element.Read("ref", reference => CompileReference(element, reference));
        GestureCompiler.Compile(element);
        MotionCompiler.CompileMotions(element);
        ComponentCompiler.Compile(element);
        WindowCompiler.Compile(element, windowShown);
        MotionCompiler.CompileStart(element);
        ListCompiler.Compile(element);

        foreach (var unknown in element.Node.Attributes) element.Compilation.Mistakes.Add(Unknown(element, unknown));
    }

    static void CheckPlace(ElementDraft element)
    {
        var node = element.Node;
        bool isTab = node.Kind == ElementKinds.Tab;
        if (isTab && element.Outer is null) throw new NoSurroundingsException("A Tab stands in Tabs.");
        // Both sides must agree: a Tab in a Column gives true and false, a Box in Tabs false and
        // true, and both are refused.
        if (isTab != (element.Outer?.Node.Kind == ElementKinds.Tabs))
            throw new FormatException("A Tab stands in Tabs, and nothing else does.");
        if (isTab && node.Holder is not null && node.Children.Count > 0)
            throw new FormatException("Give the context to a Box inside the Tab.");
        if (node.Kind == ElementKinds.Scroll && (node.Children.Count > 1 || node.Has("items")))
            throw new FormatException("A Scroll holds one child: put a Column or a Grid in it.");
    }

    /// <summary>A Box without a size is a point, unless it is a screen or a window.</summary>
    static void FillPlace(ElementDraft element)
    {
        var node = element.Node;
        if (node.Kind == ElementKinds.Box && !node.Has("size") && (node.IsBoundByCode || node.Has("window")))
            element.OnBuild(built => (built.Width, built.Height) = (Length.Rest(), Length.Rest()));
    }

    static void CompileSettings(ElementDraft element)
    {
        // Read notes each name as understood even when the attribute is absent, which lets Unknown
        // suggest it.
        foreach (var setting in element.Node.Kind.Attributes.Concat(ElementKinds.Common))
            element.Read(setting.Name, attribute =>
            {
                // Only text with braces marks the plan as hidden at the start. A constant such as
                // shown="false" is just applied as a setting.
                if (setting.Name == "shown" && attribute.Text.Contains('{')) element.Plan.StartsHidden = true;
                element.Bind(attribute, setting.Kind, setting.Set);
            });
    }

    static void CompileContext(ElementDraft element, WrittenAttribute context)
    {
        var (path, member) = element.Member(context, ModelMember.Value);
        if (element.Node.Holder is { } inner) element.Compilation.InnerModels.Add((member, inner.Type));
        var setting = new AttributePlan(new ModelValue(path, member.Type), context.Origin, static (built, value) =>
        {
            // Null, or a value that is no IContext, is passed over, so the model bound before
            // stays.
            if (value is IContext model) ((SceneObject)built).Get<ContextBehaviour>()?.Bind(model);
        });
        element.OnBuild((built, view) => view.Apply(setting, built, built));
    }

    static void CompileReference(ElementDraft element, WrittenAttribute reference)
    {
        var (path, member) = element.Member(reference, ModelMember.Value);
        // The path counts holders upwards from this element: at depth 3, a member of a model at
        // depth 1 gets Up = 2.
        string written = path.ToString();
        if (member.Type == typeof(SceneObject)) element.OnBuild(built => built.Add(new RectTransformSetter { Path = written }));
        else if (member.Type.IsAssignableTo(typeof(Component)))
            element.OnBuild(built => built.Add(new ComponentSetter(member.Type) { Path = written }));
        else throw new FormatException($"'{path.Name}' is a {member.Type.Name}: 'ref' fills a SceneObject or a component.");
    }

    static ViewMistake Unknown(ElementDraft element, WrittenAttribute attribute)
    {
        // The suggestions are complete only after all compilers have run. Where the element is a
        // use of a view, that view's parameters are offered too, and the message bears its name.
        var parameters = element.Node.View?.Parameters.Select(parameter => parameter.Name) ?? [];
        string owner = element.Node.View?.Name ?? element.Node.Kind.Name;
        return new ViewMistake(attribute.Origin,
            $"{owner} has no attribute '{attribute.Name}'. {Spelling.Help(attribute.Name, [.. parameters, .. element.Understood])}");
    }
}
