namespace Quillmoor.Engine;

/// <summary>While one is open, new components sleep. See <see cref="SceneObject.Building"/>.</summary>
public readonly struct BuildScope : IDisposable
{
    readonly Wakings wakings;

    internal BuildScope(Wakings wakings)
    {
        this.wakings = wakings;
        wakings.Hold();
    }

    public void Dispose() => wakings.Release();
}

/// <summary>Wakes new components: at once, or together when the tree that is being built stands.</summary>
sealed class Wakings
{
    List<Component> sleeping = [];
    int holds;

    public void Hold() => holds++;

    public void Add(Component component)
    {
        if (holds > 0)
        {
            sleeping.Add(component);
            return;
        }

        component.Wake();
        component.Refresh();
    }

    public void Release()
    {
        if (--holds > 0) return;
        // A waking component may build a tree of its own.
        (var waking, sleeping) = (sleeping, []);
        foreach (var component in waking) component.Wake();
        foreach (var component in waking) component.Refresh();
    }
}

/// <summary>Starts what has become active since the last frame, and whatever those starts bring to life.</summary>
sealed class Starts : IFrameSystem
{
    readonly Queue<Component> waiting = new();

    public Phase Phase => Phase.Starts;

    public void Add(Component component) => waiting.Enqueue(component);

    public void Step()
    {
        while (waiting.TryDequeue(out var next)) Log.Guard(next, static component => component.StartOnce());
    }
}

sealed class Updates : IFrameSystem
{
    readonly List<Component> listed = [];

    public Phase Phase => Phase.Updates;

    public void Add(Component component)
    {
        if (component is not IUpdate || component.IsListed) return;
        component.IsListed = true;
        listed.Add(component);
    }

    public void Step()
    {
        for (int i = 0, count = listed.Count; i < count; i++)
            if (listed[i].IsActiveAndEnabled) Log.Guard((IUpdate)listed[i], static component => component.Update());
        listed.RemoveAll(static component => !(component.IsListed = component.IsActiveAndEnabled));
    }
}
