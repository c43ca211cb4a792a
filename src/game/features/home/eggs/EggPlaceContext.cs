namespace Quillmoor.Screens;

/// <summary>One nest of the egg field, and the egg that lies in it.</summary>
public sealed partial class EggPlaceContext(int index) : Context
{
    /// <summary>Neighbours on the lawn are no twins.</summary>
    static readonly string[] PlainEggAssets = ["000.png", "plain_2.png", "plain_3.png"];

    public int UserEggPlaceIndex => index;

    /// <summary>Null for a plain egg, which gives experience and nothing else.</summary>
    public FilledEgg? Egg { get; private set; }

    [PropertyName] public partial bool IsBlank { get; set; } = true;

    /// <summary>Whether there is nothing of the server's in this nest.</summary>
    [PropertyName] public partial bool IsDummy { get; set; } = true;

    [PropertyName] public partial string AssetPath { get; set; } = PlainEggAsset(index);
    [PropertyName] public partial SceneObject? FXAnchor { get; }

    public void Lay(FilledEgg? egg)
    {
        Egg = egg;
        AssetPath = egg?.Shell.iconAssetName ?? PlainEggAsset(index);
        IsDummy = egg is null;
        IsBlank = false;
    }

    public void Empty()
    {
        Egg = null;
        IsDummy = true;
        IsBlank = true;
    }

    static string PlainEggAsset(int index) => PlainEggAssets[index % PlainEggAssets.Length];
}
