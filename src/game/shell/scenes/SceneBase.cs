namespace Quillmoor.Shell;

/// <summary>
/// A place of the game, on the root object that fills the safe area: views are added to <c>Object</c>, and they and the routines
/// started here end with the scene. The screen is covered when it is entered; the scene fades in when it has something to show.
/// </summary>
public abstract class SceneBase : Component
{
    public SceneType SceneType { get; internal set; }

    /// <summary>
    /// For a page under the header on which the player would lose something: asks whether to leave it, and goes on after a yes. Its state
    /// sets this, and takes it back.
    /// </summary>
    public Action<Action>? AskBeforeLeaving { get; set; }

    public virtual IEnumerator OnSceneEnter(object? argument)
    {
        yield break;
    }

    /// <summary>Passed over when an error sends the player away.</summary>
    public virtual IEnumerator OnSceneExit()
    {
        yield break;
    }

    /// <summary>Where the player came from, for a scene whose argument says so.</summary>
    protected static SceneType FromScene(object? argument) => argument as SceneType? ?? SceneType.MainMenu;
}

/// <summary>Makes a <see cref="SceneBase"/> the one that the loader builds for a scene type.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class SceneAttribute(SceneType type) : Attribute
{
    public SceneType Type => type;
}
