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
        AnalyticsEvents.DeleteAccount(question.IsConfirmed);
        if (!question.IsConfirmed) yield break;

        // Behind the indicator: a player who left the page now would keep a key to nothing.
        var deletion = new DeleteAccountApi { Request = { userId = User.User.id } };
        yield return deletion.SendConnecting();

        // Made first: the chosen language is forgotten with the rest.
        var result = new ProfileDeleteAccountResultDialogContext(deletion.Succeeded);
        if (deletion.Succeeded) DataDeletion.DeleteCacheData();
        yield return ShowOver(result);
        if (deletion.Succeeded) Hub.FadeToTitle(LeavingSeconds);
    }
}
