namespace Quillmoor.DataBind;

/// <summary>One thing to do to an element while its view is built.</summary>
delegate void BuildStep(SceneObject element, ViewInstance view);

/// <summary>How one element of a template is built.</summary>
sealed class ElementPlan(int index, ElementPlan? parent, ElementKind kind, Origin origin)
{
    public int Index => index;
    public ElementPlan? Parent => parent;
    public ElementKind Kind => kind;
    public Origin Origin => origin;
    public required string Name { get; set; }
    public bool HasHolder { get; init; }

    /// <summary>What depends on a view model doesn't show before there is one.</summary>
    public bool StartsHidden { get; set; }

    public List<BuildStep> Steps { get; } = [];
}

/// <summary>A template from a view file. Everything has been read and looked up: building it only makes objects.</summary>
sealed class CompiledView(string name, Type? model, IReadOnlyList<ElementPlan> plans) : ViewTemplate(name, model)
{
    public IReadOnlyList<ElementPlan> Plans => plans;

    /// <summary>What stands in for a view that can't be read: nothing to see, but something to bind.</summary>
    public static CompiledView Placeholder(string name) =>
        new(name, null, [new ElementPlan(0, null, ElementKinds.Box, new Origin(name, 1)) { Name = name, HasHolder = true }]);

    public override SceneObject Build(SceneObject? parent) => BuildInto(new SceneObject(plans[0].Name, parent));

    public SceneObject BuildInto(SceneObject root)
    {
        var view = new ViewInstance(this);
        using (SceneObject.Building())
        {
            root.Add(view);
            for (int i = 0; i < plans.Count; i++)
            {
                var plan = plans[i];
                var element = plan.Parent is { } parent ? new SceneObject(plan.Name, parent.Kind.Host(view.Elements[parent.Index])) : root;
                if (plan.StartsHidden) element.SetActive(false); // before it has components, which would all be told
                if (plan.HasHolder) element.GetOrAdd<ContextBehaviour>();
                plan.Kind.Create(view.Elements[i] = element);
            }
            for (int i = 0; i < plans.Count; i++)
                foreach (var step in plans[i].Steps) step(view.Elements[i], view);
            view.FinishBuilding();
        }
        view.Connect();
        return root;
    }
}
