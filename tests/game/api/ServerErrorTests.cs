namespace Quillmoor.Tests;

public class ServerErrorTests : NetworkTest
{
    const string Login = """{"token":"fresh","tokenExpiredAt":"2030-01-02T00:00:00Z"}""";

    readonly BuyApi buy;

    public ServerErrorTests() => buy = new BuyApi();

    [Theory]
    [InlineData(ErrorType.BackToTitle, 13003, "SYSTEM_MESSAGE8", "<nobr>(CODE : 13003)</nobr>", "BackToTitle")]
    [InlineData(ErrorType.ExpiredQuest, 18002, "SYSTEM_MESSAGE44", "<nobr>(CODE : 18002)</nobr>", "BackToTitle")]
    [InlineData(ErrorType.BackToPvpTop, 21018, "SYSTEM_MESSAGE65", "<nobr>(CODE : 21018)</nobr>", "BackToPvpTop")]
    [InlineData(ErrorType.BackToHome, 12004, "SYSTEM_MESSAGE9", "<nobr>(CODE : 12004)</nobr>", "BackToHome")]
    [InlineData(ErrorType.BackToMonsterBox, 13010, "SYSTEM_MESSAGE40", "<nobr>(CODE : 13010)</nobr>", "BackToMonsterBox")]
    [InlineData(ErrorType.BackToEventArenaTop, 21030, "SYSTEM_MESSAGE70", "<nobr>(CODE : 21030)</nobr>", "BackToEventArenaTop")]
    [InlineData(ErrorType.OutedAppVersion, 0, "SYSTEM_MESSAGE4", "", "JumpToTitle")]
    [InlineData(ErrorType.Ban, 0, "SYSTEM_MESSAGE5", "", "BackToTitle")]
    [InlineData(ErrorType.Device, 0, "SYSTEM_MESSAGE6", "", "BackToTitle")]
    [InlineData(ErrorType.SystemMaintenance, 0, "SYSTEM_MESSAGE15", "", "BackToTitle")]
    [InlineData(ErrorType.NgWord, 0, "SYSTEM_MESSAGE27", "", "BackToTitle")]
    [InlineData(ErrorType.LoginBonus, 0, "SYSTEM_MESSAGE60", "", "BackToTitle")]
    [InlineData(ErrorType.StopGamePlay, 0, null, "Back\nsoon", "BackToTitle")]
    [InlineData((ErrorType)17, 12001, "SYSTEM_MESSAGE8", "", "BackToTitle")]
    public void A_grave_error_stops_the_screen_and_offers_a_way_out(ErrorType type, int code, string? key, string tail, string move)
    {
        const string Message = "Back<NewLine>soon";
        Network.Next(Replies.Error(type, code, Message));
        GlobalCoroutine.Run(buy.Screen());
        Answer((key is null ? "" : Texts.Get(key, Message)) + tail);
        Game.Steps(2);

        Assert.Equal([move], Shell.Moves);
        Assert.Equal(code is 0 or 12001 ? ["completed", "cleaned"] : ["cleaned"], buy.Trace);
        Assert.Equal(type == ErrorType.OutedAppVersion ? 1 : 0, OpenedLinks.Count);
    }

    [Fact]
    public void A_grave_error_stops_the_routine_that_made_the_call_and_no_other()
    {
        Network.Next(Replies.Error(ErrorType.BackToHome, 12001));
        Game.Start(buy.Screen());
        GlobalCoroutine.Run(Bystander());
        Game.StepUntil(() => buy.Trace.Contains("stood by"));
        Assert.Equal(["cleaned", "stood by"], buy.Trace);

        IEnumerator Bystander()
        {
            yield return new WaitUntil(() => Shell.OpenDialog is not null);
            yield return null;
            buy.Trace.Add("stood by");
        }
    }

    [Fact]
    public void Without_a_network_a_coded_error_says_so()
    {
        Stage.Provide(new GameSettings { IsOnline = () => false });
        Network.Next(Replies.Error(ErrorType.BackToTitle, 12001));
        Game.Start(buy.Screen());
        Answer(Texts.Get("SYSTEM_MESSAGE23") + "<nobr>(CODE : 12001)</nobr>");
    }

