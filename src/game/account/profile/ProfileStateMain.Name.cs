/*
 * Loops over asking for a name, checking it and confirming the price, until the price is accepted
 * or the player leaves, and only then sends the change. The checks go from the device to the
 * server: ObjectionTo, then NgWordValidationApi, then the count that the price dialog needs.
 * OnCompleteChangeUserName is handed to the last request and brings the save data and the page
 * into line.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

// The change of name. Each refusal, and each step back, leads to the field with what was typed in it.
sealed partial class ProfileStateMain
{
    /// <summary>
    /// A field and not a local, so that a name left behind by stepping out or by a failed request
    /// is offered again; a completed change empties it.
    /// </summary>
    string typedName = "";

    IEnumerator OnSelectUserName()
    {
        while (true)
        {
            var input = ShowOver(new ChangeUserNameDialogContext { CurrentNameContent = Account.UserName, NewUserName = typedName });
            yield return input;
            // Stored before the check for confirmation, so that leaving the dialog keeps the text
            // as well.
            typedName = input.NewUserName;
            if (!input.IsConfirmed) yield break;

            string? objection = ObjectionTo(typedName);
            if (objection is null)
            {
                var check = new NgWordValidationApi { Request = { userName = typedName } };
                using (new ConnectingScope())
                    yield return check.SendRequest(onNgWord: () => objection = Texts.Get("CHANGE_USER_NAME_NG_WORD_INCLUDED"));
                // A failure without an objection is not about the name, so the whole flow ends; a
                // forbidden word has set the objection and goes on to the window below.
                if (!check.Succeeded && objection is null) yield break;
            }

            if (objection is not null)
            {
                yield return OpenInvalidUserNameWindow(objection);
                continue;
            }

            var count = new UserChangeNameCountApi();
            yield return count.SendConnecting();
            if (!count.Succeeded) yield break;

            var price = ShowOver(
                new ChangeUserNameUsingGemContext(typedName, count.Answer.userNameChangeLogCount, User.User.gem.GetPaidGemCount()));
            yield return price;
            // Declining the price leads round to the name field, and no change has been sent yet.
            if (price.IsConfirmed) break;
        }

        var change = new UserChangeProfileApi { Request = { userName = typedName, langType = User.User.langType } };
        yield return change.SendConnecting(_ => OnCompleteChangeUserName());
    }

    /// <summary>
    /// Null means no objection. A name of exactly MaxUserNameLength passes and one more is refused;
    /// Length counts UTF-16 units, so many emoji count as two or more.
    /// </summary>
    static string? ObjectionTo(string name) =>
        name.Length > FormValidater.MaxUserNameLength ? Texts.Get("CHANGE_USER_NAME_MAX_CHAR_EXCEEDED")
        : name == Account.UserName ? Texts.Get("CHANGE_USER_NAME_UNCHANGED")
        : null;

    static DialogParameter OpenInvalidUserNameWindow(string objection) => Hub.OpenInfoDialog(
        new() { title = Texts.Get("CHANGE_USER_NAME_TITLE"), text = objection, isOKEnable = false, isCancelEnable = true });

    void OnCompleteChangeUserName()
    {
        AnalyticsEvents.UpdateUserName(typedName);
        Account.UserName = typedName;
        SaveData.Instance.SaveNow();
        page.UserName = typedName;
        page.ChangeUserNameMessage = Texts.Format("CHANGE_USER_NAME_SUCCEEDED", typedName);
        page.IsChangeUserNameSucceeded = true;
        // Cleared last, because the lines above still read it.
        typedName = "";
    }
}
