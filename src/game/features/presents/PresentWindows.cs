namespace Quillmoor.Screens;

/// <summary>Lets any screen open the present box, and know what waits in it.</summary>
public static class PresentWindows
{
    extension(SystemManager hub)
    {
        /// <summary>For the badges: as the server has last told it.</summary>
        public bool IsNotReceivedPresentsExist
        {
            get => Known.Instance.HasPresents;
            set => Known.Instance.HasPresents = value;
        }

        /// <summary>Whether tickets for a gacha have been taken out of the box. The gacha list reloads, and clears it.</summary>
        public bool IsNewGachaTicketItemExist
        {
            get => Known.Instance.HasNewTickets;
            set => Known.Instance.HasNewTickets = value;
        }

        public void OnSelectPresentList(Action? onClosed = null) =>
            new PresentListController(new PresentListContext { Closed = onClosed }).Open();

        public IEnumerator CheckNotReceivedPresents() =>
            new PresentBoxListApi { IsSilent = true, Request = { pageNumber = 1, receiveType = ReceiveType.NotReceived } }
                .SendRequest(answer => hub.IsNotReceivedPresentsExist = answer.notReceivedPresents.maxNumber != 0);
    }

    sealed class Known : Singleton<Known>
    {
        public bool HasPresents { get; set; }
        public bool HasNewTickets { get; set; }
    }
}
