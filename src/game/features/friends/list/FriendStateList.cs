/*
 * Drives the tabbed page: OnEnter wires the buttons, and Arrive chooses the first tab and shows
 * the page after its load. Fetch picks its request by page.Tab, so ShowTab sets the tab before it
 * loads. Deleting, accepting and rejecting send their call, take the row away with Drop, and then
 * load again, which brings rows and counts back in line with the server.
 */
namespace Quillmoor.Screens;

/// <summary>The three tabs. Each is fetched anew whenever it is chosen; this part has the friends and the requests.</summary>
sealed partial class FriendStateList(FriendStateManager owner) : FriendState(owner)
{
    /// <summary>
    /// Kept for the life of the state. BeginTab clears the rows but neither the typed code nor the
    /// player's own, so both outlast a change of tab.
    /// </summary>
    readonly FriendListContext page = new();

    protected override void OnEnter(object? argument)
    {
        page.OnSelectBackEvent = Owner.Leave;
        page.OnSelectFriendTabEvent = () => Run(ShowTab(FriendTab.Friends));
        page.OnSelectRequestTabEvent = () => Run(ShowTab(FriendTab.Requests));
        page.OnSelectSearchTabEvent = () => Run(ShowTab(FriendTab.Search));
        page.OnSelectIssueEvent = () => Run(IssueProcess());
        page.OnSelectCopyEvent = OnSelectCopy;
        page.OnSelectSearchEvent = OnSelectSearch;
        Run(Arrive());
    }

    protected override IEnumerator Fetch(PageCalls calls) => page.Tab switch
    {
        FriendTab.Friends => calls.Ask(new FriendListApi(), ShowFriends),
        FriendTab.Requests => calls.Ask(new FriendRequestListApi(), ShowRequests),
        FriendTab.Search => calls.Ask(new FriendGetCodeApi(), ShowCode),
    };

    IEnumerator Arrive()
    {
        // InitType has already turned the two lobby entries into Search; their names in the last
        // arm only complete the switch.
        yield return ShowTab(Owner.InitType switch
        {
            FriendInitType.Request => FriendTab.Requests,
            FriendInitType.Search => FriendTab.Search,
            FriendInitType.List or FriendInitType.Leader or FriendInitType.FromPvp or FriendInitType.FromEventArena => FriendTab.Friends,
        });
        Show(page);
    }

    /// <summary>
    /// Not an iterator itself: the title and the cleared rows take effect at the call, and only the
    /// load is left to run as a coroutine.
    /// </summary>
    IEnumerator ShowTab(FriendTab tab)
    {
        // A search still under way would otherwise open its result over the new tab.
        searching?.Stop();
        ShowTitle(tab switch
        {
            FriendTab.Friends => FriendTexts.ListTitle,
            FriendTab.Requests => FriendTexts.RequestsTitle,
            FriendTab.Search => FriendTexts.SearchTitle,
        });
        page.BeginTab(tab);
        return Load();
    }

    void ShowFriends(FriendListResponse answer)
    {
        page.ShowCounts(answer);
        page.Friends.Renew(LatestFirst(answer).Select(user => new FriendContentContext(user)
        {
            SelectShow = () => Run(ShowLeaderMonsterDetail(user.id)),
            SelectDelete = () => Run(OnSelectDelete(user)),
        }));
        page.IsFriendEmpty = page.Friends.Count == 0;
    }

    void ShowRequests(FriendRequestListResponse answer)
    {
        page.ShowCounts(answer);
        var requests = LatestFirst(answer).Select(user => new FriendRequestContentContext(user)
        {
            SelectShow = () => Run(ShowLeaderMonsterDetail(user.id)),
            SelectAccept = () => Run(AcceptProcess(user)),
            SelectReject = () => Run(OnSelectReject(user)),
        });
        // Reaching the limit counts as full: 20 requests of 20 put the note on top, 19 of 20 do
        // not.
        bool isFull = answer.userFriendRequestCount >= answer.friendRequestLimit;
        page.Requests.Renew(isFull ? [new FriendRequestNoteContentContext(), .. requests] : requests);
        // The note counts as a row, so a full list is not reported as empty.
        page.IsFriendRequestEmpty = page.Requests.Count == 0;
    }

    /// <summary>
    /// Compares the times as text, character by character, which gives the right order as long as
    /// they share one format with the largest unit first.
    /// </summary>
    static IEnumerable<FriendListUserModel> LatestFirst(FriendsResponse answer) =>
        answer.users.OrderByDescending(user => user.lastAccessAt, StringComparer.Ordinal);

    IEnumerator ShowLeaderMonsterDetail(string userId)
    {
        var look = new FriendGetLeaderMonsterApi { Request = { friendUserId = userId } };
        yield return look.SendConnecting();
        if (!look.Succeeded) yield break;

        // ToMonster gives null both without a leader and for a species that the tables don't have;
        // either way the player is told that there is none.
        if (look.Answer.userMonster.ToMonster() is { } leader) ShowMonsterDetails(new(leader, showLock: false) { HasHistory = false });
        else Hub.OpenErrorDialog(new() { text = Texts.Get(FriendTexts.NoLeader) });
    }

    IEnumerator OnSelectDelete(FriendListUserModel friend)
    {
        var question = Hub.OpenYesNoDialog(
            new() { title = Texts.Get(FriendTexts.RemoveTitle), text = Texts.Format(FriendTexts.RemoveQuestion, RichText.Literal(friend.name)) });
        yield return question;
        if (!question.IsYes) yield break;

        // The row goes as soon as the answer is in; the load after it runs even if the call
        // failed.
        yield return new FriendDeleteApi { Request = { friendUserId = friend.id } }.SendConnecting(_ => page.Drop(friend.id));
        yield return Load();
    }

    IEnumerator AcceptProcess(FriendListUserModel asker)
    {
        var approval = new FriendApproveApi { Request = { requestedUserId = asker.id } };
        yield return approval.SendConnecting();
        if (!approval.Succeeded) yield break;

        // A refusal has two causes, told apart by the users in the answer. If the asker is still
        // among them, the request stands and the window shows the friends against their limit; if
        // not, the request itself is gone.
        if (approval.Answer.approveResult) page.Drop(asker.id);
        else if (approval.Answer.users.Any(user => user.id == asker.id)) yield return Confirm(FriendConfirmContext.Refused(asker, approval.Answer));
        else yield return Hub.OpenErrorDialog(new() { text = Texts.Get(FriendTexts.RequestGone) });
        yield return Load();
    }

    IEnumerator OnSelectReject(FriendListUserModel player)
    {
        var question = Hub.OpenYesNoDialog(
            new() { title = Texts.Get(FriendTexts.DeclineTitle), text = Texts.Format(FriendTexts.DeclineQuestion, RichText.Literal(player.name)) });
        yield return question;
        if (!question.IsYes) yield break;

        yield return new FriendRejectApi { Request = { requestedUserId = player.id } }.SendConnecting(answer =>
        {
            // Dropped whatever the result, since a false one means that the request no longer
            // exists.
            page.Drop(player.id);
            if (!answer.rejectResult) Hub.OpenErrorDialog(new() { text = Texts.Get(FriendTexts.RequestGone) });
        });
        yield return Load();
    }

    IEnumerator Confirm(FriendConfirmContext overlay)
    {
        // The header stays closed while the window is up, so it may be opened only after the
        // yield.
        Hub.Header.Close();
        yield return ShowOver(overlay);
        Hub.Header.Open();
    }
}
