using Quillmoor.Screens;

namespace Quillmoor.Shell;

public sealed partial class SystemManager
{
    /// <summary>For the badges: as the server has last told it.</summary>
    public bool IsNotReceivedPresentsExist { get; set; }

    /// <summary>Whether tickets for a gacha have been taken out of the box. The gacha list reloads, and clears it.</summary>
    public bool IsNewGachaTicketItemExist { get; set; }

    public void OnSelectPresentList(Action? onClosed = null) => new PresentBox(new PresentListContext { OnClosed = onClosed }).Open();

    public IEnumerator CheckNotReceivedPresents() =>
        new PresentBoxListApi { Request = { pageNumber = 1, receiveType = (int)ReceiveType.NotReceived } }
            .SendRequest(answer => IsNotReceivedPresentsExist = answer.notReceivedPresents.maxNumber != 0);
}
