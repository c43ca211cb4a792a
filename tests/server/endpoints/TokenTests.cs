namespace Quillmoor.Server.Tests;

public class TokenTests : TwoPlayerTest
{
    const int Sameko = 118;

    [Fact]
    public void A_wallet_is_added_only_with_its_key_and_only_if_it_is_nobody_elses()
    {
        using var other = new PlainClient(Server.Address);
        string foreignKey = other.Register("Cid");
        AssertRefused(RefusalCode.WalletOfAnotherAccount, () => AddWallet(foreignKey));
        AssertRefused(ServerErrorCode.WrongPassword, () => AddWallet(Player.MakeWalletWith(Sameko), signedWith: PrivateKey));
        Assert.True(AddWallet(PrivateKey).alreadyExists);
        Assert.True(Wallets() is { userWalletAddresses: [{ isMain: true }], userTokenMonsters: [] });
    }

    [Fact]
    public void A_deleted_accounts_token_waits_in_its_wallet_and_is_claimed_once_with_a_new_bond()
    {
        using var other = new PlainClient(Server.Address);
        string key = other.Register("Cid");
        var born = Player.GiveMonster(Sameko, level: 12);
        Clock.Advance(TimeSpan.FromDays(8));
        other.LogIn(key);
        other.Post<object>("/town/getInfo");
        Assert.True(Player.Monsters[^1].kizunaLevel > 1);
        other.Delete("/user/delete");

        Client.LogIn(PrivateKey);
        Assert.False(AddWallet(key).alreadyExists);
        Assert.True(AddWallet(key).alreadyExists);

        var monster = Assert.Single(Wallets().userMonsters);
        Assert.True(monster is { level: 12, kizunaLevel: 1, isInMonsterBox: false });
        Assert.Equal(72, monster.GetRemainingLimitedAt(Clock.GetUtcNow().UtcDateTime));
        Assert.Equal(WireTime.Format(Clock.GetUtcNow().UtcDateTime), monster.caughtAt);
        Assert.Equal((born.tokenId, StatSet.Of(born)), (monster.tokenId, StatSet.Of(monster)));
        Assert.Equal(Client.Credentials(key).address, Assert.Single(Wallets().userTokenMonsters).ownerAddress);
    }

    [Fact]
    public void An_account_that_lasts_no_week_leaves_only_the_token_that_it_brought_along()
    {
        Folder.CopyTablesWith("Lottery.csv", "world_tree,6,0.1,", "world_tree,6,100000000,");
        Restart(Folder.Path);
        int before = Supplied();
        string key = Player.MakeWalletWith(Sameko);
        Clock.Advance(TimeSpan.FromHours(1));

        using var other = new PlainClient(Server.Address);
        var newcomer = other.Credentials(key);
        newcomer.userName = "Cid";
        other.Token = other.Post<UserRegisterResponse>("/user/register", newcomer).token;
        Player.Give("Item:9 1");
        other.Post<ItemConsumeResponse>("/item/consume", new ItemConsumeRequest { itemId = 9, amount = 1 });
        Assert.Equal(before + 1, Supplied());

        var (found, told) = (Player.Monsters[^1], other.Get<UserGetWalletAddressListResponse>("/user/getWalletAddressList"));
        Assert.Equal((2, found.id), (told.userTokenMonsters.Length, Assert.Single(told.goingWithAccount)));
        other.Delete("/user/delete");
        Assert.Equal(before, Supplied());
        AddWallet(key);
        Assert.Equal(Sameko, Assert.Single(Wallets().userMonsters).monsterId);

        // It was born after this account had joined.
        Client.Delete("/user/delete");
        other.Token = other.Post<UserRegisterResponse>("/user/register", newcomer).token;
        Assert.Equal(Sameko, Assert.Single(other.Get<TokenGetUserTokenMonsterListResponse>("/token/getUserTokenMonsterList").userMonsters).monsterId);
    }

    [Fact]
    public void A_deletion_whose_answer_was_lost_is_confirmed_again_and_leaves_no_friend_behind()
    {
        Ask(Ann, CodeOf(Ben));
        Ask(Ben, CodeOf(Ann));
        Assert.Single(FriendsOf(Ann));

        Ben.Delete("/user/delete", hash: "first");
        Ben.Delete("/user/delete", hash: "first");
        AssertRefused(ServerErrorCode.TokenUnknown, () => Ben.Delete("/user/delete", hash: "another"));
        Assert.Empty(FriendsOf(Ann));
    }

