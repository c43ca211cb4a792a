namespace Quillmoor.Engine;

/// <summary>The root objects that are loaded, and end, together.</summary>
public sealed class Scene(string name)
{
    public string Name { get; } = name;

    public IEnumerable<SceneObject> Roots => Scenes.Roots.Where(root => root.RootScene == this);

    public override string ToString() => Name;
}

/// <summary>What is loaded: one scene, perhaps others laid over it, and the objects that outlive them.</summary>
public static class Scenes
{
    /// <summary>The root objects of all scenes and of none, oldest first.</summary>
    public static IReadOnlyList<SceneObject> Roots => RootList;

    /// <summary>From the bottom to the top.</summary>
    public static IReadOnlyList<Scene> Loaded => State.Loaded;

    /// <summary>The scene that new root objects join.</summary>
    public static Scene Active { get => State.Active; set => State.Active = value; }

    internal static List<SceneObject> RootList => State.Roots;

    static SceneState State => Stage.Service<SceneState>();

    /// <summary>Opens an empty scene, for the caller to fill, and makes it the active one. Unless it lies on top, all others end.</summary>
    public static Scene Load(string name, bool onTop = false)
    {
        if (!onTop)
        {
            foreach (var old in Loaded.Reverse().ToArray()) Unload(old);
            Time.Scale = 1;
            Time.TargetFrameRate = Time.UsualFrameRate;
        }

        var scene = new Scene(name);
        State.Loaded.Add(scene);
        return Active = scene;
    }

    public static void Unload(Scene scene)
    {
        // An object that ends may leave new ones behind.
        while (scene.Roots.LastOrDefault(root => !root.IsDestroyed) is { } root) root.Destroy();
        State.Loaded.Remove(scene);
        if (Active == scene && Loaded is [.., var below]) Active = below;
    }

    /// <summary>Makes an object a root that belongs to no scene.</summary>
    public static SceneObject KeepAcrossScenes(SceneObject kept)
    {
        kept.SetParent(null);
        kept.RootScene = null;
        return kept;
    }

    /// <summary>The first component of a type on any active object.</summary>
    public static T? FindActive<T>() where T : Component =>
        Roots.SelectMany(root => root.AllInChildren<T>()).FirstOrDefault(component => component.Object.IsActive);

    // Scenes go before what outlives them, as they do in the running game.
    internal static void DestroyAll()
    {
        foreach (var scene in Loaded.Reverse().ToArray()) Unload(scene);
        while (RootList.FindLast(root => !root.IsDestroyed) is { } root) root.Destroy();
    }

    sealed class SceneState
    {
        public SceneState() => Loaded = [Active];

        public List<SceneObject> Roots { get; } = [];
        public List<Scene> Loaded { get; }
        public Scene Active { get; set; } = new("Start");
    }
}
