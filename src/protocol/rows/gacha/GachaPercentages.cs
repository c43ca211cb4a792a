namespace Quillmoor.Protocol;

/// <summary>The chances of a gacha, by rarity and by content.</summary>
[Updatable]
public sealed partial class GachaPercentageModel
{
    public GachaContentGroupPercentageModel[] gachaContentGroupPercentages = [];
    public GachaContentPercentageModel[] gachaContentPercentages = [];
}

/// <summary>The chance of one rarity.</summary>
[Updatable]
public sealed partial class GachaContentGroupPercentageModel
{
    public int gachaContentGroupId;
    public int rarity;
    public double gachaContentGroupPercentage;
    public int wishListCount;
}

/// <summary>The chance of one content.</summary>
[Updatable]
public sealed partial class GachaContentPercentageModel
{
    public ulong gachaContentId;
    public double gachaContentPercentage;
}
