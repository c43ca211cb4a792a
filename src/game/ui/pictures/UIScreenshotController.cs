namespace Quillmoor.UI;

/// <summary>Makes a picture of its element, a card that the player shares, at one pixel a unit.</summary>
public sealed class UIScreenshotController : Component
{
    [UnusedByGame] public void Bind(IContext model) => Object.GetOrAdd<ContextBehaviour>().Bind(model);

    /// <summary>Pictures from bundles are on it once they have loaded: wait a frame after <see cref="Bind"/>.</summary>
    public Sprite ScreenShot() => Renderer.Current.Capture(Object);
}
