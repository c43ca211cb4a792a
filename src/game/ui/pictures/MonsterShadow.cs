namespace Quillmoor.UI;

/// <summary>Lays a shadow under each picture of a whole monster, which comes without one.</summary>
static class MonsterShadow
{
    const float Flatness = 0.2f, GreatestHeight = 0.092f;

    public static void Lay(SceneObject figure, string name)
    {
        var place = name.StartsWith("monsters/", StringComparison.Ordinal) || name.StartsWith("title/monsters/", StringComparison.Ordinal)
            ? PlaceFor("sways/" + System.IO.Path.GetFileName(name))
            : null;
        if (place is null && figure.Get<GroundShadow>() is null) return;

        var shadow = figure.GetOrAdd<GroundShadow>();
        var ground = figure.GetInParents<ShadowGround>();
        shadow.Sprite = place is null ? null : BuiltInPictures.Instance.Find("effects/shadow");
        shadow.Place = place is { } usual ? Rect.Around(usual.Center, usual.Size * (ground?.Spread ?? Vector2.One)) : default;
        shadow.Throw = ground?.Throw ?? default;
        shadow.Ground = ground?.Object ?? (figure.Parent?.Get<UIMonsterPrefabBinder>()?.Object ?? figure).Parent;
    }

    /// <summary>The map of what sways also tells how broad the shadow is: so much of its lowest row is green.</summary>
    static Rect? PlaceFor(string mapName)
    {
        if (!Pictures.Exists(mapName) || BuiltInPictures.Instance.Find(mapName) is not { } map) return null;
        float breadth = 0, middle = 0;
        for (int column = 0; column < Bend.Knots; column++)
        {
            float share = map.PixelAt(column, Bend.Knots - 1).G / 255f / Bend.Knots;
            breadth += share;
            middle += share * (column + 0.5f) / Bend.Knots;
        }
        if (breadth == 0) return null;
        var size = new Vector2(breadth, Math.Min(GreatestHeight, Flatness * breadth));
        return Rect.Around(new Vector2(middle / breadth, UIMonsterPrefabBinder.FeetHeight), size);
    }
}
