using System.Reflection;

namespace Quillmoor.Shell;

/// <summary>The scenes that can be built: a class that is named after its type, as TitleScene is, and has a <see cref="SceneAttribute"/>.</summary>
sealed class SceneCatalog
{
    readonly Dictionary<SceneType, Func<SceneBase>> replaced = [];

    public bool Has(SceneType type) => replaced.ContainsKey(type) || Find(type) is not null;

    [UnusedByGame] public void Replace(SceneType type, Func<SceneBase> make) => replaced[type] = make;

    public SceneBase Make(SceneType type)
    {
        // Only nullable value types make Activator give null.
        var scene = replaced.TryGetValue(type, out var make) ? make() : (SceneBase)Activator.CreateInstance(Find(type)!)!;
        scene.SceneType = type;
        return scene;
    }

    /// <summary>By name, because looking through all classes would load them before the title.</summary>
    static Type? Find(SceneType type) =>
        typeof(SceneBase).Assembly.GetType($"Quillmoor.Screens.{type}Scene") is { } scene
        && scene.GetCustomAttribute<SceneAttribute>()?.Type == type ? scene : null;
}
