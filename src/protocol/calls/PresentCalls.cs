namespace Quillmoor.Protocol;

/// <summary>Asks to fetch one page of the present box.</summary>
public sealed class PresentBoxListRequest : ApiRequest
{
    public int pageNumber;
    public ReceiveType receiveType;
}

public sealed class PresentBoxListResponse
{
    public PresentModel notReceivedPresents = new();
    public PresentModel receivedPresents = new();
}

/// <summary>Asks to take presents out of the box.</summary>
public sealed class PresentBoxReceivePresentRequest : ApiRequest
{
    public int[] userPresentIds = [];
}

public sealed class PresentBoxReceivePresentResponse
{
    public int[] executedPresentIds = [];
    public ChangedUserDataListModel? changedUserDataList;
    public UserModel? user;
    public UserItemModel[] userItems = [];
    public GachaTicketResultModel[]? gachaResultContents; // null: unchanged
}

/// <summary>Asks to collect today's login bonuses.</summary>
public sealed class LoginBonusReceiveRequest : NoticeRequest
{
    /// <summary>The series whose receipt the player has read; 0 for all of that day, as an older build says.</summary>
    public ulong readLoginBonusId;
}

public sealed class LoginBonusReceiveResponse
{
    public LoginBonusReceiveResultModel[] receiveLoginBonusList = [];
}

/// <summary>Asks to list the running login bonuses.</summary>
public sealed class LoginBonusListRequest : ApiRequest;

public sealed class LoginBonusListResponse
{
    public LoginBonusReceiveResultModel[] activeLoginBonusList = [];
}
