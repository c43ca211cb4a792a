using Quillmoor.Engine;
using Quillmoor.Shell;

namespace Quillmoor.Desktop;

/// <summary>No scene goes or comes in plain sight: the player would see a blank screen being furnished, and could tap on what is about to go.</summary>
sealed class CoverWatch
{
    Scene? shown;
    bool isOfGame, wasCovered;

    /// <summary>Called after each frame.</summary>
    /// <exception cref="PlayFailure">A scene has been replaced without a cover, or uncovered before it shows a word.</exception>
    public void Watch()
    {
        bool isCovered = SystemManager.InstanceOrNull is { FadeController.IsOpaque: true };
        var scene = Scenes.Loaded[0];
        if (scene != shown)
        {
            // The game begins with an empty one.
            if (isOfGame && !wasCovered) throw new PlayFailure($"The scene {shown} has given way to {scene} without a cover.");
            shown = scene;
            isOfGame = SceneLoader.Current is not null;
        }

        if (wasCovered && !isCovered && SceneLoader.Current is { } uncovered && !ShowsWords(uncovered))
            throw new PlayFailure($"The scene {uncovered.SceneType} has been uncovered before it shows anything.");
        wasCovered = isCovered;
    }

    /// <summary>A window may say why the page is empty, and an egg hatches without a word.</summary>
    static bool ShowsWords(SceneBase scene) => scene.SceneType == SceneType.Incubate || SystemManager.Instance.HasOpenWindow
        || scene.Object.SelfAndDescendants().Any(thing => thing.IsActive && thing.Get<IReadable>() is { PlainText: not "" });
}
