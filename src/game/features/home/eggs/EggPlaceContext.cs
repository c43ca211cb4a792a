namespace Quillmoor.Screens;

/// <summary>One nest of the egg field, and the egg that lies in it.</summary>
public sealed partial class EggPlaceContext(int index) : Context
{
    /// <summary>The server has the picture, and perhaps no other than this and those of its egg table.</summary>
    const string PlainEggAsset = "000.png";

    public int UserEggPlaceIndex => index;

    /// <summary>Null for a plain egg, which gives experience and nothing else.</summary>
    public FilledEgg? Egg { get; private set; }

    [PropertyName] public partial bool IsBlank { get; set; } = true;

    /// <summary>Whether there is nothing of the server's in this nest.</summary>
    [PropertyName] public partial bool IsDummy { get; set; } = true;

    [PropertyName] public partial string AssetPath { get; set; } = PlainEggAsset;
    [PropertyName] public partial SceneObject? FXAnchor { get; }

    public void Lay(FilledEgg? egg)
    {
        Egg = egg;
        AssetPath = egg?.Shell.iconAssetName ?? PlainEggAsset;
        IsDummy = egg is null;
        IsBlank = false;
    }

    public void Empty()
    {
        Egg = null;
        IsDummy = true;
        IsBlank = true;
    }
}
