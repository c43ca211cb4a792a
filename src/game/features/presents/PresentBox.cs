using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Fills the present box, and takes out of it what the player asks for.</summary>
sealed class PresentBox(PresentListContext box)
{
    const int PresentsOnAPage = 20;

    public void Open()
    {
        box.OnSelectTab = list => GlobalCoroutine.Run(Load(list, 1));
        box.OnSelectPage = page => GlobalCoroutine.Run(Load(box.CurrentReceiveType, page));
        box.OnSelectReceive = present => GlobalCoroutine.Run(Receive([present], _ => ShowOne(present)));
        box.OnSelectBulkReceive = ReceivePage;
        Hub.OverContentParent.OpenWindow(box);
        GlobalCoroutine.Run(Load(ReceiveType.NotReceived, 1));
    }

    IEnumerator Load(ReceiveType list, int page)
    {
        box.Presents.Clear();
        (box.CurrentReceiveType, box.IsEmpty, box.CanBulkReceive) = (list, false, false);
        box.IsBusy = box.IsLoading = true;
        var presents = new PresentBoxListApi { Request = { pageNumber = page, receiveType = (int)list } };
        yield return presents.SendRequest(
            answer => Show(list == ReceiveType.NotReceived ? answer.notReceivedPresents : answer.receivedPresents, page),
            cleanUp: () => box.IsBusy = box.IsLoading = false);
        if (!presents.Succeeded) box.SetPage(1, 1);
    }

    void Show(PresentModel list, int page)
    {
        int last = PagedContext.PagesFor(list.maxNumber, PresentsOnAPage);
        box.SetPage(Math.Min(page, last), last);
        int rows = Math.Min(PresentsOnAPage, list.maxNumber - (box.PageNum - 1) * PresentsOnAPage);
        box.Presents.AddRange(list.userPresents.Take(rows).Select(present => new PresentContext(present, box.CurrentReceiveType)));
        box.IsEmpty = list.maxNumber == 0;
        box.CanBulkReceive = box.Presents.Any(present => present.GoesInBulk);
        if (box.CurrentReceiveType == ReceiveType.NotReceived) Hub.IsNotReceivedPresentsExist = !box.IsEmpty;
    }

    void ReceivePage()
    {
        PresentContext[] asked = [.. box.Presents.Where(present => present.GoesInBulk)];
        if (asked.Length > 0) GlobalCoroutine.Run(Receive(asked, taken => ShowCount(taken, left: asked.Length - taken)));
    }

    IEnumerator Receive(PresentContext[] asked, Action<int> showTaken)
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

            showTaken(taken.Count);
        }

        // Also after a refusal: what has expired meanwhile leaves the list.
        yield return Load(ReceiveType.NotReceived, 1);
    }

    static void ShowOne(PresentContext present) =>
        Hub.OpenItemReceivedDialog(Texts.Get("SYSTEM_MESSAGE54"), present.IconPathName, present.Amount);

    static void ShowCount(int taken, int left)
    {
        SoundManager.Instance.PlaySE(SEType.MissionGet);
        string text = left > 0 ? Texts.Format("PRESENT_SOME_LEFT", taken, left) : Texts.Format("SYSTEM_MESSAGE55", taken);
        Hub.OpenCommonDialog(new CommonDialogParameter { title = Texts.Get("SYSTEM_MESSAGE54"), text = text });
    }

    void LeaveForTheDraw()
    {
        SoundManager.Instance.PlaySE(SEType.MissionGet);
        Gacha.UpdateGachaFromType(GachaFromType.Ticket);
        box.Close();
        Hub.GoTo(SceneType.Gacha);
    }
}
