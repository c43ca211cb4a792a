namespace Quillmoor.UI;

/// <summary>Beside a <c>src</c>: shows only the picture's outline, filled with the element's <c>color</c>.</summary>
public sealed class UISilhouette : Component
{
    protected override void Awake()
    {
        var image = Object.GetOrAdd<Image>();
        image.Sprite = image.Sprite?.ToSilhouette();
        Object.GetOrAdd<GroundShadow>().Enabled = false;
        Object.GetOrAdd<PictureLoader>().Shown += sprite => image.Sprite = sprite.ToSilhouette();
    }
}