    [Theory]
    [InlineData(ErrorType.Notify, ServerErrorCode.NotEnoughGold, "You don't have enough gold.")]
    [InlineData(ErrorType.Notify, 5, "Sold out")]
    [InlineData(ErrorType.NotDisplay, 5, null)]
    public void After_a_mild_error_the_screen_goes_on_with_nothing_bought(ErrorType type, int code, string? text)
    {
        Network.Next(Replies.Error(type, code, "Sold out"));
        GlobalCoroutine.Run(buy.Screen());
        Game.Steps();

        Assert.Equal(text, Shell.OpenDialog?.text);
        Assert.Equal(["completed", "cleaned", "went on"], buy.Trace);
    }

    [Fact]
    public void A_caller_can_hear_of_a_notice_and_of_a_forbidden_word_also_in_a_resend()
    {
        List<string> heard = [];
        IEnumerator Call() => new BuyApi().SendRequest((status, _) => heard.Add($"{status}"), onErrorCallback: () => heard.Add("word"));
        Network.Next(new[] { ErrorType.NgWord, ErrorType.Notify, ErrorType.Retry, ErrorType.NgWord }.Select(type => Replies.Error(type)));

        Game.Run(Call());
        Game.Run(Call());
        Shell.Press();
        Game.Start(Call());
        Answer(Texts.Get("SYSTEM_MESSAGE2"));
        Game.StepUntil(() => heard.Count == 3);

        Assert.Equal(["word", "BadRequest", "word"], heard);
    }

    [Theory]
    [InlineData("2030-01-02T00:00:00Z", new[] { "/shop/buy old", "/user/login ", "/shop/buy fresh" })]
    [InlineData("2030-01-01T16:59:00+09:00", new[] { "/user/login ", "/shop/buy fresh" })]
    [InlineData("soon", new[] { "/user/login ", "/shop/buy fresh" })]
    public void A_refused_or_expired_token_is_renewed_without_the_player(string expiry, string[] requests)
    {
        SaveData.Instance.UserData.PrivateKeys = [QuillmoorWallet.CreatePrivateKey()];
        NetworkManager.Instance.SetSession("old", expiry);
        Network.Usually = (request, abort) =>
            (request.Token == "old" ? Replies.Error(ErrorType.Auth) : Replies.Success(Login))(request, abort);
        Game.Run(buy.Screen());

        Assert.True(buy.Succeeded);
        Assert.Equal(requests, Network.Sent.Select(request => $"{request.Path} {request.Token}"));
        Assert.Equal("false", Network.Sent[^1].Headers["Retry-Flag"]);
        var login = WireJson.Read<UserLoginRequest>(Network.Sent[^2].Body);
        Assert.True(WalletPassword.Verify(WalletPassword.DefaultPrefix, login.address, login.addressKey));
        Game.Restart();
        Assert.Equal("fresh", SaveData.Instance.UserData.Token);
    }

    [Fact]
    public void Calls_that_are_refused_together_share_one_login()
    {
        SaveData.Instance.UserData.PrivateKeys = [QuillmoorWallet.CreatePrivateKey()];
        NetworkManager.Instance.SetSession("old", "2030-01-02T00:00:00Z");
        Network.Usually = (request, abort) => request switch
        {
            { Path: "/user/login" } => Replies.After(TimeSpan.FromSeconds(1), Replies.Success(Login))(request, abort),
            { Token: "fresh" } => Replies.Success()(request, abort),
            _ => Replies.Error(ErrorType.Auth)(request, abort),
        };
        var leave = new LeaveApi();
        var late = new BuyApi();
        Coroutine[] calls = [Game.Start(buy.Screen()), Game.Start(leave.Screen())];
        Game.Steps(2);
        calls = [.. calls, Game.Start(late.Screen())];
        Game.StepUntil(() => calls.All(call => call.IsDone));

        Assert.Equal([true, true, true], new ShopApi[] { buy, leave, late }.Select(api => api.Succeeded));
        Assert.Single(Network.Sent, request => request.Path == "/user/login");
    }

