namespace Quillmoor.Shell;

/// <summary>One item of an item box, with its use button and, if several can be used at once, the amount.</summary>
public sealed partial class ItemBoxContentContext : Context
{
    public Action<ItemBoxContentContext>? SelectUseItem;
    public Action<ItemBoxContentContext>? SelectDecrease;
    public Action<ItemBoxContentContext>? SelectIncrease;
    public Action<ItemBoxContentContext>? SelectMax;
    public Action<ItemBoxContentContext, int>? InputAmount;

    [PropertyName] public partial int ItemId { get; set; }
    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial string Description { get; set; } = "";
    [PropertyName] public partial string AssetName { get; set; } = "";
    [PropertyName] public partial int Rarity { get; set; }
    [PropertyName] public partial string CountText { get; set; } = "";
    [PropertyName] public partial bool DoesHave { get; set; }

    [PropertyName] public partial string UseButtonText { get; set; } = "";
    [PropertyName] public partial bool IsAvailable { get; set; }

    /// <summary>Why there is no button, where the player would look for one.</summary>
    [PropertyName] public partial string WhyNot { get; set; } = "";

    [PropertyName] public partial bool IsSelectableAmount { get; set; }
    [PropertyName] public partial int UseAmount { get; set; } = 1;
    [PropertyName] public partial int UseAmountDisplay { get; set; } = 1;
    [PropertyName] public partial int InputRangeMin { get; set; }
    [PropertyName] public partial int InputRangeMax { get; set; }
    [PropertyName] public partial bool IsActiveMinus { get; set; }
    [PropertyName] public partial bool IsActivePlus { get; set; }

    /// <summary>An item with what the player holds of it; it can't be used until <see cref="IsAvailable"/> is set.</summary>
    public static ItemBoxContentContext Of(ItemModel item)
    {
        var held = Caches.User.GetUserItemByItemId(item.id);
        return new ItemBoxContentContext
        {
            ItemId = item.id,
            Name = item.GetName(),
            Description = item.GetDescription(),
            AssetName = item.iconAssetName,
            Rarity = item.rarity,
            CountText = $"{held?.amount ?? 0}",
            DoesHave = held is not null,
            UseButtonText = Texts.Get(ShellTexts.Use),
        };
    }

    /// <summary>Lets the player choose how many to use, from one to so many.</summary>
    public void OfferAmounts(int most)
    {
        InputRangeMin = 1;
        InputRangeMax = most;
        IsSelectableAmount = true;
        SelectDecrease = _ => UseAmountDisplay = Math.Max(InputRangeMin, UseAmount - 1);
        SelectIncrease = _ => UseAmountDisplay = Math.Min(InputRangeMax, UseAmount + 1);
        SelectMax = _ => UseAmountDisplay = InputRangeMax;
        InputAmount = (_, amount) => Choose(amount);
        AttachOnChangeFormValueForAmountDisplay();
        Choose(UseAmountDisplay);

        void Choose(int amount)
        {
            UseAmount = amount;
            IsActiveMinus = InputRangeMin < amount;
            IsActivePlus = amount < InputRangeMax;
        }
    }

    /// <summary>Takes up the amount that was chosen before the box was filled anew, as far as there still are so many.</summary>
    public void ChooseAgain(int amount)
    {
        if (IsSelectableAmount && amount > InputRangeMin) UseAmountDisplay = Math.Min(amount, InputRangeMax);
    }

    /// <summary>From now on every change of the amount's field goes to <see cref="InputAmount"/>.</summary>
    public void AttachOnChangeFormValueForAmountDisplay() =>
        UseAmountDisplayProperty.OnValueChangedEvent += _ => InputAmount.SafeInvoke(this, UseAmountDisplay);

    [EventMethod("SelectUseItem")] void OnSelectUseItem() => SelectUseItem.SafeInvoke(this);
    [EventMethod("SelectDecrease")] void OnSelectDecrease() => SelectDecrease.SafeInvoke(this);
    [EventMethod("SelectIncrease")] void OnSelectIncrease() => SelectIncrease.SafeInvoke(this);
    [EventMethod("SelectMax")] void OnSelectMax() => SelectMax.SafeInvoke(this);
}
