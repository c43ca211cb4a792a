namespace Quillmoor.Screens;

/// <summary>Who a page is about, a monster or a star. Pages derive from it; the stages of blocks.view.xml show it.</summary>
public partial class PortraitContext : Context
{
    /// <summary>What a monster is called whose row has no name.</summary>
    public const string Nameless = "Dummy";

    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial string AssetName { get; set; } = "";
    [PropertyName] public partial string FigurePath { get; set; } = "";

    /// <summary>The joyful face, to be laid over the figure. A star has none.</summary>
    [PropertyName] public partial string JoyPath { get; set; } = "";

    [PropertyName] public partial string IconPath { get; set; } = "";
    [PropertyName] public partial ElementType ElementType { get; set; }
    [PropertyName] public partial int Rarity { get; set; }
    [PropertyName] public partial bool IsToken { get; set; }
    [PropertyName] public partial bool IsStar { get; set; }

    public void Introduce(MonsterModel species) => Introduce(species, species.GetName(), species.iconAssetName, isStar: false);

    public void Introduce(StarModel kind) => Introduce(kind.Species, kind.GetName(), kind.iconAssetName, isStar: true);

    public void Introduce(UserMonsterModel monster)
    {
        Introduce(monster.Species);
        IsToken = monster.isToken;
    }

    void Introduce(MonsterModel species, string name, string assetName, bool isStar)
    {
        Name = name == "" ? Nameless : name;
        AssetName = assetName;
        FigurePath = (isStar ? "stars/" : "monsters/") + assetName;
        JoyPath = isStar ? "" : "joys/" + assetName;
        IconPath = "icons/" + FigurePath;
        ElementType = species.elementType;
        Rarity = species.rarity;
        IsToken = species.isToken;
        IsStar = isStar;
    }
}
