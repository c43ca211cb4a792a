using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The question before a run: how many potions it may drink.</summary>
public sealed partial class AutoPlaySettingContext : Context
{
    /// <summary>Gets the number of potions. The dialog has closed by then.</summary>
    public Action<int>? SelectStart;

    /// <summary>Offers the last item of the table that has this effect, and makes it the potion of the next run.</summary>
    /// <param name="energy">What the potion restores.</param>
    /// <param name="targetId">Goes to the server with each one that is drunk.</param>
    public AutoPlaySettingContext(ItemEffectTarget energy, int targetId)
    {
        UseAmountDisplayProperty.OnValueChangedEvent += _ => AutoPlayItemAmountCheck();
        var potion = Master.GetItems().LastOrDefault(item => Master.GetItemEffect(item.itemEffectId)?.effectTarget == energy);
        if (potion is null) return;

        AutoPlayController.PotionItemId = potion.id;
        AutoPlayController.PotionTargetId = targetId;
        ItemAssetName = potion.iconAssetName;
        ItemName = potion.GetName();
        ItemDescription = potion.GetDescription();
        ItemRarity = potion.rarity;
        ShowHeld();
    }

    [PropertyName] public partial string DescriptionText { get; set; } = "";
    [PropertyName] public partial string WarningText { get; set; } = "";

    /// <summary>Why the party is likely to lose; empty if it isn't.</summary>
    [PropertyName] public partial string PartyWarning { get; set; } = "";

    /// <summary>The player has chosen to keep skills for the boss, perhaps long ago and for an easier quest.</summary>
    [PropertyName] public partial bool SavesSkills { get; set; }

    /// <summary>A run would stop before its first battle.</summary>
    [PropertyName] public partial bool IsBoxFull { get; set; } = User.IsMonsterBoxFull;

    [PropertyName] public partial string ItemAssetName { get; set; } = "";
    [PropertyName] public partial string ItemName { get; set; } = "";
    [PropertyName] public partial string ItemDescription { get; set; } = "";
    [PropertyName] public partial int ItemRarity { get; set; } = 1;
    [PropertyName] public partial int ItemAmount { get; set; }

    [PropertyName] public partial int UseAmount { get; private set; }

    /// <summary>What buttons and field write. It is put back within what the player holds.</summary>
    [PropertyName] public partial int UseAmountDisplay { get; set; }
    [PropertyName] public partial int InputRangeMin { get; set; }
    [PropertyName] public partial int InputRangeMax { get; set; }
    [PropertyName] public partial bool IsPlusActive { get; set; }
    [PropertyName] public partial bool IsMinusActive { get; set; }

    public override void Open()
    {
        base.Open();
        this.OnRefetched(ShowHeld);
    }

    void ShowHeld()
    {
        ItemAmount = User.GetUserItemByItemId(AutoPlayController.PotionItemId)?.amount ?? 0;
        InputRangeMax = ItemAmount;
        IsBoxFull = User.IsMonsterBoxFull;
        AutoPlayItemAmountCheck();
    }

    void AutoPlayItemAmountCheck()
    {
        UseAmount = Math.Clamp(UseAmountDisplay, 0, ItemAmount);
        IsMinusActive = UseAmount > 0;
        IsPlusActive = UseAmount < ItemAmount;
        UseAmountDisplay = UseAmount;
    }

    [EventMethod] void SelectIncrease() => UseAmountDisplay++;
    [EventMethod] void SelectDecrease() => UseAmountDisplay--;
    [EventMethod] void SelectMax() => UseAmountDisplay = ItemAmount;
    [EventMethod] void SelectCancel() => Close();

    [EventMethod("SelectStart")]
    void OnSelectStart()
    {
        Close();
        SelectStart.SafeInvoke(UseAmount);
    }
}
