namespace Quillmoor.Server;

/// <summary>The present box, and the login bonuses that fill it.</summary>
sealed class PresentEndpoints(Player player)
{
    const int PageSize = 20;

    [Get("/presentBox/list")]
    public PresentBoxListResponse List(PresentBoxListRequest request) => request.receiveType switch
    {
        ReceiveType.NotReceived => new() { notReceivedPresents = PageOf([.. player.PresentBox.Waiting], request.pageNumber) },
        ReceiveType.Received => new() { receivedPresents = PageOf([.. player.PresentBox.Received], request.pageNumber) },
        _ => throw Refusal.Invalid("The present box has no such tab."),
    };

    [Post("/presentBox/receivePresent")]
    public PresentBoxReceivePresentResponse Receive(PresentBoxReceivePresentRequest request)
    {
        var (taken, draws) = player.PresentBox.Receive(request.userPresentIds);
        return new()
        {
            executedPresentIds = taken,
            gachaResultContents = draws.Length > 0 ? draws : null,
            changedUserDataList = player.Changes(),
            userItems = [.. player.Items.Changed],
            user = player.User(),
        };
    }

    [Post("/loginBonus/receive")]
    public LoginBonusReceiveResponse ReceiveLoginBonuses(LoginBonusReceiveRequest request) =>
        new() { receiveLoginBonusList = new LoginBonuses(player).Receive(request.read, (int)request.readLoginBonusId) };

    [Get("/loginBonus/list")]
    public LoginBonusListResponse ListLoginBonuses() => new() { activeLoginBonusList = new LoginBonuses(player).Running() };

    static PresentModel PageOf(UserPresentModel[] presents, int number) =>
        new() { maxNumber = presents.Length, userPresents = presents.Page(number, PageSize).Rows };
}
