namespace Quillmoor.Tests;

/// <summary>Objects with a place and a size, in one line.</summary>
public static class Boxes
{
    public static SceneObject Box(this SceneObject parent, string name, float x, float y, float width, float height) =>
        new(name, parent) { At = new Place(x, y), Width = width, Height = height };
}
