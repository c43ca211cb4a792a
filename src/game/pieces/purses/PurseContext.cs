namespace Quillmoor.Screens;

/// <summary>What the player holds of one currency, before a payment and after it.</summary>
public sealed partial class PurseContext : Context
{
    [PropertyName] public partial string Label { get; set; } = "";
    [PropertyName] public partial string IconPath { get; set; } = "";
    [PropertyName] public partial string Before { get; set; } = "";
    [PropertyName] public partial string After { get; set; } = "";

    /// <summary>Not if there is too little.</summary>
    [PropertyName] public partial bool IsChanged { get; set; }

    /// <summary>The gems of both kinds: free ones are spent first. Most players have no others, and need not wonder what they are.</summary>
    public static PurseContext[] OfGems(int price, bool isPaidOnly = false)
    {
        var gems = Caches.User.User.gem;
        int paidHeld = gems.GetPaidGemCount();
        int paid = gems.GetPaidGemCountIn(price, isPaidOnly ? GemModel.PAID_GEM_ID : 0);
        bool isShort = paid > paidHeld;
        var freePurse = Purse("GACHA_TEXT60", gems.freeGemCount, price - paid);
        return paidHeld == 0 && !isPaidOnly ? [freePurse] : [freePurse, Purse("GACHA_TEXT59", paidHeld, paid)];

        PurseContext Purse([TextKey] string labelKey, int held, int spent) => new()
        {
            Label = Texts.Get(labelKey),
            IconPath = AssetUtility.GetAssetNameByParam(GameObjectType.Gem, 0),
            Before = $"{held}",
            After = isShort ? "" : $"{held - spent}",
            IsChanged = spent > 0 && !isShort,
        };
    }
}
