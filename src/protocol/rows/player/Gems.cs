namespace Quillmoor.Protocol;

/// <summary>The player's gems, by how they were come by.</summary>
[Updatable]
public sealed partial class GemModel
{
    /// <summary>The <c>gameObjectId</c> of a gem price that only paid gems can meet.</summary>
    public const int PAID_GEM_ID = 99;

    public int id;
    public int userId;
    public int paidIosGemCount;
    public int paidAndroidGemCount;
    public int paidApppayGemCount;
    public int freeGemCount;
    public string createdAt = "";
    public string updatedAt = "";

    // Gems paid for on iOS can only be spent there, so no total counts them.
    public int GetPaidGemCount() => paidAndroidGemCount + paidApppayGemCount;

    public int GetTotalGemCount() => freeGemCount + GetPaidGemCount();

    /// <summary>The gems that can meet a price with this <c>gameObjectId</c>.</summary>
    public int GetGemCountFor(int gameObjectId) => gameObjectId == PAID_GEM_ID ? GetPaidGemCount() : GetTotalGemCount();

    /// <summary>How many of a price's gems are paid ones: free gems are spent first, if they count for it.</summary>
    public int GetPaidGemCountIn(int price, int gameObjectId = 0) =>
        gameObjectId == PAID_GEM_ID ? price : Math.Max(0, price - freeGemCount);

    [UnusedByGame]
    public void Update(ConsumedGemsModel consumed)
    {
        paidIosGemCount = consumed.paidIos;
        paidAndroidGemCount = consumed.paidAndroid;
        paidApppayGemCount = consumed.paidApppay;
        freeGemCount = consumed.free;
    }
}

/// <summary>The gems that are left after a purchase.</summary>
[Updatable]
public sealed partial class ConsumedGemsModel
{
    public int free;
    public int paidIos;
    public int paidAndroid;
    public int paidApppay;
}
