namespace Quillmoor.UI;

/// <summary>Puts its element where the monster eats whose picture fills the element around it.</summary>
public sealed class MonsterMouth : Binder<string?>
{
    static readonly Vector2 Usual = new(0.45f, 0.6f);

    protected override void OnValueChanged(string? value) => Object.At = new Place(Find(value) ?? Usual, Vector2.Zero);

    /// <summary>A share of the picture. A small map has a spot there.</summary>
    static Vector2? Find(string? assetName)
    {
        string mapName = "mouths/" + System.IO.Path.GetFileNameWithoutExtension(assetName);
        if (!Pictures.Exists(mapName) || BuiltInPictures.Instance.Find(mapName) is not { } map) return null;
        var (middle, weight) = (Vector2.Zero, 0f);
        for (int y = 0; y < map.PixelSize.Y; y++)
            for (int x = 0; x < map.PixelSize.X; x++)
            {
                float share = map.PixelAt(x, y).A;
                middle += share * new Vector2((x + 0.5f) / map.PixelSize.X, (y + 0.5f) / map.PixelSize.Y);
                weight += share;
            }
        return weight > 0 ? middle / weight : null;
    }
}
