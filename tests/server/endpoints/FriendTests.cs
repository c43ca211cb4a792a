namespace Quillmoor.Server.Tests;

public sealed class FriendTests : TwoPlayerTest
{
    const string MadeUpCode = "HELLOPIP22";

    [Fact]
    public void Two_accounts_find_each_other_by_code_become_friends_and_part()
    {
        var leader = Player.Monsters[1];
        Lead(Ann, leader);
        ArrangeForBen(ben => Lead(Ben, ben.Monsters[0]));
        string code = CodeOf(Ann);
        var ann = Search(Ben, code).friendUser!;
        Assert.Equal(("Ann", leader.monsterId, 1000), (ann.name, ann.leaderMonsterId, ann.rate));
        Assert.Null(LeaderSeenBy(Ben, ann));

        Assert.True(Ask(Ben, code));
        Assert.False(Approve(Ben, ann).approveResult);
        var ben = Assert.Single(Requests(Ann).users);
        Assert.Equal(ben.leaderMonsterId, LeaderSeenBy(Ann, ben)?.monsterId);
        Assert.True(Approve(Ann, ben) is { approveResult: true, userFriendCount: 1, users: [] });
        Assert.Contains("Ann", Ben.Get<UserNotificationListResponse>("/userNotification/list").userNotifications[0].titleEN);
        Assert.Equal(("Ben", "Ann"), (Assert.Single(FriendsOf(Ann)).name, Assert.Single(FriendsOf(Ben)).name));
        Assert.Equal((leader.monsterId, leader.hp), (LeaderSeenBy(Ben, ann)?.monsterId, LeaderSeenBy(Ben, ann)?.hp));
        Assert.False(Ask(Ben, code));

        Assert.True(Ask(Ann, MadeUpCode) && Ask(Ben, MadeUpCode));
        BothWait(TimeSpan.FromMinutes(10));
        Assert.True(Ben.Post<FriendDeleteResponse>("/friend/delete", new FriendDeleteRequest { friendUserId = ann.id }).deleteResult);
        Assert.Equal(("Pip", "Pip"), (Assert.Single(FriendsOf(Ann)).name, Assert.Single(FriendsOf(Ben)).name));
    }

    [Fact]
    public void A_friend_who_is_gone_again_has_counted()
    {
        const int FirstFriend = 281;
        Ask(Ann, MadeUpCode);
        BothWait(TimeSpan.FromMinutes(10));
        var pip = Assert.Single(FriendsOf(Ann));
        Ann.Post<FriendDeleteResponse>("/friend/delete", new FriendDeleteRequest { friendUserId = pip.id });
        CollectMission(FirstFriend);
    }

    [Fact]
    public void A_code_may_be_typed_in_small_letters_or_in_the_wide_ones_of_a_Japanese_keyboard()
    {
        string code = CodeOf(Ann);
        Assert.True(Found(Ben, code.ToLowerInvariant()));
        Assert.True(Found(Ben, string.Concat(code.Select(letter => (char)(letter - 'A' + 'Ａ')))));
    }

    [Fact]
    public void A_code_finds_nobody_when_it_is_ones_own_replaced_or_a_day_old()
    {
        string replaced = CodeOf(Ann);
        string code = CodeOf(Ann);
        Assert.Equal([false, false, false, true], [Found(Ann, code), Found(Ben, replaced), Found(Ben, ""), Found(Ben, code)]);

        BothWait(TimeSpan.FromHours(24));
        Assert.False(Found(Ben, code));
        Assert.False(Ann.Get<FriendGetCodeResponse>("/friend/getCode").isValidFriendCode);
    }

    [Fact]
    public void Full_lists_stop_requests_and_approvals_and_a_rejection_makes_room()
    {
        Player.AddFriends(Friends.Most);
        Player.AddFriends(Friends.MostRequests, accepted: false);
        string code = CodeOf(Ann);
        Assert.True(Search(Ben, code).requestLimit);
        Assert.False(Ask(Ben, code));

        var asker = Requests(Ann).users[0];
        Assert.False(Approve(Ann, asker).approveResult);
        Assert.True(Ann.Post<FriendRejectResponse>("/friend/reject", new FriendRejectRequest { requestedUserId = asker.id }).rejectResult);
        Assert.True(Ask(Ben, code));
    }

    [Fact]
    public void Made_up_players_answer_after_a_while_and_a_few_ask_by_themselves()
    {
        Assert.True(Ask(Ann, MadeUpCode));
        Assert.Empty(FriendsOf(Ann));
        Wait(TimeSpan.FromMinutes(10));
        Assert.Equal("Pip", Assert.Single(FriendsOf(Ann)).name);
        Assert.Empty(Requests(Ann).users);

        List<int> waiting = [];
        for (int day = 0; day < 5; day++)
        {
            Wait(TimeSpan.FromDays(1));
            var asking = Requests(Ann).users;
            waiting.Add(asking.Length);
            if (day < 3) Assert.Equal(WireTime.Format(Clock.GetUtcNow().UtcDateTime), asking[^1].lastAccessAt);
        }
        Assert.Equal([1, 2, 3, 3, 3], waiting);

        var latest = Requests(Ann).users[^1];
        Approve(Ann, latest);
        Assert.Equal(latest.lastAccessAt, FriendsOf(Ann).Single(friend => friend.id == latest.id).lastAccessAt);
    }

    [Fact]
    public void Only_ones_own_monster_can_lead()
    {
        var anns = Player.Monsters[0];
        AssertRefused(ServerErrorCode.InvalidRequest, () => Lead(Ben, anns));
    }

    static FriendSearchResponse Search(PlainClient player, string code) =>
        player.Get<FriendSearchResponse>($"/friend/search?friendCode={code}");

    static bool Found(PlainClient player, string code) => Search(player, code).foundUser;

    static FriendRequestListResponse Requests(PlainClient player) => player.Get<FriendRequestListResponse>("/friend/requestList");

    static FriendApproveResponse Approve(PlainClient player, FriendListUserModel asker) =>
        player.Post<FriendApproveResponse>("/friend/approve", new FriendApproveRequest { requestedUserId = asker.id });

    static FriendSetLeaderMonsterResponse Lead(PlainClient player, UserMonsterModel leader) => player.Post<FriendSetLeaderMonsterResponse>(
        "/friend/setLeaderMonster", new FriendSetLeaderMonsterRequest { userMonsterId = leader.id });

    static LeaderMonsterModel? LeaderSeenBy(PlainClient player, FriendListUserModel other) => player.Post<FriendGetLeaderMonsterResponse>(
        "/friend/getLeaderMonster", new FriendGetLeaderMonsterRequest { friendUserId = other.id }).userMonster;
}
