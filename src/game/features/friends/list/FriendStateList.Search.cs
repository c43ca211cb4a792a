namespace Quillmoor.Screens;

// The search tab: the player's own code, and asking whoever has the code that was typed.
sealed partial class FriendStateList
{
    Coroutine? searching;

    void ShowCode(FriendGetCodeResponse answer)
    {
        if (answer.isValidFriendCode) page.ShowCode(answer.friendCode, answer.friendCodeExpireAt);
        else page.HasCode = false;
    }

    IEnumerator IssueProcess()
    {
        // One that was made on another device may have been given out already. Whoever sees it can still ask for a new one.
        if (!page.HasCode)
        {
            var known = new FriendGetCodeApi();
            yield return known.SendConnecting(ShowCode);
            if (!known.Succeeded || page.HasCode) yield break;
        }
        yield return new FriendIssueCodeApi().SendConnecting(answer => page.ShowCode(answer.friendCode, answer.friendCodeExpireAt));
    }

    void OnSelectCopy()
    {
        Clipboard.Text = page.MyCode;
        Hub.OpenCommonDialog(new() { text = Texts.Get(FriendTexts.CodeCopied) });
    }

    // The page stays in reach during a search, so a second one takes the place of the first.
    void OnSelectSearch()
    {
        searching?.Stop();
        searching = Run(SearchProcess(page.CodeToSearch));
    }

    IEnumerator SearchProcess(string code)
    {
        var search = new FriendSearchApi { Request = { friendCode = code } };
        yield return search.SendRequest();
        if (!search.Succeeded) yield break;

        var overlay = search.Answer is { foundUser: true, friendUser: { } found }
            ? FriendConfirmContext.Found(found, search.Answer.requestLimit)
            : FriendConfirmContext.NotFound();
        yield return Confirm(overlay);
        if (overlay.IsYes) yield return RequestProcess(code);
    }

    static IEnumerator RequestProcess(string code) => new FriendRequestApi { Request = { friendCode = code } }.SendConnecting(
        answer => Hub.OpenCommonDialog(
            new() { text = Texts.Get(answer.requestResult ? FriendTexts.RequestSent : FriendTexts.RequestNotSent) }));
}
