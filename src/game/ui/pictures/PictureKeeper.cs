namespace Quillmoor.UI;

/// <summary>
/// Has the renderer keep its pictures while its page shows. A battle, or the show of a draw, scales and tints them at any moment and can't
/// wait for a decoder, and what comes next often needs the same ones.
/// </summary>
public sealed class PictureKeeper : Component
{
    protected override void OnEnable() => Renderer.Current.KeepsPictures = true;

    protected override void OnDisable() => Renderer.Current.KeepsPictures = false;
}
