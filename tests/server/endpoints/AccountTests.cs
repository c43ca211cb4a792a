namespace Quillmoor.Server.Tests;

public sealed class AccountTests : ServerTest
{
    UserChangeProfileResponse ChangeProfile(string name, LanguageType language = LanguageType.En) =>
        Client.Post<UserChangeProfileResponse>(
            "/user/changeProfile", new UserChangeProfileRequest { userName = name, langType = (int)language });

    [Fact]
    public void Only_the_holder_of_the_key_gets_in()
    {
        var stranger = Client.Credentials(new QuillmoorWallet().PrivateKey);
        AssertRefused(ServerErrorCode.AccountNotFound, () => Client.Post<object>("/user/login", stranger));

        stranger.address = Player.User.mainWalletAddress;
        foreach (string path in new[] { "/user/login", "/user/register", "/user/inherit" })
            AssertRefused(ServerErrorCode.WrongPassword, () => Client.Post<object>(path, stranger));

        var owner = Client.Credentials(PrivateKey);
        owner.clientKey = "guessed";
        AssertRefused(ServerErrorCode.WrongClientKey, () => Client.Post<object>("/user/login", owner));
    }

    [Fact]
    public void A_token_ends_after_a_day_and_when_the_account_is_taken_over()
    {
        Clock.Advance(TimeSpan.FromHours(25));
        Assert.Equal(ErrorType.Auth, Assert.Throws<RefusedException>(Town).Type);

        Client.LogIn(PrivateKey);
        string newToken = Client.Post<UserInheritResponse>("/user/inherit", Client.Credentials(PrivateKey)).token;
        Assert.Equal(ErrorType.Auth, Assert.Throws<RefusedException>(Town).Type);

        Client.Token = newToken;
        Assert.Equal("Ann", Town().user?.name);
    }

    [Fact]
    public void Registering_again_makes_no_second_account()
    {
        var again = Client.Credentials(PrivateKey);
        again.userName = "Ann";
        ulong id = Player.User.id;
        Assert.Equal(id, Client.Post<UserRegisterResponse>("/user/register", again).user?.id);
        Assert.Equal(3, Player.Monsters.Length);
    }

    [Theory]
    [InlineData("Yamashita", true)]
    [InlineData("Badminton", true)]
    [InlineData("Harshit", true)]
    [InlineData("ブラウンコーギー", true)]
    [InlineData("GameAdmin", false)]
    [InlineData("GMAdmin", false)]
    [InlineData("fUcK", false)]
    [InlineData("aDmin", false)]
    [InlineData("ShitEater", false)]
    [InlineData("ＡＤＭＩＮ", false)]
    [InlineData("おれウンコ", false)]
    [InlineData("でかうんこ", false)]
    [InlineData("運営Team", false)]
    [InlineData("もう死ねよ", false)]
    public void A_name_holds_no_bad_word_but_may_look_like_one(string name, bool isGood)
    {
        if (isGood) Assert.Equal(name, ChangeProfile(name).user?.name);
        else Assert.Equal(ErrorType.NgWord, Assert.Throws<RefusedException>(() => ChangeProfile(name)).Type);
    }

    [Fact]
    public void The_second_new_name_costs_paid_gems_and_a_refused_change_leaves_nothing_behind()
    {
        ChangeProfile("Ann", LanguageType.Ja);
        ChangeProfile("Anna", LanguageType.Ja);
        Player.Give("Gem 5000");
        AssertRefused(ServerErrorCode.NotEnoughGems, () => ChangeProfile("Annie"));
        AssertRefused(ServerErrorCode.InvalidName, () => ChangeProfile("Annabellissima"));
        Assert.Equal(("Anna", LanguageType.Ja), (Player.User.name, Player.User.CastLangType));

        Player.Give("Gem:99 1000");
        Assert.Equal(5000, ChangeProfile("Annie").user?.gem.GetTotalGemCount());
        Assert.Equal(2, Client.Get<UserChangeNameCountResponse>("/user/getChangeProfileCount").userNameChangeLogCount);
    }

