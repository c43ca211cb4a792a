using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

// The end of the account. The device forgets it only after the server has.
sealed partial class ProfileStateMain
{
    const float LeavingSeconds = 1;

    IEnumerator OnSelectDeleteAccount()
    {
        var question = ShowOver(new ProfileDeleteAccountConfirmDialogContext());
        yield return question;
        AnalyticsEvents.DeleteAccount(question.IsYes);
        if (question.IsYes) yield return DeleteAccountProcess();
    }

    IEnumerator DeleteAccountProcess()
    {
        // Behind the indicator: if the player left the page now, the device would keep the key of a deleted account.
        var deletion = new DeleteAccountApi { Request = { userId = User.User.id } };
        DataDeletion.IsPending = true;
        yield return deletion.SendConnecting();
        yield return ShowDeleteAccountResultProcess(deletion.Succeeded);
    }

    IEnumerator ShowDeleteAccountResultProcess(bool isDeleted)
    {
        if (isDeleted) DataDeletion.DeleteCacheData();
        yield return ShowOver(new ProfileDeleteAccountResultDialogContext(isDeleted));
        if (isDeleted) Hub.FadeToTitle(LeavingSeconds);
    }
}
