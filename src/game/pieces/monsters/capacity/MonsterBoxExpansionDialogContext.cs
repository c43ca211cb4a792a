/*
 * Lets the player choose how many expansions of the monster box to buy with gems, and buys them.
 * Fill works out the highest count from the balance and the limit, on construction and again on
 * each refetch. Each change of the count goes through SetMonsterBoxExtensionCapacityValue, which
 * clamps it and derives the price, texts and buttons along with the values that the request sends.
 * A purchase closes the dialog, and only a successful one goes on to the result.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Sells room in the monster box, in as many steps as the player can pay and the limit allows.</summary>
public sealed partial class MonsterBoxExpansionDialogContext : Context
{
    public Action? Expanded;

    readonly MonsterBoxExpansionInfoModel box = User.MonsterBox;
    int maxExpansionCount;
    /// <summary>
    /// Set together for one chosen count, and sent together in the request.
    /// </summary>
    int expansionCount, paidGems, nowExpansionCount;

    public MonsterBoxExpansionDialogContext() => Fill();

    public override void Open()
    {
        base.Open();
        this.OnRefetched(Fill);
    }

    void Fill()
    {
        int gems = User.User.gem.GetTotalGemCount();
        GemAmountText = $"×{gems}";
        CapacityBeforeText = $"{box.GetMonsterBoxCount()}";
        MainText = Texts.Format(MonsterTexts.ExpansionPrice, box.requiredGem, box.monsterBoxCountExpansionNumByGem);

        // A price of 0 makes nothing affordable, which also avoids dividing by zero.
        int affordable = box.requiredGem > 0 ? gems / box.requiredGem : 0;
        // With 250 gems, a price of 100 and one expansion left, this is min(2, 1) = 1. It never
        // drops below 0, since Math.Clamp throws when its upper bound is under its lower one.
        maxExpansionCount = Math.Max(0, Math.Min(affordable, box.limitExpansionCount - box.nowExpansionCount));
        IsShortOfGems = gems < box.requiredGem;
        TellsGemsApart = !IsShortOfGems && User.User.gem.GetPaidGemCount() > 0;
        // Comes last, as it reads the new maximum and TellsGemsApart. A choice of 3 becomes 2 if
        // the refetched balance pays for only 2.
        SetMonsterBoxExtensionCapacityValue(expansionCount);
    }

    [PropertyName] public partial string MainText { get; set; } = "";
    [PropertyName] public partial string WarningText { get; set; } = "";

    /// <summary>Gifts and draws come in also without room, so one step may not be enough for the next quest.</summary>
    [PropertyName] public partial bool IsStillFull { get; set; }
    [PropertyName] public partial string GemAmountText { get; set; } = "";
    [PropertyName] public partial bool IsShortOfGems { get; set; }

    /// <summary>Both kinds are shown in place of their sum: the player may be saving the paid ones.</summary>
    [PropertyName] public partial bool TellsGemsApart { get; set; }
    [PropertyName] public partial Collection<PurseContext> Purses { get; }
    [PropertyName] public partial string UseGemAmountText { get; set; } = "";
    [PropertyName] public partial bool IsActivePlus { get; set; }
    [PropertyName] public partial bool IsActiveMinus { get; set; }
    [PropertyName] public partial string CapacityBeforeText { get; set; } = "";
    [PropertyName] public partial string CapacityAfterText { get; set; } = "";

    void SetMonsterBoxExtensionCapacityValue(int wanted)
    {
        expansionCount = Math.Clamp(wanted, 0, maxExpansionCount);
        int price = expansionCount * box.requiredGem;
        paidGems = User.User.gem.GetPaidGemCountIn(price);
        nowExpansionCount = box.nowExpansionCount;
        UseGemAmountText = $"{price}";
        Purses.Renew(TellsGemsApart ? PurseContext.OfGems(price) : []);
        // A box of 100 with two steps of 5 each comes to 110.
        int capacity = box.GetMonsterBoxCount() + expansionCount * box.monsterBoxCountExpansionNumByGem;
        CapacityAfterText = $"{capacity}";
        int monsters = User.User.monsterCountInMonsterBox;
        // Exactly full counts too: 110 monsters in 110 places. With no step chosen, the warning
        // tells the limit instead.
        IsStillFull = expansionCount > 0 && monsters >= capacity;
        WarningText = IsStillFull
            ? Texts.Format("BOX_STILL_FULL", monsters)
            : Texts.Format(MonsterTexts.ExpansionLimit, box.limitExpansionCount);
        IsActiveMinus = expansionCount > 0;
        IsActivePlus = expansionCount < maxExpansionCount;
    }

    IEnumerator MonsterBoxExpansionProgress()
    {
        var purchase = new MonsterBoxExpansionApi
        {
            Request = { expansionCount = expansionCount, paidGems = paidGems, nowExpansionCount = nowExpansionCount },
        };
        yield return purchase.SendConnecting();
        // Closes after a failure as well; only the steps below depend on success.
        Close();
        if (!purchase.Succeeded) yield break;

        Hub.UpdatePurse();
        Expanded.SafeInvoke();
        // Takes the count from the request, because a refetch during the wait may have clamped the
        // field.
        Hub.OpenMonsterBoxExpansionResultDialog(purchase.Request.expansionCount);
    }

    /// <summary>
    /// Needs no check of its own, as the setter clamps the count.
    /// </summary>
    [EventMethod] void SelectAdd() => SetMonsterBoxExtensionCapacityValue(expansionCount + 1);

    [EventMethod] void SelectSub() => SetMonsterBoxExtensionCapacityValue(expansionCount - 1);

    [EventMethod] void SelectCancel() => Close();

    [EventMethod]
    void SelectExpansion()
    {
        if (expansionCount > 0) GlobalCoroutine.Run(MonsterBoxExpansionProgress());
    }
}
