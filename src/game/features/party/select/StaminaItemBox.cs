using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Offers the items that give stamina back, and uses one of them.</summary>
public sealed class StaminaItemBox
{
    readonly ItemBoxDialogContext box = Hub.CreateItemBoxContext();

    static SystemManager Hub => SystemManager.Instance;

    public static void Open() => new StaminaItemBox().Show();

    static bool GivesStamina(ItemModel item) =>
        Master.GetItemEffect(item.itemEffectId) is { effectTarget: (int)ItemEffectTarget.QuestEnergy };

    void Show()
    {
        var rows = Master.GetItems().Where(GivesStamina).OrderBy(item => item.displayOrder).Select(ItemBoxContentContext.Of);
        foreach (var row in rows.OrderByDescending(row => row.DoesHave))
        {
            row.IsAvailable = row.DoesHave;
            row.SelectUseItem = item => GlobalCoroutine.Run(UseItem(item));
            box.Items.Add(row);
        }

        (box.Title, box.EmptyText, box.IsEmpty) = (Texts.Get("GACHA_TEXT50"), Texts.Get("GACHA_TEXT44"), box.Items.Count == 0);
        box.Open();
    }

    // From the question to the last word a dialog or the indicator covers the box, so no row can be tapped twice.
    IEnumerator UseItem(ItemBoxContentContext item)
    {
        AnalyticsEvents.UseItem(item.ItemId);
        bool isWanted = false;
        yield return ShellServices.Open(
            new YesNoDialogParameter { text = Texts.Format("GACHA_TEXT47", item.Name), selectYes = () => isWanted = true });
        if (!isWanted) yield break;

        Log.Info($"UseItem: {item.Name}");
        var consume = new ItemConsumeApi { Request = { itemId = item.ItemId, amount = 1 } };
        yield return consume.SendConnecting();
        if (!consume.Succeeded) yield break;

        Hub.UpdateHeader();
        Hub.OpenCommonDialog(new() { text = Texts.Format("GACHA_TEXT46", item.Name), selectOk = box.Close });
    }
}
