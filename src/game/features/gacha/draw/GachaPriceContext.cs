namespace Quillmoor.Screens;

/// <summary>The price on a draw button.</summary>
public sealed partial class GachaPriceContext : Context
{
    [PropertyName] public partial string IconPath { get; set; } = "";
    [PropertyName] public partial int Amount { get; set; }
    [PropertyName] public partial bool IsPaidGemsOnly { get; set; }

    /// <summary>"/ 65" for what the header doesn't count; empty for gems and gold.</summary>
    [PropertyName] public partial string HeldText { get; set; } = "";

    public static GachaPriceContext? Of(GachaCost? cost) => cost is null ? null : new()
    {
        IconPath = cost.IconPath,
        Amount = cost.Amount,
        IsPaidGemsOnly = cost.IsPaidGemsOnly,
        HeldText = cost.Kind is GameObjectType.Gem or GameObjectType.Gold ? "" : $"/ {cost.Held}",
    };
}
