namespace Quillmoor.Protocol;

/// <summary>A monster that can be wished for.</summary>
[Updatable]
public sealed partial class GachaWishModel
{
    public int gachaId;
    public int monsterId;
}

/// <summary>A monster that the player has wished for.</summary>
[Updatable]
public sealed partial class UserGachaWishModel
{
    public int number;
    public string gachaContentGroupId = "";
    public int monsterId;
    public double gachaContentPercentages;
    public int gachaId;
}