    [Fact]
    public void A_device_with_the_old_name_changes_the_language_and_not_the_name()
    {
        ChangeProfile("Anna");
        Player.Give("Gem:99 1000");
        Assert.True(ChangeProfile("Ann", LanguageType.Ja).user is { name: "Anna", CastLangType: LanguageType.Ja });
        Assert.Equal(1000, Player.Count("Gem:99"));
        Assert.Equal("Ann", ChangeProfile("Ann", LanguageType.Ja).user?.name);
    }

    [Theory]
    [InlineData("An\u200Bna", "Anna")]
    [InlineData(" Ann\u2764\uFE0F", "Ann\u2764")]
    [InlineData("\u202Eanna\u00A0", "anna")]
    [InlineData("カ\u3099", "ガ")]
    public void A_name_is_kept_as_others_see_it(string typed, string seen) => Assert.Equal(seen, ChangeProfile(typed).user?.name);

    [Theory]
    [InlineData("\u200D\u3164", ErrorType.Notify)]
    [InlineData("\u17B4\u180B", ErrorType.Notify)]
    [InlineData("ad\u200Bmin", ErrorType.NgWord)]
    [InlineData("\u0430dm\u0456n", ErrorType.NgWord)]
    [InlineData("\u0391D\u039C\u0399\u039D", ErrorType.NgWord)]
    public void What_can_not_be_seen_makes_no_name_and_hides_no_word(string name, ErrorType answer) =>
        Assert.Equal(answer, Assert.Throws<RefusedException>(() => ChangeProfile(name)).Type);

    [Fact]
    public void An_added_wallet_opens_the_same_account_until_it_is_deleted()
    {
        string secondKey = new QuillmoorWallet().PrivateKey;
        var (main, second) = (Client.Credentials(PrivateKey), Client.Credentials(secondKey));
        var request = new ImportWalletRequest
        {
            mainAddress = main.address,
            mainAddressKey = main.addressKey,
            newAddress = second.address,
            newAddressKey = second.addressKey,
        };
        Assert.False(Client.Post<ImportWalletResponse>("/user/addWallet", request).alreadyExists);
        Assert.True(Client.Post<ImportWalletResponse>("/user/addWallet", request).alreadyExists);
        Client.LogIn(secondKey);
        Assert.Equal(main.address, Town().user?.mainWalletAddress);

        Client.Delete("/user/delete");
        string query = $"address={main.address}&addressKey={main.addressKey}&clientKey={main.clientKey}";
        Assert.Equal("", Client.Get<UserGetInheritInfoResponse>("/user/inheritInfo?" + query).user.mainWalletAddress);
        Assert.Equal(ErrorType.Auth, Assert.Throws<RefusedException>(Town).Type);
    }

    [Fact]
    public void The_veteran_is_made_once_and_has_something_of_everything()
    {
        string key = Server.Veteran().PrivateKey;
        Restart();
        Assert.Equal(key, Server.Veteran().PrivateKey);
        Client.LogIn(key);

        var town = Town();
        Assert.True(town.user is { rank: > 10, monsterCountInMonsterBox: > 60, hasAchievedMission: true });
        Assert.Contains(town.userEggs, egg => egg.eggType == UserEggType.HATCH_COUNT);
        Assert.Equal(Server.Content.Items.Items.Count(), town.userItems.Length);
        Assert.True(Player.WaitingPresents.Length > 20);
        Assert.NotEmpty(Client.Get<TokenGetUserTokenMonsterListResponse>("/token/getUserTokenMonsterList").userTokenMonsters);
        Assert.NotEmpty(Client.Post<MonsterPartyListResponse>("/monsterParty/list").userStarEvolutionMonsters);
        Assert.NotEmpty(WinQuest(11).rewardItems);
    }
}
