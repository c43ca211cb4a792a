namespace Quillmoor.UI;

/// <summary>Colours that are picked by their number. A view lists them: <c>container="ink sun dew"</c>.</summary>
public sealed class ColorContainer(IEnumerable<Color> colours) : List<Color>(colours)
{
    /// <summary>White for a number that has no colour.</summary>
    public Color Get(int index) => index >= 0 && index < Count ? this[index] : Color.White;
}

/// <summary>Pictures that are picked by their number or their name.</summary>
public sealed class SpriteContainer(IEnumerable<Sprite?> sprites) : List<Sprite?>(sprites)
{
    public Sprite? Get(int index) => index >= 0 && index < Count ? this[index] : null;

    public Sprite? Get(string name) => Find(sprite => sprite?.Name == name);
}
