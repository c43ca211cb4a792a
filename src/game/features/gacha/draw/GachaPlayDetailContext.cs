namespace Quillmoor.Screens;

/// <summary>The question before a draw: what it costs, and what the player has before and after.</summary>
public sealed partial class GachaPlayDetailContext : Context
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
        Advice = Texts.Get(AdviceKey(cost));
        Purses.AddRange(cost.Kind == GameObjectType.Gem ? GemsFor(cost) : [Counted(cost)]);
    }

    [PropertyName] public partial bool IsExpired { get; set; }
    [PropertyName] public partial bool IsOneTimeGacha { get; set; }

    /// <summary>The player has too little.</summary>
    [PropertyName] public partial bool IsCloseOnly { get; set; }

    /// <summary>What can be done about having too little.</summary>
    [PropertyName] public partial string Advice { get; set; } = "";

    [PropertyName] public partial string GACHA_PLAY_CONFIRMATION { get; set; } = "";
    [PropertyName] public partial string EXPIRED_SENTENCE { get; set; } = "";
    [PropertyName] public partial Collection<GachaPurseContext> Purses { get; }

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

    static GachaPurseContext Counted(GachaCost cost)
    {
        return new()
        {
            Label = AssetUtility.GetNameByParam(cost.Kind, cost.Id),
            IconPath = cost.IconPath,
            Before = Write(cost.Held),
            After = Write(cost.Held - cost.Amount),
            IsChanged = cost.Amount > 0,
        };

        string Write(int amount) => cost.Kind == GameObjectType.Gold ? SystemManager.GetGoldText(amount) : $"{amount}";
    }

    // Free gems are spent first.
    static GachaPurseContext[] GemsFor(GachaCost cost)
    {
        var gems = Caches.User.User.gem;
        int free = cost.IsPaidGemsOnly ? 0 : Math.Min(cost.Amount, gems.freeGemCount);
        var freePurse = Purse(GachaTexts.FreeGems, gems.freeGemCount, free);
        // Most players have none, and need not wonder what they are.
        if (gems.GetPaidGemCount() == 0 && !cost.IsPaidGemsOnly) return [freePurse];
        return [freePurse, Purse(GachaTexts.PaidGems, gems.GetPaidGemCount(), cost.Amount - free)];

        GachaPurseContext Purse([TextKey] string labelKey, int held, int spent) => new()
        {
            Label = Texts.Get(labelKey),
            IconPath = cost.IconPath,
            Before = $"{held}",
            After = cost.Shortfall > 0 ? "" : $"{held - spent}",
            IsChanged = spent > 0,
        };
    }

    /// <returns>Whether it has ended.</returns>
    bool TellOfTheEnd()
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

/// <summary>What the player holds of one currency, before the draw and after it.</summary>
public sealed partial class GachaPurseContext : Context
{
    [PropertyName] public partial string Label { get; set; } = "";
    [PropertyName] public partial string IconPath { get; set; } = "";
    [PropertyName] public partial string Before { get; set; } = "";

    /// <summary>Isn't shown when there is too little.</summary>
    [PropertyName] public partial string After { get; set; } = "";

    [PropertyName] public partial bool IsChanged { get; set; }
}
