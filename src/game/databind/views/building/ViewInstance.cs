namespace Quillmoor.DataBind;

/// <summary>One built copy of a template, on its root: its elements, and the bindings that end with it.</summary>
sealed class ViewInstance(CompiledView template) : Component
{
    readonly List<Binding> bindings = [];
    Action? whenBuilt;

    public CompiledView Template => template;

    /// <summary>In the order of the template's plans.</summary>
    public SceneObject[] Elements { get; } = new SceneObject[template.Plans.Count];

    public static ViewInstance[] All => [.. Scenes.Roots.SelectMany(root => root.AllInChildren<ViewInstance>())];

    /// <summary>Sets something of the target: now if the value is constant, else whenever it changes.</summary>
    public void Apply(AttributePlan setting, SceneObject element, object target)
    {
        if (setting.Value is Constant constant) setting.Set(target, constant.Value);
        else bindings.Add(new Binding(setting, element, target));
    }

    public void WhenBuilt(Action action) => whenBuilt += action;

    /// <summary>An element's component of that type, which the view's author has promised.</summary>
    public Component? Part(SceneObject? element, Type type, Origin origin)
    {
        var part = element?.Components.FirstOrDefault(type.IsInstanceOfType);
        if (part is null && element is not null) Log.Error(origin.Say($"'{element.Name}' has no {type.Name}."));
        return part;
    }

    public void FinishBuilding()
    {
        // An action may add further ones.
        while (whenBuilt is { } actions)
        {
            whenBuilt = null;
            actions();
        }
    }

    public void Connect()
    {
        foreach (var binding in bindings) binding.Connect();
    }

    /// <summary>The bindings that work on an element itself, not on its components.</summary>
    public IEnumerable<AttributePlan> BoundOn(SceneObject element) =>
        bindings.Where(binding => binding.Target == element).Select(binding => binding.Setting);

    public void RefreshTexts()
    {
        foreach (var binding in bindings)
            if (binding.Setting.UsesTextTable) binding.Refresh();
    }

    protected override void OnDestroy()
    {
        foreach (var binding in bindings) binding.Disconnect();
    }
}
