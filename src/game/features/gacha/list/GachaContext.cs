namespace Quillmoor.Screens;

/// <summary>A gacha's card: its banner, how long and how often it can be drawn, and how far the player has come.</summary>
public sealed partial class GachaContext : MultiplePrefabContext
{
    public Action<GachaContext>? SelectGachaInfoEvent;
    public Action<GachaContext>? SelectGachaProvisionRatioEvent;

    public GachaContext(GachaModel gacha)
    {
        (Row, Description, BannerAssetName) = (gacha, gacha.Description, PlayerLanguage.AssetVariant(gacha.bannerAssetName));
        Gauge = GachaGaugeContext.ToCeiling(gacha) ?? GachaGaugeContext.ToNextStep(gacha);
        if (gacha.endAt != "") EndAtText = Texts.Format("GACHA_TEXT9", gacha.EndText);
        if (gacha.limitCount > 0)
            LimitText = Texts.Format("GACHA_LIMIT_TEXT", gacha.limitCount - gacha.executedLimitCount, gacha.limitCount);
    }

    /// <summary>The row that the master data holds, and keeps up to date.</summary>
    public GachaModel Row { get; }

    [PropertyName] public partial string Description { get; set; }
    [PropertyName] public partial string BannerAssetName { get; set; }
    [PropertyName] public partial string EndAtText { get; set; } = "";
    [PropertyName] public partial string LimitText { get; set; } = "";
    [PropertyName] public partial GachaGaugeContext? Gauge { get; set; }

    [EventMethod] void SelectGachaInfo() => SelectGachaInfoEvent.SafeInvoke(this);
    [EventMethod] void SelectGachaProvisionRatio() => SelectGachaProvisionRatioEvent.SafeInvoke(this);
}
