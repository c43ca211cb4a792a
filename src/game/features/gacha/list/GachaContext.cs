namespace Quillmoor.Screens;

/// <summary>A gacha's card: its banner, how long and how often it can be drawn, and how far the player has come.</summary>
public sealed partial class GachaContext : MultiplePrefabContext
{
    public Action<GachaContext>? SelectGachaInfoEvent;
    public Action<GachaContext>? SelectGachaProvisionRatioEvent;

    public GachaContext(GachaModel gacha)
    {
        Row = gacha;
        Title = gacha.Title;
        Description = gacha.Description;
        BannerAssetName = PlayerLanguage.AssetVariant(gacha.bannerAssetName);
        Gauge = GachaGaugeContext.ToCeiling(gacha) ?? GachaGaugeContext.ToNextStep(gacha);
        IsExistEndAt = gacha.endAt != "";
        IsLimit = gacha.limitCount > 0;
        if (IsExistEndAt) END_AT_TEXT = Texts.Format(GachaTexts.Until, gacha.EndText);
        if (IsLimit) LIMIT_TEXT = Texts.Format("GACHA_LIMIT_TEXT", gacha.limitCount - gacha.executedLimitCount, gacha.limitCount);
    }

    /// <summary>The row that the master data holds, and keeps up to date.</summary>
    public GachaModel Row { get; }

    [PropertyName] public partial string Title { get; set; }
    [PropertyName] public partial string Description { get; set; }
    [PropertyName] public partial string BannerAssetName { get; set; }
    [PropertyName] public partial bool IsExistEndAt { get; set; }
    [PropertyName] public partial string END_AT_TEXT { get; set; } = "";
    [PropertyName] public partial bool IsLimit { get; set; }
    [PropertyName] public partial string LIMIT_TEXT { get; set; } = "";
    [PropertyName] public partial GachaGaugeContext? Gauge { get; set; }

    [EventMethod] void SelectGachaInfo() => SelectGachaInfoEvent.SafeInvoke(this);
    [EventMethod] void SelectGachaProvisionRatio() => SelectGachaProvisionRatioEvent.SafeInvoke(this);
}
