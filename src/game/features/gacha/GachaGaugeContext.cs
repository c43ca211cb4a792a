namespace Quillmoor.Screens;

/// <summary>What a gacha counts its draws towards.</summary>
public enum GachaGaugeType { Ceiling, StepUp }

/// <summary>The way to a gacha's ceiling, or to its next step.</summary>
public sealed partial class GachaGaugeContext : Context
{
    GachaGaugeContext(GachaGaugeType type, [TextKey] string textKey, int done, int target)
    {
        GaugeType = type;
        Text = Texts.Format(textKey, Math.Max(0, target - done));
        EXTRA_GACHA_VALUE_TEXT = $"{done}/{target}";
        ExtraGachaGaugeRate = Math.Min(1, (float)done / target);
    }

    [PropertyName] public partial GachaGaugeType GaugeType { get; set; }
    [PropertyName] public partial string Text { get; set; }
    [PropertyName] public partial string EXTRA_GACHA_VALUE_TEXT { get; set; }
    [PropertyName] public partial float ExtraGachaGaugeRate { get; set; }

    public static GachaGaugeContext? ToCeiling(GachaModel gacha) => gacha.ceilingTargetCount > 0
        ? new(GachaGaugeType.Ceiling, GachaTexts.DrawsToExtra, gacha.ceilingExecutedCount, gacha.ceilingTargetCount)
        : null;

    public static GachaGaugeContext? ToNextStep(GachaModel gacha) =>
        gacha.stepup is { Next: { } next } stepUp && stepUp.userCount < stepUp.maxCount
            ? new(GachaGaugeType.StepUp, GachaTexts.DrawsToNextStep, stepUp.userCount, next.stepupCount)
            : null;
}
