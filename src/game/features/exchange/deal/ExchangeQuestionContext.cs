namespace Quillmoor.Screens;

/// <summary>The question before a trade. When something is missing, it says so and takes no yes.</summary>
public abstract partial class ExchangeQuestionContext(ExchangeContentContext offer) : PriceQuestionContext
{
    public ExchangeContentContext Offer { get; } = offer;

    [PropertyName] public partial ExchangeProductContext Product { get; set; } = new(offer.ExchangeInfo.exchange);
    [PropertyName] public partial string Title { get; set; } = "";
    [PropertyName] public partial string Text { get; set; } = "";
    [PropertyName] public partial bool IsValid { get; set; }

    protected void Ask(bool isValid, [TextKey] string shortageTitle)
    {
        IsValid = isValid;
        Title = Texts.Get(isValid ? ExchangeTexts.TradeQuestion : shortageTitle);
        Text = isValid ? Texts.Get(ExchangeTexts.TradeWarning) : "";
    }

    [EventMethod("SelectOK")] void OnSelectConfirmOk() => Answer(IsValid);
    [EventMethod("SelectCancel")] void OnSelectConfirmCancel() => Answer(false);
}
