namespace Quillmoor.Screens;

/// <summary>
/// Has the renderer keep its pictures while the field shows. A battle scales and tints them at any moment and can't wait for a decoder,
/// and the next battle often needs the same ones.
/// </summary>
public sealed class PictureKeeper : Component
{
    protected override void OnEnable() => Renderer.Current.KeepsPictures = true;

    protected override void OnDisable() => Renderer.Current.KeepsPictures = false;
}
