namespace Quillmoor.Screens;

/// <summary>The offer to turn a star back: the monster that would return, and the price beside the player's gems.</summary>
public sealed partial class StarRevertContext(UserMonsterModel monster, GemModel gems) : Context
{
    [EventMethod] public Action? SelectBack;
    [EventMethod] public Action? SelectEvolution;

    [PropertyName] public partial RevertMonsterViewContext AfterMonster { get; set; } = new(monster);
    [PropertyName] public partial RevertNeedGemViewContext NeedGem { get; set; } = new(gems);
    [PropertyName] public partial bool IsRevertEnable { get; set; } = CanPay(gems);

    /// <summary>For a page that lies open: another device may have spent them, or bought some.</summary>
    public void Show(GemModel gems)
    {
        NeedGem = new(gems);
        IsRevertEnable = CanPay(gems);
    }

    static bool CanPay(GemModel gems) => gems.GetTotalGemCount() >= StarModel.RevertGems;
}

/// <summary>The monster that a star was made from.</summary>
public sealed class RevertMonsterViewContext : MonsterSheetContext
{
    public RevertMonsterViewContext(UserMonsterModel monster)
    {
        LimitOver = new() { IsWordy = true };
        Fill(monster, splitsBond: true);
    }
}

/// <summary>The price of turning a star back, and what the player has.</summary>
public sealed partial class RevertNeedGemViewContext(GemModel gems) : Context
{
    [PropertyName] public partial string NeedGem { get; set; } = Texts.Format("STARBOX_NEED_GEM", StarModel.RevertGems);
    [PropertyName] public partial int TotalGem { get; set; } = gems.GetTotalGemCount();
    [PropertyName] public partial int FreeGem { get; set; } = gems.freeGemCount;
    [PropertyName] public partial int PaidGem { get; set; } = gems.GetPaidGemCount();
}
