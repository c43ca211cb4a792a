using System.Reflection;
using Quillmoor.Shell;

namespace Quillmoor.Desktop;

/// <summary>Where a play has been, by its log, which outlasts every restart.</summary>
static class Itinerary
{
    /// <summary>The scenes that a player can reach and this play has not.</summary>
    public static IEnumerable<SceneType> UnseenScenes(this TestGame game) =>
        from type in typeof(SceneBase).Assembly.GetTypes()
        let scene = type.GetCustomAttribute<SceneAttribute>()
        where scene is { Type: not SceneType.Incubate } && !game.HasBeenIn(scene.Type)
        select scene.Type;

    static bool HasBeenIn(this TestGame game, SceneType scene) =>
        game.Logged.Any(entry => entry.Message == $"SceneLoaded [{scene}]" || entry.Message == $"SceneAdded [{scene}]");
}