    [Fact]
    public void A_move_happens_whole_or_not_at_all()
    {
        ulong[] ids = [.. Enumerable.Range(0, 4).Select(_ => Player.GiveMonster(Sameko, level: 1).id)];
        SaveParty(MonsterPartyType.Quest, ids[3]);
        AssertRefused(RefusalCode.MonsterInParty, () => Move([], ids));
        AssertRefused(ServerErrorCode.InvalidRequest, () => Move([ids[0]], [ids[0]]));
        AssertRefused(ServerErrorCode.InvalidRequest, () => Move([Player.Monsters[0].id], []));

        Move([], ids[..3]);
        Assert.Throws<RefusedException>(() => SaveParty(MonsterPartyType.Quest, ids[0]));
        Player.FillBox(roomLeft: 2);
        AssertRefused(ServerErrorCode.MonsterBoxFull, () => Move(ids[..3], []));
        Assert.Equal([false, false, false, true], Wallets().userMonsters.Select(monster => monster.isInMonsterBox));

        Assert.Equal(200, Move(ids[..2], []).user?.monsterCountInMonsterBox);
        // Another device may not know of the moves before.
        Assert.Equal([false, true, true, true], Move([ids[2]], [ids[0]]).userMonsters.Select(monster => monster.isInMonsterBox));

        // Until a token is issued, its number is not told.
        int[] Numbers() => [.. Wallets().userTokenMonsters.Select(token => token.tokenId)];
        Assert.Equal([0, 0, 0, 0], Numbers());
        Clock.Advance(TimeSpan.FromMinutes(10));
        Assert.Equal([1, 2, 3, 4], Numbers());
    }

    [Fact]
    public void Every_order_goes_by_the_field_that_its_column_names()
    {
        foreach (string column in Enum.GetValues<TokenSortType>().Select(type => type.ToSortColumn()))
        {
            var field = typeof(UserMonsterModel).GetField(column switch
            {
                "totalHP" => "hp",
                "totalATK" => "attack",
                "totalDEF" => "defense",
                "totalMAT" => "magicAttack",
                "totalMDF" => "magicDefense",
                "totalSPD" => "speed",
                _ => column,
            });
            var falling = Search($"sortColumn={column}&direction=desc").userMonsters.Select(monster => field?.GetValue(monster)).ToList();
            Assert.Equal(falling.OrderDescending(), falling);
            Assert.NotEqual(falling[0], field?.GetValue(Search($"sortColumn={column}&direction=asc").userMonsters[0]));
        }
    }

    [Fact]
    public void The_pages_hold_each_token_once_and_the_filters_divide_them()
    {
        ArrangeForBen(ben => ben.GiveMonster(Sameko, level: 1));
        Assert.NotEqual(1, All("")[0].tokenId); // not issued yet
        Wait(TimeSpan.FromMinutes(10));
        var all = All("");
        Assert.InRange(all.Count, 80, 400);
        Assert.Distinct(all.Select(monster => monster.tokenId));
        Assert.Equal(1, all[0].tokenId);

        string[][] divisions =
        [
            ["saleStatus=1", "saleStatus=2"], ["commonAttackType=1", "commonAttackType=2"], ["rarity=3", "rarity=5,6"],
            ["elementType=2,1,3", "elementType=4,5"], ["castTime=1,2,3", "castTime=4,5,6"],
        ];
        foreach (int[] counts in divisions.Select(parts => parts.Select(part => All(part).Count).ToArray()))
        {
            Assert.DoesNotContain(0, counts);
            Assert.Equal(all.Count, counts.Sum());
        }

        foreach (string words in new[] { "sAMEk", "サメコ", "さめこ", "ﾒｺ" })
            Assert.Equal(all.Count(monster => monster.monsterId == Sameko), All($"filterWords={words}").Count);
    }

    [Theory]
    [InlineData("sortColumn=id;DROP TABLE players&direction=asc")]
    [InlineData("sortColumn=&direction=asc")]
    [InlineData("sortColumn=totalHP&direction=sideways")]
    [InlineData("sortColumn=totalHP&direction=asc&saleStatus=3")]
    public void An_order_that_is_not_on_the_list_is_refused(string query) =>
        AssertRefused(ServerErrorCode.InvalidRequest, () => Search(query));

    TokenGetUserTokenMonsterListResponse Wallets() => Client.Get<TokenGetUserTokenMonsterListResponse>("/token/getUserTokenMonsterList");

    int Supplied() => Client.Get<WorldTreeGetMonsterSupplyDatasResponse>("/worldTree/getMonsterSupplyDatas")
        .tokenMonsterSupplyDatas.Sum(token => token.suppliedCount);

    TokenMonsterListResponse Search(string query) => Client.Get<TokenMonsterListResponse>("/monster/userTokenMonsterList?" + query);

    List<UserMonsterModel> All(string filter)
    {
        TokenMonsterListResponse Page(int number) => Search($"sortColumn=createdAt&direction=desc&pageNum={number}&{filter}");
        return [.. Enumerable.Range(1, Page(1).maxPageNum).SelectMany(number => Page(number).userMonsters)];
    }

    TokenUpdateUserTokenMonsterListResponse Move(ulong[] intoBox, ulong[] outOfBox) => Client.Post<TokenUpdateUserTokenMonsterListResponse>(
        "/token/updateUserTokenMonsterList",
        new TokenUpdateUserTokenMonsterListRequest { inUserMonsterIds = intoBox, outUserMonsterIds = outOfBox });

    ImportWalletResponse AddWallet(string key, string? signedWith = null)
    {
        var main = Client.Credentials(PrivateKey);
        return Client.Post<ImportWalletResponse>("/user/addWallet", new ImportWalletRequest
        {
            mainAddress = main.address,
            mainAddressKey = main.addressKey,
            newAddress = Client.Credentials(key).address,
            newAddressKey = Client.Credentials(signedWith ?? key).addressKey,
        });
    }
}
