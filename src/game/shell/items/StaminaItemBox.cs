namespace Quillmoor.Shell;

/// <summary>The items that give stamina back.</summary>
public sealed class StaminaItemBox() : ConsumableBox(ItemEffectTarget.QuestEnergy)
{
    protected override string ShownRecoveryEnd => Caches.User.User.endRecoveryEnergyAt;

    protected override void OnUsed()
    {
        Hub.UpdateHeader();
        LocalNotificationWrapper.UpdateStaminaNotification();
    }
}