    [Theory]
    [InlineData(true, true, 7)]
    [InlineData(true, false, 2)]
    [InlineData(false, false, 4)]
    public void A_server_that_refuses_every_token_leads_to_the_title(bool hasWallet, bool acceptsLogin, int requests)
    {
        SaveData.Instance.UserData.PrivateKeys = hasWallet ? ["01"] : [];
        Network.Usually = (request, abort) =>
            (acceptsLogin && request.Path == "/user/login" ? Replies.Success(Login) : Replies.Error(ErrorType.Auth))(request, abort);
        var screen = Game.Start(buy.Screen());
        Answer(Texts.Get("SYSTEM_MESSAGE73"));
        Finish(screen);

        Assert.Equal(requests, Network.Sent.Count);
        Assert.False(buy.Succeeded);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_silent_call_whose_token_has_run_out_stays_silent_when_nobody_lets_it_in_again(bool isServerThere)
    {
        SaveData.Instance.UserData.PrivateKeys = ["01"];
        NetworkManager.Instance.SetSession("old", "long ago");
        Network.Usually = isServerThere ? Replies.Error(ErrorType.Auth) : Replies.Unreachable;
        Game.Run(new BuyApi { IsSilent = true }.Screen());

        Assert.Contains(Network.Sent, request => request.Path == "/user/login");
        Assert.Empty(Shell.Dialogs);
    }

    [Theory]
    [InlineData("2030-01-02T00:00:00Z", 2)]
    [InlineData("long ago", 1)]
    public void A_banned_login_is_told_once_and_ends_a_call_that_runs_beside_the_screen(string expiry, int requests)
    {
        SaveData.Instance.UserData.PrivateKeys = ["01"];
        NetworkManager.Instance.SetSession("old", expiry);
        Network.Usually = (request, abort) => Replies.Error(request.Path == "/user/login" ? ErrorType.Ban : ErrorType.Auth)(request, abort);
        Finish(Game.Start(buy.Screen()));

        Assert.Equal(Texts.Get("SYSTEM_MESSAGE5"), Assert.Single(Shell.Dialogs).text);
        Assert.Equal(requests, Network.Sent.Count);
    }

    [Fact]
    public void Auto_play_gets_over_one_error_without_a_word()
    {
        Shell.IsPlaying = true;
        Network.Next(Replies.Error(ErrorType.Ban));
        Game.Run(buy.Screen());

        Assert.True(buy.Succeeded && Shell.IsPlaying);
        Assert.Equal([0, 16], Network.Sent.Select(request => request.Frame));
    }

    [Theory]
    [InlineData("refusal", "This account has been suspended.")]
    [InlineData("no connection", "A connection error has occurred")]
    [InlineData("garbage", null)]
    public void A_second_error_ends_auto_play_before_it_is_shown(string fault, string? text)
    {
        Shell.IsPlaying = true;
        Network.Usually = fault switch
        {
            "refusal" => Replies.Error(ErrorType.Ban),
            "garbage" => Replies.Text("?"),
            _ => Replies.Unreachable,
        };
        Game.Start(buy.Screen());
        Answer(Texts.Get("AUTOPLAY_END5"));
        Game.Steps(2);

        Assert.False(Shell.IsPlaying);
        Assert.Equal(text, Shell.OpenDialog?.text);
    }

    [Fact]
    public void A_quest_that_has_ended_ends_auto_play_at_once_and_leads_home()
    {
        Shell.IsPlaying = true;
        Network.Next(Replies.Error(ErrorType.ExpiredQuest));
        GlobalCoroutine.Run(buy.Screen());
        Answer(Texts.Get("AUTOPLAY_END4"));
        Game.Steps(2);
        Shell.OnAutoPlayResultClosed?.Invoke();

        Assert.Equal(["FadeIn", "StopAndShowResult", "FadeToHome"], Shell.Moves);
        Assert.Equal(["cleaned"], buy.Trace);
    }
}
