using static Quillmoor.Api.Caches;

namespace Quillmoor.Shell;

/// <summary>An item box that offers the items with certain kinds of effect, and uses the one that is chosen.</summary>
public abstract class ConsumableBox(params ItemEffectTarget[] offered)
{
    public void Open()
    {
        var box = Hub.CreateItemBoxContext();
        box.Show(ShellTexts.UseItemTitle, item => Cell(item, box));
        box.OnRefetched(() =>
        {
            if (!HasTarget) box.Close();
        });
    }

    /// <summary>Another device may have taken away whom the items are for.</summary>
    protected virtual bool HasTarget => true;

    protected virtual ulong TargetOf(ItemEffectModel effect) => 0;

    /// <summary>For the <see cref="AgreedRequest"/>, if the items are for a monster or a star.</summary>
    protected virtual long? ShownGrowth => null;

    /// <summary>The same, if the items fill a gauge.</summary>
    protected virtual string? ShownRecoveryEnd => null;

    protected virtual bool Lists(ItemModel item, ItemEffectModel effect) => true;

    /// <summary>A cell comes usable if its item is held, one at a time.</summary>
    protected virtual void Prepare(ItemBoxContentContext cell, ItemEffectModel effect) { }

    /// <summary>A line under the question, for what isn't plain from the item's text.</summary>
    protected virtual string ForetellUse(ItemEffectModel effect, int amount) => "";

    protected virtual IEnumerator Send(ItemConsumeApi use) => use.SendConnecting();

    /// <summary>The server has agreed, and the player is about to be told.</summary>
    protected virtual void OnUsed() { }

    /// <summary>The player has been told, and the box is closed.</summary>
    protected virtual void OnTold(ItemModel item, int amount, ItemConsumeResponse answer) { }

    ItemBoxContentContext? Cell(ItemModel item, ItemBoxDialogContext box)
    {
        if (Master.GetItemEffect(item.itemEffectId) is not { } effect) return null;
        if (!offered.Contains(effect.effectTarget) || !Lists(item, effect)) return null;

        var cell = ItemBoxContentContext.Of(item);
        cell.IsAvailable = User.GetUserItemByItemId(item.id) is { amount: > 0 };
        if (!cell.IsAvailable) cell.WhyNot = Texts.Get("ITEM_NONE_HELD");
        cell.SelectUseItem = _ => Ask(item, effect, cell.UseAmount, box);
        Prepare(cell, effect);
        return cell;
    }

    void Ask(ItemModel item, ItemEffectModel effect, int amount, ItemBoxDialogContext box)
    {
        AnalyticsEvents.UseItem(item.id);
        string question = Texts.Format(ShellTexts.UseQuestion, NameOf(item, amount)) + "\n" + ForetellUse(effect, amount);
        var use = new ItemConsumeApi
        {
            Request =
            {
                itemId = item.id,
                amount = amount,
                targetId = TargetOf(effect),
                growth = ShownGrowth,
                endRecoveryEnergyAt = ShownRecoveryEnd,
            },
        };
        Hub.OpenYesNoDialog(new()
        {
            text = question.TrimEnd(),
            selectYes = () => SceneLoader.Current?.StartCoroutine(Use(use, item, amount, box)),
            isOver = () => !box.IsOnScreen || User.GetUserItemByItemId(item.id) is not { amount: var held } || held < amount,
        });
    }

    /// <summary>Several say how many: one tap too far on "Max" would feed them all to one monster.</summary>
    static string NameOf(ItemModel item, int amount) => amount > 1 ? Texts.Format("ITEM_SEVERAL", item.GetName(), amount) : item.GetName();

    // From the question to the answer a dialog or the indicator covers the box, so no row can be tapped twice.
    IEnumerator Use(ItemConsumeApi use, ItemModel item, int amount, ItemBoxDialogContext box)
    {
        Log.Info($"UseItem: {item.GetName()}");
        yield return Send(use);
        if (!use.Succeeded) yield break;

        // It would still show what was there before.
        box.Close();
        Hub.UpdatePurse();
        OnUsed();
        yield return Hub.OpenCommonDialog(new()
        {
            text = Texts.Format(ShellTexts.ItemUsed, NameOf(item, amount)),
            secondsToRead = DialogParameter.SecondsForALine,
        });
        OnTold(item, amount, use.Answer);
    }
}
