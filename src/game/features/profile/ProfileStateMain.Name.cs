using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

// The change of name. Each refusal, and each step back, leads to the field with what was typed in it.
sealed partial class ProfileStateMain
{
    string NewUserNameText { get; set; } = "";

    string NewName => PlayerName.Clean(NewUserNameText);

    void OnSelectUserName() => Run(OpenChangeUserNameDialog());

    IEnumerator OpenChangeUserNameDialog()
    {
        var input = ShowOver(new ChangeUserNameDialogContext { CurrentNameContent = Account.UserName, NewUserName = NewUserNameText });
        yield return input;
        NewUserNameText = input.NewUserName;
        if (input.IsYes) yield return SelectConfirmChangeUserName();
    }

    IEnumerator SelectConfirmChangeUserName() =>
        NewUserNameText.Length > FormValidater.MaxUserNameLength ? OpenInvalidUserNameWindow("CHANGE_USER_NAME_MAX_CHAR_EXCEEDED")
        : NewName == Account.UserName ? OpenInvalidUserNameWindow("CHANGE_USER_NAME_UNCHANGED")
        : NewName == "" ? OpenInvalidUserNameWindow("CHANGE_USER_NAME_NG_WORD_INCLUDED")
        : !Stage.Service<Fonts>().CanShow(NewName) ? OpenInvalidUserNameWindow(AccountTexts.UnwritableName)
        : CheckNgWord();

    IEnumerator OpenInvalidUserNameWindow([TextKey] string objection)
    {
        yield return Hub.OpenInfoDialog(
            new() { title = Texts.Get("CHANGE_USER_NAME_TITLE"), text = Texts.Get(objection), isOKEnable = false, isCancelEnable = true });
        yield return OpenChangeUserNameDialog();
    }

    IEnumerator CheckNgWord()
    {
        bool hasNgWord = false;
        var check = new NgWordValidationApi { Request = { userName = NewUserNameText } };
        using (new ConnectingScope()) yield return check.SendRequest(onNgWord: () => hasNgWord = true);

        if (hasNgWord) yield return OpenInvalidUserNameWindow("CHANGE_USER_NAME_NG_WORD_INCLUDED");
        else if (check.Succeeded) yield return GetChangeUserNameCount();
    }

    IEnumerator GetChangeUserNameCount()
    {
        var count = new UserChangeNameCountApi();
        yield return count.SendConnecting();
        if (count.Succeeded) yield return OpenPaidChangeUserNameDialog(count.Answer.userNameChangeLogCount);
    }

    IEnumerator OpenPaidChangeUserNameDialog(int changeUserNameCount)
    {
        var price = ShowOver(new ChangeUserNameUsingGemContext(NewName, changeUserNameCount, User.User.gem.GetPaidGemCount()));
        yield return price;
        yield return price.IsYes ? OnChangeProfileProcess(changeUserNameCount + 1) : OpenChangeUserNameDialog();
    }

    IEnumerator OnChangeProfileProcess(int changeNumber) =>
        new UserChangeProfileApi
        {
            Request = { userName = NewUserNameText, langType = (int)PlayerLanguage.Current, changeNumber = changeNumber },
        }.SendConnecting(_ => OnCompleteChangeUserName());

    void OnCompleteChangeUserName()
    {
        string name = User.User.name;
        AnalyticsEvents.UpdateUserName(name);
        Account.UserName = name;
        SaveData.Instance.SaveNow();
        ProfileContext.UserName = name;
        ProfileContext.ChangeUserNameMessage = Texts.Format("CHANGE_USER_NAME_SUCCEEDED", name);
        ProfileContext.IsChangeUserNameSucceeded = true;
        NewUserNameText = "";
    }
}
