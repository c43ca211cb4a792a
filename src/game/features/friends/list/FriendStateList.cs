namespace Quillmoor.Screens;

/// <summary>The three tabs. Each is fetched anew whenever it is chosen; this part has the friends and the requests.</summary>
sealed partial class FriendStateList(FriendStateManager owner) : FriendState(owner)
{
    readonly FriendListContext page = new();

    protected override void OnEnter(object? argument)
    {
        page.OnSelectBackEvent = Owner.Leave;
        page.OnSelectFriendTabEvent = () => Run(ShowFriends());
        page.OnSelectRequestTabEvent = () => Run(ShowRequests());
        page.OnSelectSearchTabEvent = () => Run(ShowSearch());
        page.OnSelectIssueEvent = () => Run(IssueProcess());
        page.OnSelectCopyEvent = OnSelectCopy;
        page.OnSelectSearchEvent = OnSelectSearch;
        Run(Arrive());
    }

    IEnumerator Arrive()
    {
        yield return Owner.InitType switch
        {
            FriendInitType.Request => ShowRequests(),
            FriendInitType.Search => ShowSearch(),
            FriendInitType.List or FriendInitType.Leader or FriendInitType.FromPvp or FriendInitType.FromEventArena => ShowFriends(),
        };
        Show(page);
    }

    IEnumerator ShowFriends()
    {
        BeginTab(FriendTab.Friends, FriendTexts.ListTitle);
        yield return new FriendListApi().SendConnecting(answer =>
        {
            page.ShowCounts(answer);
            page.Friends.AddRange(LatestFirst(answer).Select(user => new FriendContentContext(user)
            {
                SelectShow = () => Run(ShowLeaderMonsterDetail(user.id)),
                SelectDelete = () => Run(OnSelectDelete(user)),
            }));
            page.IsFriendEmpty = page.Friends.Count == 0;
        });
    }

    IEnumerator ShowRequests()
    {
        BeginTab(FriendTab.Requests, FriendTexts.RequestsTitle);
        yield return new FriendRequestListApi().SendConnecting(answer =>
        {
            page.ShowCounts(answer);
            if (answer.userFriendRequestCount >= answer.friendRequestLimit) page.Requests.Add(new FriendRequestNoteContentContext());
            page.Requests.AddRange(LatestFirst(answer).Select(user => new FriendRequestContentContext(user)
            {
                SelectShow = () => Run(ShowLeaderMonsterDetail(user.id)),
                SelectAccept = () => Run(AcceptProcess(user)),
                SelectReject = () => Run(OnSelectReject(user)),
            }));
            page.IsFriendRequestEmpty = page.Requests.Count == 0;
        });
    }

    void BeginTab(FriendTab tab, [TextKey] string titleKey)
    {
        searching?.Stop();
        ShowTitle(titleKey);
        page.BeginTab(tab);
    }

    static IEnumerable<FriendListUserModel> LatestFirst(FriendsResponse answer) =>
        answer.users.OrderByDescending(user => user.lastAccessAt, StringComparer.Ordinal);

    IEnumerator ShowLeaderMonsterDetail(string userId)
    {
        var look = new FriendGetLeaderMonsterApi { Request = { friendUserId = userId } };
        yield return look.SendConnecting();
        if (!look.Succeeded) yield break;

        if (look.Answer.userMonster.ToMonster() is { } leader) ShowMonsterDetails(new(leader, showLock: false) { HasHistory = false });
        else Hub.OpenErrorDialog(new() { text = Texts.Get(FriendTexts.NoLeader) });
    }

    IEnumerator OnSelectDelete(FriendListUserModel friend)
    {
        var question = Hub.OpenYesNoDialog(
            new() { title = Texts.Get(FriendTexts.RemoveTitle), text = Texts.Format(FriendTexts.RemoveQuestion, RichText.Literal(friend.name)) });
        yield return question;
        if (!question.IsYes) yield break;

        yield return new FriendDeleteApi { Request = { friendUserId = friend.id } }.SendConnecting();
        yield return ShowFriends();
    }

    IEnumerator AcceptProcess(FriendListUserModel asker)
    {
        var approval = new FriendApproveApi { Request = { requestedUserId = asker.id } };
        yield return approval.SendConnecting();
        if (!approval.Succeeded) yield break;

        if (!approval.Answer.approveResult) yield return Confirm(FriendConfirmContext.Refused(asker, approval.Answer));
        yield return ShowRequests();
    }

    IEnumerator OnSelectReject(FriendListUserModel player)
    {
        var question = Hub.OpenYesNoDialog(
            new() { title = Texts.Get(FriendTexts.DeclineTitle), text = Texts.Format(FriendTexts.DeclineQuestion, RichText.Literal(player.name)) });
        yield return question;
        if (!question.IsYes) yield break;

        yield return new FriendRejectApi { Request = { requestedUserId = player.id } }.SendConnecting();
        yield return ShowRequests();
    }

    IEnumerator Confirm(FriendConfirmContext overlay)
    {
        Hub.Header.Close();
        yield return ShowOver(overlay);
        Hub.Header.Open();
    }
}
