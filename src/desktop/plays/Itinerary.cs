using System.Reflection;
using Quillmoor.Shell;

namespace Quillmoor.Desktop;

/// <summary>Where a play is, and where it has been.</summary>
static class Itinerary
{
    /// <summary>The scenes that a player can reach.</summary>
    public static IEnumerable<SceneType> AllScenes =>
        from type in typeof(SceneBase).Assembly.GetTypes()
        let scene = type.GetCustomAttribute<SceneAttribute>()
        where scene is { Type: not SceneType.Incubate }
        select scene.Type;

    public static IEnumerable<SceneType> UnseenScenes(this TestGame game) => AllScenes.Where(scene => !game.HasBeenIn(scene));

    public static void WaitForScene(this TestGame game, SceneType scene) =>
        game.WaitUntil($"the scene {scene}", () => SceneLoader.Current?.SceneType == scene);

    // By the log, which outlasts every restart.
    static bool HasBeenIn(this TestGame game, SceneType scene) =>
        game.Logged.Any(entry => entry.Message == $"SceneLoaded [{scene}]" || entry.Message == $"SceneAdded [{scene}]");
}
