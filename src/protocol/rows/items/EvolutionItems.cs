namespace Quillmoor.Protocol;

/// <summary>A kind of material for evolutions.</summary>
[Updatable]
public sealed partial class EvolutionItemModel
{
    public int id;
    public string nameJP = "";
    public string nameEN = "";
    public string descriptionJP = "";
    public string descriptionEN = "";
    public string iconAssetName = "";
    public int rarity;
    public int displayOrder;

    /// <summary>The first quest of the main road that can drop it at every clear. Empty if there is none.</summary>
    public string questJP = "";
    public string questEN = "";
}

/// <summary>How many of an evolution item the player has.</summary>
[Updatable]
public sealed partial class UserEvolutionItemModel
{
    public int id;
    public int userId;
    public int evolutionItemId;
    public int amount;
}

/// <summary>How many of an evolution item the player gathered on one day.</summary>
[UnusedByGame]
[Updatable]
public sealed partial class UserEvolutionItemDailyLogModel
{
    public int id;
    public string date = "";
    public int evolutionItemId;
    public int amount;
    public ulong userId;
}
