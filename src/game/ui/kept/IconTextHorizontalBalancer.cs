namespace Quillmoor.UI;

/// <summary>Keeps an icon and the text behind it in the middle of its element, however long the text is.</summary>
public sealed class IconTextHorizontalBalancer : Component, IUpdate
{
    public SceneObject? Icon { get; set; }
    public SceneObject? Text { get; set; }

    /// <summary>From the icon's left edge to the text's.</summary>
    public float NameOffset { get; set; } = 44;

    public void Update()
    {
        if (Icon is null || Text is null) return;
        float left = (Object.Size.X - (Text.Size.X + NameOffset)) / 2;
        Icon.AnchoredPosition = new Vector2(left, 0);
        Text.AnchoredPosition = new Vector2(left + NameOffset, 0);
    }
}
