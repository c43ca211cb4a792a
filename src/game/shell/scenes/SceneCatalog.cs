using System.Reflection;

namespace Quillmoor.Shell;

/// <summary>The scenes that can be built: every one with a <see cref="SceneAttribute"/>.</summary>
sealed class SceneCatalog
{
    readonly Dictionary<SceneType, Func<SceneBase>> makers = [];

    public SceneCatalog()
    {
        foreach (var type in typeof(SceneBase).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(SceneBase))))
        {
            // Only nullable value types make Activator give null.
            if (type.GetCustomAttribute<SceneAttribute>() is { } scene)
                makers.Add(scene.Type, () => (SceneBase)Activator.CreateInstance(type)!);
        }
    }

    public bool Has(SceneType type) => makers.ContainsKey(type);

    [UnusedByGame] public void Replace(SceneType type, Func<SceneBase> make) => makers[type] = make;

    public SceneBase Make(SceneType type)
    {
        var scene = makers[type]();
        scene.SceneType = type;
        return scene;
    }
}
