/*
 * Lets the player choose how many expansion steps to buy with gems, and buys them in one request.
 * The constructor works out the most steps once, Choose keeps price, capacity and buttons in line
 * with the chosen count, and SelectExpansion starts Buy. After a successful purchase Buy refreshes
 * the header's gems, calls OnExpanded and opens the result dialog.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Sells room in the monster box, in as many steps as the player can pay and the limit allows.</summary>
public sealed partial class MonsterBoxExpansionDialogContext : Context
{
    public Action? OnExpanded;

    readonly MonsterBoxExpansionInfoModel box = User.MonsterBox;
    readonly int mostSteps;
    int steps;
    bool isBuying;

    public MonsterBoxExpansionDialogContext()
    {
        (Gems, CapacityBefore) = (User.User.gem.GetTotalGemCount(), box.GetMonsterBoxCount());
        MainText = Texts.Format("MONSTERBOX_EXPANSION_TEXT6", box.requiredGem, box.monsterBoxCountExpansionNumByGem);
        WarningText = Texts.Format("MONSTERBOX_EXPANSION_TEXT7", box.limitExpansionCount);

        // Whole steps only: 250 gems at 100 a step afford 2. A price of 0 gives 0 steps, which
        // avoids a division by zero.
        int affordable = box.requiredGem > 0 ? Gems / box.requiredGem : 0;
        // With 2 steps affordable and 49 of 50 expansions done, 1 is left. The outer Max stops at
        // 0, since Clamp in Choose throws if its upper bound is below 0.
        mostSteps = Math.Max(0, Math.Min(affordable, box.limitExpansionCount - box.nowExpansionCount));
        IsShortOfGems = Gems < box.requiredGem;
        Choose(0);
    }

    [PropertyName] public partial string MainText { get; set; }
    [PropertyName] public partial string WarningText { get; set; }
    [PropertyName] public partial int Gems { get; set; }
    [PropertyName] public partial bool IsShortOfGems { get; set; }
    [PropertyName] public partial int Price { get; set; }
    [PropertyName] public partial bool IsActivePlus { get; set; }
    [PropertyName] public partial bool IsActiveMinus { get; set; }
    [PropertyName] public partial int CapacityBefore { get; set; }
    [PropertyName] public partial int CapacityAfter { get; set; }

    void Choose(int wanted)
    {
        steps = Math.Clamp(wanted, 0, mostSteps);
        Price = steps * box.requiredGem;
        CapacityAfter = CapacityBefore + steps * box.monsterBoxCountExpansionNumByGem;
        (IsActiveMinus, IsActivePlus) = (steps > 0, steps < mostSteps);
    }

    IEnumerator Buy()
    {
        int addedSlots = CapacityAfter - CapacityBefore;
        var purchase = new MonsterBoxExpansionApi { Request = { expansionCount = steps } };
        yield return purchase.SendConnecting();
        Close();
        if (!purchase.Succeeded) yield break;

        Hub.Header.Gem = User.User.gem.GetTotalGemCount();
        OnExpanded.SafeInvoke();
        Hub.OverContentParent.OpenWindow(new MonsterBoxExpansionResultDialogContext(addedSlots));
    }

    [EventMethod] void SelectAdd() => Choose(steps + 1);

    [EventMethod] void SelectSub() => Choose(steps - 1);

    [EventMethod] void SelectCancel() => Close();

    [EventMethod]
    void SelectExpansion()
    {
        if (steps == 0 || isBuying) return;
        // Stays set, because Buy closes the dialog whether or not the purchase succeeds; a second
        // tap during the call sends nothing.
        isBuying = true;
        GlobalCoroutine.Run(Buy());
    }
}
