namespace Quillmoor.Screens;

/// <summary>The keys of the exchange's texts.</summary>
[TextKey]
static class ExchangeTexts
{
    public const string Until = "EXCHANGE_TEXT1";
    public const string TradesLeft = "EXCHANGE_TEXT2";
    public const string NoLimit = "EXCHANGE_TEXT13";
    public const string Price = "EXCHANGE_TEXT3";
    public const string AnyCount = "EXCHANGE_TEXT4";
    public const string AnyOfThese = "EXCHANGE_TEXT5";

    public const string TradeQuestion = "EXCHANGE_TEXT7";
    public const string TradeWarning = "EXCHANGE_TEXT8";
    public const string SomethingMissing = "EXCHANGE_TEXT12";
    public const string Closed = "ERROR_MESSAGE30250";
    public const string TooFewItems = "EXCHANGE_TEXT16";
}
