using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The items that make the world tree hatch a monster at once.</summary>
sealed class EggItemBox(MainMenuStateManager home)
{
    readonly ItemBoxDialogContext box = SystemManager.Instance.CreateItemBoxContext();

    public void Open()
    {
        var cells =
            from item in Master.GetItems()
            let effect = Master.GetItemEffect(item.itemEffectId)
            where effect is { effectTarget: (int)ItemEffectTarget.Egg }
            orderby item.displayOrder
            select Cell(item, effect);
        box.Items.AddRange(cells.OrderByDescending(cell => cell.DoesHave));
        (box.Title, box.EmptyText, box.IsEmpty) = (Texts.Get("GACHA_TEXT50"), Texts.Get("GACHA_TEXT44"), box.Items.Count == 0);
        box.Open();
    }

    ItemBoxContentContext Cell(ItemModel item, ItemEffectModel effect)
    {
        var cell = ItemBoxContentContext.Of(item);
        cell.IsAvailable = User.GetUserItemByItemId(item.id) is { amount: > 0 };
        cell.SelectUseItem = _ => Ask(item, effect);
        return cell;
    }

    void Ask(ItemModel item, ItemEffectModel effect)
    {
        AnalyticsEvents.UseItem(item.id);
        SystemManager.Instance.OpenYesNoDialog(new YesNoDialogParameter
        {
            text = Texts.Format("GACHA_TEXT47", item.GetName()),
            selectYes = () => home.Scene.StartCoroutine(Use(item, effect)),
        });
    }

    IEnumerator Use(ItemModel item, ItemEffectModel effect)
    {
        var use = new ItemConsumeApi { Request = { itemId = item.id, amount = 1, targetId = (ulong)effect.effectSubTarget } };
        yield return use.SendConnecting();
        if (!use.Succeeded) yield break;

        yield return ShellServices.Open(new CommonDialogParameter { text = Texts.Format("GACHA_TEXT46", item.GetName()) });
        box.Close();
        if (use.Answer is { monster: { } monster, egg: { } egg }) Hatch(monster, egg);
    }

    void Hatch(MonsterModel monster, EggModel egg)
    {
        if (home.MainMenuContext.RaremonEggTrans is { } tag) new EggEffects(home.MainMenuContext).Shine(tag);
        bool isNew = home.NotNewMonsterIds.Add(monster.id);
        home.ShowHatch(HatchedMonsterContext.OfMonster(monster, egg.iconAssetName, egg.rarity, isNew));
    }
}
