namespace Quillmoor.Server.Tests;

/// <summary>Ann and Ben on one server, each with three parties. <see cref="ServerTest.Player"/> arranges things for Ann.</summary>
public abstract class TwoPlayerTest : ServerTest, IDisposable
{
    readonly string bensKey;

    protected TwoPlayerTest()
    {
        Ben = new PlainClient(Server.Address);
        bensKey = Ben.Register("Ben");
        Player.FormMatchParties();
        Client.LogIn(PrivateKey);
        Player.FormMatchParties();
    }

    protected PlainClient Ann => Client;

    protected PlainClient Ben { get; }

    void IDisposable.Dispose()
    {
        Ben.Dispose();
        Dispose();
    }

    protected static PvpBattleShowTopResponse Top(PlainClient player, int read = -1) =>
        player.Post<PvpBattleShowTopResponse>("/pvpBattle/showTop", new PvpBattleShowTopRequest { read = read });

    protected static string CodeOf(PlainClient player) => player.Post<FriendIssueCodeResponse>("/friend/issueCode").friendCode;

    protected static bool Ask(PlainClient asker, string code) =>
        asker.Post<FriendRequestResponse>("/friend/request", new FriendRequestRequest { friendCode = code }).requestResult;

    protected static FriendListUserModel[] FriendsOf(PlainClient player) => player.Get<FriendListResponse>("/friend/list").users;

    protected void ArrangeForBen(Action<Arrange> arrange)
    {
        Ben.LogIn(bensKey);
        arrange(Player);
        Ann.LogIn(PrivateKey);
    }

    protected void BothWait(TimeSpan span)
    {
        Clock.Advance(span);
        ArrangeForBen(_ => { });
    }
}
