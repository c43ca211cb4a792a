namespace Quillmoor.Shell;

/// <summary>The items that give stamina back.</summary>
public sealed class StaminaItemBox() : ConsumableBox(ItemEffectTarget.QuestEnergy)
{
    protected override void OnUsed()
    {
        Hub.UpdateHeader();
        LocalNotificationWrapper.UpdateStaminaNotification();
    }
}
