namespace Quillmoor.Engine;

/// <summary>A thing in a scene: it has a place in the tree, children, and the components that make it what it is.</summary>
public sealed partial class SceneObject
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];

    /// <summary>Makes the last child of <paramref name="parent"/>, or else a root of the active scene.</summary>
    public SceneObject(string name = "", SceneObject? parent = null)
    {
        if (parent is { IsDestroyed: true }) throw new InvalidOperationException($"'{name}' can't be a child of the destroyed '{parent}'.");
        Name = name;
        IsActive = parent?.IsActive ?? true;
        Join(parent, Scenes.Active);
    }

    public string Name { get; set; }
    public SceneObject? Parent { get; private set; }

    /// <summary>In drawing order: later ones lie on top.</summary>
    public IReadOnlyList<SceneObject> Children => children;

    public IReadOnlyList<Component> Components => components;

    /// <summary>This object's own switch.</summary>
    public bool ActiveSelf { get; private set; } = true;

    /// <summary>Whether this object and all its ancestors are switched on.</summary>
    public bool IsActive { get; private set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>The scene with which this object ends; null if it outlives them all.</summary>
    public Scene? Scene => Parent is null ? RootScene : Parent.Scene;

    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            if (IsDestroyed || value == SiblingIndex) return;
            Siblings.Remove(this);
            Siblings.Insert(Math.Clamp(value, 0, Siblings.Count), this);
            Parent?.HierarchyChanged();
            HierarchyChanged();
        }
    }

    internal Scene? RootScene { get; set; }

    /// <summary>Rises each time the object is hidden, so that a comparison finds out even if it shows again within the frame.</summary>
    internal int TimesHidden { get; private set; }

    List<SceneObject> Siblings => Parent?.children ?? Scenes.RootList;

    /// <summary>Until the result is disposed no new component wakes, so that each finds the whole tree around it.</summary>
    public static BuildScope Building() => new(Stage.Service<Wakings>());

    public void SetAsLastSibling() => SiblingIndex = Siblings.Count - 1;

    public void SetParent(SceneObject? parent)
    {
        if (IsDestroyed || parent == Parent) return;
        if (parent is not null && (parent.IsDestroyed || parent.IsInside(this)))
            throw new InvalidOperationException($"'{this}' can't be a child of '{parent}', which is destroyed or lies inside it.");
        var scene = Scene;
        Leave();
        Join(parent, scene);
        RefreshActivity();
    }

    public void SetActive(bool active)
    {
        if (IsDestroyed || active == ActiveSelf) return;
        ActiveSelf = active;
        ActiveChanged();
        RefreshActivity();
    }

    /// <summary>Ends this object, its children and their components, at once.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        List<Component> ending = [];
        MarkDestroyed(ending);
        foreach (var component in ending) component.Deactivate();
        foreach (var component in ending) component.End();
        Leave();
    }

    public void DestroyChildren()
    {
        foreach (var child in children.ToArray()) child.Destroy();
    }

    /// <summary>Whether this is <paramref name="ancestor"/> or lies below it.</summary>
    public bool IsInside(SceneObject ancestor) => this == ancestor || Parent?.IsInside(ancestor) == true;

    public T Add<T>() where T : Component, new() => Add(new T());

    public T Add<T>(T component) where T : Component
    {
        if (IsDestroyed) throw new InvalidOperationException($"A {typeof(T).Name} can't be added to the destroyed '{this}'.");
        components.Add(component);
        if (component is Graphic) ChainGraphics();
        component.Attach(this);
        Stage.Service<Wakings>().Add(component);
        return component;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found) return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The nearest one on this object or an ancestor.</summary>
    public T? GetInParents<T>() where T : class => Get<T>() ?? Parent?.GetInParents<T>();

    /// <summary>The first one on this object or below it, hidden ones included.</summary>
    public T? GetInChildren<T>() where T : class => AllInChildren<T>().FirstOrDefault();

    public IEnumerable<T> AllInChildren<T>() where T : class => SelfAndDescendants().SelectMany(each => each.components).OfType<T>();

    /// <summary>The whole tree from here, in drawing order.</summary>
    public IEnumerable<SceneObject> SelfAndDescendants()
    {
        var open = new Stack<SceneObject>([this]);
        while (open.TryPop(out var next))
        {
            yield return next;
            for (int i = next.children.Count - 1; i >= 0; i--) open.Push(next.children[i]);
        }
    }

    /// <summary>The direct child of that name.</summary>
    public SceneObject? Find(string name) => children.Find(child => child.Name == name);

    /// <summary>A direct child of that name, or else what the same search finds in each child in turn.</summary>
    public SceneObject? FindRecursive(string name) =>
        Find(name) ?? children.Select(child => child.FindRecursive(name)).FirstOrDefault(found => found is not null);

    public override string ToString() => Parent is null ? Name : $"{Parent}/{Name}";

    internal void Remove(Component component)
    {
        components.Remove(component);
        if (component is Graphic) ChainGraphics();
    }

    /// <summary>This object has come, gone or moved among its siblings, or one of its children has.</summary>
    partial void HierarchyChanged();

    /// <summary><see cref="ActiveSelf"/> has changed.</summary>
    partial void ActiveChanged();

    void Join(SceneObject? parent, Scene? scene)
    {
        Parent = parent;
        RootScene = scene;
        Siblings.Add(this);
        Parent?.HierarchyChanged();
        HierarchyChanged();
    }

    void Leave()
    {
        Siblings.Remove(this);
        Parent?.HierarchyChanged();
        HierarchyChanged();
        Parent = null;
    }

    // The flags settle before any component hears of them: what it calls then sees a consistent tree.
    void RefreshActivity()
    {
        if (IsActive == ShouldBeActive) return;
        List<Component> affected = [];
        SpreadActivity(affected);
        foreach (var component in affected)
        {
            if (component.Object.IsActive) component.Refresh();
            else component.Deactivate();
        }
    }

    bool ShouldBeActive => ActiveSelf && (Parent?.IsActive ?? true);

    void SpreadActivity(List<Component> affected)
    {
        if (IsActive == ShouldBeActive) return;
        IsActive = !IsActive;
        if (!IsActive) TimesHidden++;
        affected.AddRange(components);
        foreach (var child in children) child.SpreadActivity(affected);
    }

    void MarkDestroyed(List<Component> ending)
    {
        IsDestroyed = true;
        IsActive = false;
        ending.AddRange(components);
        foreach (var child in children) child.MarkDestroyed(ending);
    }
}
