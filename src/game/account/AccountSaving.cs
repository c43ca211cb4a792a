namespace Quillmoor.Screens;

/// <summary>
/// Saves the account on this device. Its keys are the only way in: the player must know if one would be gone with this run.
/// </summary>
static class AccountSaving
{
    /// <param name="question">Asks whether to try again, after the disk has refused.</param>
    public static IEnumerator Insist([TextKey] string question)
    {
        while (!SaveData.Instance.SaveNow() && !ShellServices.IsGoingBackToTitle)
        {
            var retry = Hub.OpenErrorDialog(new() { text = Texts.Get(question), isCancelEnable = true });
            yield return retry;
            if (!retry.IsYes) yield break;
        }
    }
}
