namespace Quillmoor.DataBind;

/// <summary>An attribute as it has been read: its value, and what that does to a built element or component.</summary>
sealed class AttributePlan(Expression value, Origin origin, Action<object, object?> set)
{
    public Expression Value { get; } = value;
    public Origin Origin => origin;
    public Action<object, object?> Set => set;

    public ModelPath[] Paths { get; } = [.. value.SelfAndParts().OfType<ModelValue>().Select(part => part.Path).Distinct()];
    public bool UsesTextTable { get; } = value.SelfAndParts().Any(part => part is TableText);
    public bool Ticks { get; } = value.SelfAndParts().Any(part => part is Converted { Ticks: true });
}

/// <summary>Keeps one attribute of one built element in step with the values that it names, and with no others.</summary>
sealed class Binding(AttributePlan setting, SceneObject element, object target)
{
    ContextBehaviour? nearest;
    Action<object?>? listener;

    public AttributePlan Setting => setting;
    public object Target => target;

    public void Connect()
    {
        nearest = element.GetInParents<ContextBehaviour>();
        if (setting.Paths.Length > 0) Listen(_ => Refresh());
        else Refresh();
        if (setting.Ticks) element.Add(new Ticker(this));
    }

    void Listen(Action<object?> refresh)
    {
        listener = refresh;
        foreach (var path in setting.Paths) path.HolderFrom(nearest)?.RegisterPropertyEvent(path.Name, refresh);
    }

    public void Disconnect()
    {
        if (listener is null) return;
        foreach (var path in setting.Paths)
            if (path.HolderFrom(nearest) is { IsDestroyed: false } holder) holder.UnregisterPropertyEvent(path.Name, listener);
    }

    public void Refresh()
    {
        if (element.IsDestroyed) return;
        foreach (var path in setting.Paths)
            if (path.HolderFrom(nearest) is not { HasContext: true }) return;
        try
        {
            setting.Set(target, setting.Value.Evaluate(nearest));
        }
        catch (FormatException mistake)
        {
            // A name that is put together from a value can be tried only now.
            Log.Error(setting.Origin.Say(mistake.Message));
        }
    }

    /// <summary>Makes a countdown's text anew once a second.</summary>
    sealed class Ticker(Binding binding) : Component, IUpdate
    {
        readonly PeriodWatch watch = new(TimeSpan.FromSeconds(1));

        public void Update()
        {
            if (watch.HasTurned()) binding.Refresh();
        }
    }
}
