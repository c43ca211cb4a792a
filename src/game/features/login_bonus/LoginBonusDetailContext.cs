namespace Quillmoor.Screens;

/// <summary>What one day of a login bonus brings, by name.</summary>
public sealed partial class LoginBonusDetailContext : Context
{
    readonly int id;

    public LoginBonusDetailContext(LoginBonusContentModel reward)
    {
        Kind = reward.Kind;
        id = reward.gameObjectId;
        Amount = reward.gameObjectAmount;
        (Name, ObjectAssetName) = (reward.Name, AssetUtility.GetAssetNameByLoginBonusContentModel(reward));
        IsShowOddsButton = Kind == GameObjectType.GachaTicket;
    }

    [PropertyName] public partial GameObjectType Kind { get; set; }
    [PropertyName] public partial string ObjectAssetName { get; set; }
    [PropertyName] public partial string Name { get; set; }
    [PropertyName] public partial int Amount { get; set; }
    [PropertyName] public partial bool IsShowOddsButton { get; set; }

    [EventMethod] void SelectOddsButton() => Hub.OpenGachaTicketProvidingRatio(id);

    [EventMethod] void SelectOk() => Close();
}
