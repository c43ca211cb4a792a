namespace Quillmoor.Screens;

/// <summary>The question before a draw: what it costs, and what the player has before and after.</summary>
public sealed partial class GachaPlayDetailContext : PriceQuestionContext
{
    public Action? SelectDraw;
    public Action? SelectNoEvent;
    public Action? SelectReturnToGachaTopEvent;

    readonly GachaModel gacha;

    public GachaPlayDetailContext(GachaModel gacha, GachaCost cost)
    {
        this.gacha = gacha;
        if (TellOfTheEnd()) return;

        GACHA_PLAY_CONFIRMATION = Ask(cost);
        IsOneTimeGacha = cost.Draws == GachaStateManager.GachaPlayCountOne;
        IsCloseOnly = cost.Shortfall > 0;
        Advice = IsCloseOnly ? Texts.Get(AdviceKey(cost))
            : cost.Draws > GachaStateManager.GachaPlayCountOne && IsNoneSure(cost) ? Texts.Get("GACHA_NOTHING_SURE")
            : "";
        Purses.AddRange(cost.Kind == GameObjectType.Gem ? TakeGems(cost.Amount, cost.IsPaidGemsOnly) : [Counted(cost)]);
    }

    [PropertyName] public partial bool IsExpired { get; set; }
    [PropertyName] public partial bool IsOneTimeGacha { get; set; }

    /// <summary>The player has too little.</summary>
    [PropertyName] public partial bool IsCloseOnly { get; set; }

    /// <summary>What can be done about having too little; or what a player might wrongly expect of the draw.</summary>
    [PropertyName] public partial string Advice { get; set; } = "";

    [PropertyName] public partial string GACHA_PLAY_CONFIRMATION { get; set; } = "";
    [PropertyName] public partial string EXPIRED_SENTENCE { get; set; } = "";
    [PropertyName] public partial Collection<PurseContext> Purses { get; }

    static string Ask(GachaCost cost)
    {
        string gemPrice = cost.IsPaidGemsOnly ? GachaTexts.PaidGemPrice : GachaTexts.GemPrice;
        string draws = Texts.Get(cost.Draws == GachaStateManager.GachaPlayCountOne ? GachaTexts.Once : GachaTexts.TenTimes);
        string name = AssetUtility.GetNameByParam(cost.Kind, cost.Id);
        return (cost.Kind, IsShort: cost.Shortfall > 0) switch
        {
            (GameObjectType.GachaTicketItem, true) => Texts.Format(GachaTexts.TooFewTickets, cost.Shortfall),
            (GameObjectType.GachaTicketItem, false) => Texts.Format(GachaTexts.DrawForTickets, cost.Amount, draws),
            (GameObjectType.Gold, true) => Texts.Format(GachaTexts.TooLittleGold, cost.Shortfall),
            (GameObjectType.Gold, false) => Texts.Format(GachaTexts.DrawForGold, cost.Amount, draws),
            (GameObjectType.Item, true) => Texts.Format(GachaTexts.TooFewItems, name, cost.Shortfall),
            (GameObjectType.Item, false) => Texts.Format(GachaTexts.DrawForItems, name, cost.Amount, draws),
            _ => Texts.Format(GachaTexts.DrawForGems, Texts.Format(gemPrice, cost.Amount), draws), // nothing else is ever the price
        };
    }

    static string AdviceKey(GachaCost cost) => cost switch
    {
        { IsPaidGemsOnly: true } => "GACHA_PAID_ONLY",
        { Kind: GameObjectType.GachaTicketItem, Held: > 0 } => "GACHA_TICKETS_FIRST",
        _ => GachaTexts.ShortageHint,
    };

    /// <summary>Other draws for gems promise something rare with the tenth.</summary>
    bool IsNoneSure(GachaCost cost) => cost.Kind == GameObjectType.Gem && gacha.guaranteedOption == 0;

    static PurseContext Counted(GachaCost cost)
    {
        return new()
        {
            Label = AssetUtility.GetNameByParam(cost.Kind, cost.Id),
            IconPath = cost.IconPath,
            Before = Write(cost.Held),
            After = Write(cost.Held - cost.Amount),
            IsChanged = cost is { Amount: > 0, Shortfall: 0 },
        };

        string Write(int amount) => cost.Kind == GameObjectType.Gold ? SystemManager.GetGoldText(amount) : $"{amount}";
    }

    public override void TakeBack() => SelectNo();

    /// <summary>Says so in place of the question.</summary>
    /// <returns>Whether it has ended.</returns>
    public bool TellOfTheEnd()
    {
        IsExpired = gacha.HasEnded();
        if (IsExpired) EXPIRED_SENTENCE = Texts.Format(GachaTexts.EndedAt, gacha.EndText);
        return IsExpired;
    }

    // It may have ended while the question stood open.
    [EventMethod("SelectDraw")]
    void OnSelectDraw()
    {
        if (!TellOfTheEnd()) CloseAnd(SelectDraw);
    }

    [EventMethod] public void SelectNo() => CloseAnd(SelectNoEvent);
    [EventMethod] void SelectReturnToGachaTop() => CloseAnd(SelectReturnToGachaTopEvent);

    void CloseAnd(Action? answer)
    {
        Close();
        answer.SafeInvoke();
    }
}
