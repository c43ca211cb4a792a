namespace Quillmoor.Screens;

/// <summary>The last question before a star is turned back, with the gems of each kind that it takes. Free gems go first.</summary>
public sealed partial class StarRevertConfirmContext : PriceQuestionContext
{
    [EventMethod] public Action? SelectYes;
    [EventMethod] public Action? SelectNo;

    public StarRevertConfirmContext(StarModel star, GemModel gems)
    {
        BeforeMonster.Introduce(star);
        AfterMonster.Introduce(star.Species);

        TellsGemsApart = gems.GetPaidGemCount() > 0;
        int paid = gems.GetPaidGemCountIn(StarModel.RevertGems);
        PaidGems = paid;
        RevertConfirmGemViewContext[] shares = [new(StarTexts.FreeGems, StarModel.RevertGems - paid), new(StarTexts.PaidGems, paid)];
        NeedItems.AddRange(shares.Where(share => share.NeedNum > 0));
    }

    [PropertyName] public partial EvolutionConfirmMonsterViewContext BeforeMonster { get; set; } = new();
    [PropertyName] public partial EvolutionConfirmMonsterViewContext AfterMonster { get; set; } = new();
    [PropertyName] public partial Collection<RevertConfirmGemViewContext> NeedItems { get; }

    /// <summary>Whoever has no sparkling gems need not wonder what they are.</summary>
    [PropertyName] public partial bool TellsGemsApart { get; set; }

    public override void TakeBack() => SelectNo.SafeInvoke();
}

/// <summary>So many gems of one kind.</summary>
public sealed partial class RevertConfirmGemViewContext([TextKey] string labelKey, int needNum) : Context
{
    [PropertyName] public partial string Label { get; set; } = Texts.Get(labelKey);
    [PropertyName] public partial int NeedNum { get; set; } = needNum;
}
