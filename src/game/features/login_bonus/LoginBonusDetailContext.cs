namespace Quillmoor.Screens;

/// <summary>What one day of a login bonus brings, by name.</summary>
public sealed partial class LoginBonusDetailContext : MultiplePrefabContext
{
    public LoginBonusDetailContext(LoginBonusContentModel reward) => Items.Add(reward.Kind == GameObjectType.Gem
        ? new BillingItemDetailGemContentContext(reward)
        : new BillingItemDetailContentContext(reward));

    [PropertyName] public partial Collection<BillingItemDetailRowContext> Items { get; }

    [EventMethod] void SelectOk() => Close();
}

/// <summary>One thing that the player is given.</summary>
public abstract partial class BillingItemDetailRowContext(LoginBonusContentModel reward) : MultiplePrefabContext
{
    [PropertyName] public partial string ObjectAssetName { get; set; } = AssetUtility.GetAssetNameByLoginBonusContentModel(reward);
    [PropertyName] public partial string Name { get; set; } = reward.Name;
    [PropertyName] public partial int Amount { get; set; } = reward.gameObjectAmount;
}

/// <summary>Anything but gems. A ticket leads to the odds of its draw.</summary>
public sealed partial class BillingItemDetailContentContext(LoginBonusContentModel reward) : BillingItemDetailRowContext(reward)
{
    readonly int id = reward.gameObjectId;

    [PropertyName] public partial bool IsShowOddsButton { get; set; } = reward.Kind == GameObjectType.GachaTicket;

    [EventMethod] void SelectOddsButton() => Hub.OpenGachaTicketProvidingRatio(id);
}

/// <summary>Gems, paid and free ones told apart. Those of a bonus are all free.</summary>
public sealed partial class BillingItemDetailGemContentContext(LoginBonusContentModel reward) : BillingItemDetailRowContext(reward)
{
    [PropertyName] public partial int PaidNum { get; set; }
    [PropertyName] public partial int FreeNum { get; set; } = reward.gameObjectAmount;
}
