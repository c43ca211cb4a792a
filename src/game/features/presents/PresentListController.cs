using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Fills the present box, and takes out of it what the player asks for.</summary>
sealed class PresentListController(PresentListContext box)
{
    const int DefaultNumberPerPage = 20;

    readonly PeriodWatch hours = PeriodWatch.FromNow(TimeSpan.FromHours(1));

    public void Open()
    {
        box.SelectNotReceivedPresentsEvent = OnSelectNotReceivedPresents;
        box.SelectReceivedPresentsEvent = OnSelectReceivedPresents;
        box.SelectPage = page => TurnTo(box.CurrentReceiveType, page);
        box.SelectReceiveEvent = OnSelectReceive;
        box.SelectBulkReceiveEvent = OnSelectBulkReceive;
        Hub.OverContentParent.OpenWindow(box);
        box.OnEachHour(Renew, hours);
        OnSelectNotReceivedPresents();
    }

    void OnSelectNotReceivedPresents() => TurnTo(ReceiveType.NotReceived, 1);

    void OnSelectReceivedPresents() => TurnTo(ReceiveType.Received, 1);

    void TurnTo(ReceiveType list, int page)
    {
        box.Presents.Clear();
        box.CurrentReceiveType = list;
        box.CanBulkReceive = false;
        box.HasOnlyTickets = false;
        box.IsReceivedPresentsEmpty = false;
        box.IsPresentsEmpty = false;
        box.IsLoading = true;
        GlobalCoroutine.Run(UpdatePresents(page));
    }

    /// <summary>Whoever reads this page already stays where they are.</summary>
    IEnumerator UpdatePresents(int page)
    {
        box.IsBusy = true;
        var presents = AskFor(page);
        yield return presents.SendRequest(answer => Show(answer, page), cleanUp: () => box.IsBusy = box.IsLoading = false);
        if (presents.Succeeded) yield break;
        hours.TryAgain();
        if (box.Presents.Count == 0) box.SetPage(1, 1);
    }

    /// <summary>Some have expired, others have come. The box stays in use, and its page may be turned meanwhile.</summary>
    IEnumerator Renew(PageCalls calls)
    {
        var presents = AskFor(box.PageNum);
        yield return calls.Ask(presents);
        var asked = presents.Request;
        if (presents.Succeeded && !box.IsBusy && (box.CurrentReceiveType, box.PageNum) == (asked.receiveType, asked.pageNumber))
            Show(presents.Answer, asked.pageNumber);
    }

    PresentBoxListApi AskFor(int page) => new() { Request = { pageNumber = page, receiveType = box.CurrentReceiveType } };

    void Show(PresentBoxListResponse answer, int page)
    {
        var list = box.CurrentReceiveType == ReceiveType.NotReceived ? answer.notReceivedPresents : answer.receivedPresents;
        int last = PagedContext.PagesFor(list.maxNumber, DefaultNumberPerPage);
        box.SetPage(Math.Min(page, last), last);
        int rows = Math.Min(DefaultNumberPerPage, list.maxNumber - (box.PageNum - 1) * DefaultNumberPerPage);
        box.Presents.Renew(list.userPresents.Take(rows).Select(present => new PresentContext(present, box.CurrentReceiveType)));
        box.CanBulkReceive = box.Presents.Any(present => present.GoesInBulk);
        box.HasOnlyTickets = !box.CanBulkReceive && box.Presents.Any(present => present.IsWaitingTicket);

        bool isEmpty = list.maxNumber == 0;
        if (box.CurrentReceiveType == ReceiveType.Received) box.IsReceivedPresentsEmpty = isEmpty;
        else (box.IsPresentsEmpty, Hub.IsNotReceivedPresentsExist) = (isEmpty, !isEmpty);
    }

    void OnSelectReceive(PresentContext present) => GlobalCoroutine.Run(ReceivePresents([present], _ => ShowOne(present)));

    void OnSelectBulkReceive()
    {
        PresentContext[] asked = [.. box.Presents.Where(present => present.GoesInBulk)];
        if (asked.Length > 0) GlobalCoroutine.Run(ReceivePresents(asked, taken => ShowAll(taken, left: asked.Length - taken.Count)));
    }

    IEnumerator ReceivePresents(PresentContext[] asked, Action<List<PresentContext>> showTaken)
    {
        if (User.IsMonsterBoxFull && asked.All(present => present.NeedsRoom))
        {
            // One of the ways to make room leads to another scene.
            box.Close();
            Hub.OpenMonsterBoxFullDialog();
            yield break;
        }

        var receipt = new PresentBoxReceivePresentApi { Request = { userPresentIds = [.. asked.Select(each => each.UserPresentId)] } };
        yield return receipt.SendConnecting();

        var taken = asked.IntersectBy(receipt.Succeeded ? receipt.Answer.executedPresentIds : [], each => each.UserPresentId).ToList();
        if (taken.Count > 0)
        {
            Hub.UpdatePurse();
            Hub.IsNewGachaTicketItemExist |= taken.Exists(present => present.Kind == GameObjectType.GachaTicketItem);
            if (receipt.Answer.gachaResultContents is [_, ..])
            {
                LeaveForTheDraw();
                yield break;
            }

            showTaken(taken);
            foreach (var present in taken) box.Presents.Remove(present);
        }

        // Also after a refusal: what has expired meanwhile leaves the list.
        if (box.PageNum > 1) box.Presents.Clear();
        yield return UpdatePresents(1);
    }

    static void ShowOne(PresentContext present) =>
        Hub.OpenItemReceivedDialog(
            Texts.Get(PresentTexts.ReceivedTitle), present.IconPathName, present.Amount, name: present.Name, waitsForOk: true);

    void ShowAll(List<PresentContext> taken, int left)
    {
        SoundManager.Instance.PlaySE(SEType.MissionGet);
        string text = left > 0
            ? Texts.Format("PRESENT_SOME_LEFT", taken.Count, left)
            : Texts.Format(PresentTexts.ReceivedCount, taken.Count);
        if (box.Presents.Any(present => present.IsWaitingTicket)) text += "\n" + Texts.Get("PRESENT_TICKETS_STAY");
        Hub.DialogContentParent.OpenWindow(new PresentsTakenContext(taken) { Title = Texts.Get(PresentTexts.ReceivedTitle), Text = text });
    }

    void LeaveForTheDraw()
    {
        SoundManager.Instance.PlaySE(SEType.MissionGet);
        Gacha.UpdateGachaFromType(GachaFromType.Ticket);
        box.Close();
        Hub.GoTo(SceneType.Gacha);
    }
}
