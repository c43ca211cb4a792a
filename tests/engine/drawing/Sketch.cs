namespace Quillmoor.Tests;

/// <summary>Builds objects with the words of a view file.</summary>
static class Sketch
{
    public static SceneObject Box(SceneObject? parent, string size = "", string at = "0 0", Layout? layout = null)
    {
        var box = new SceneObject(parent: parent) { At = Place.Parse(at) };
        if (size != "") (box.Width, box.Height) = Length.ParseSize(size);
        if (layout is not null) box.Layout = layout;
        return box;
    }

    public static Label Words(SceneObject? parent, string text, string size = "", string style = "text", int lines = 1) =>
        Box(parent, size).Add(new Label { Text = text, Lines = lines, Style = Theme.Current.Style(StyleKind.Text, style) });

    public static Panel Paint(SceneObject box, Color color) => box.Add(new Panel { Tint = color });

    public static Sprite Flat(int width, int height, Color color) => Sprite.Generate(width, height, (_, _) => color);

    /// <summary>The rectangles of all children, as "x y WxH" with bars between them.</summary>
    public static string Places(SceneObject parent) =>
        string.Join(" | ", parent.Children.Where(child => child.ActiveSelf).Select(child => child.Rect));
}

/// <summary>Has one and the same picture under every name.</summary>
sealed class AnyName(Sprite sprite) : ISpriteSource
{
    public Sprite Find(string name) => sprite;
}
