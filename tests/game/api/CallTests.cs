/*
 * Checks how API calls behave from sending to the caller's callback, against a scripted network
 * and a clock that the tests move. A test queues replies with Network.Next, or sets the standing
 * one in Network.Usually, before it starts a call. It then runs the call to its end, or starts it
 * and answers the dialogs that come up on the way. What happened is read from Network.Sent, Shell
 * and the endpoint's Trace, whose order matters as much as its entries. The Hash header tells a
 * repeated request, which keeps it, from a new question, which gets another.
 */
using System.Collections.Concurrent;

namespace Quillmoor.Tests;

public class CallTests : NetworkTest
{
    const string ConnectionError = "A connection error has occurred";

    readonly BuyApi buy;

    public CallTests() => buy = new BuyApi();

    /// <summary>
    /// Evaluated afresh at each use, so it reflects what has been sent by then.
    /// </summary>
    IEnumerable<string> RetryFlags => Network.Sent.Select(request => request.Headers["Retry-Flag"]);

    [Fact]
    public void A_call_takes_one_frame_and_fetches_new_master_data_before_anybody_sees_the_answer()
    {
        // The stub writes to the same list as the endpoint, which puts the download and the call's
        // own steps in one order: "refreshed" has to come before "cached".
        Stage.Provide<IApiDataHelper>(new MasterData(buy.Trace));
        NetworkManager.Instance.SetSession("secret", "2030-01-02T00:00:00Z");
        Network.Next(Replies.Success("""{"gold":7}""", masterVersion: 2));
        buy.Request.count = 3;

        Assert.Equal(1, Game.Run(buy.Screen()));
        Assert.Equal(["refreshed", "cached", "completed", "shown 7", "cleaned", "went on"], buy.Trace);
        var request = Assert.Single(Network.Sent);
        Assert.Equal("""{"skipGetMasterData":true,"ids":"","count":3}""", request.Body);
        Assert.Equal(("secret", "application/json"), (request.Token, request.Headers["Content-Type"]));
        Assert.Matches("^[0-9a-f]{32}$", request.Headers["Hash"]);
    }

    [Fact]
    public void A_get_carries_its_fields_in_the_address_and_a_delete_carries_none()
    {
        NetworkManager.Instance.SetSession("secret", "2030-01-02T00:00:00Z");
        Game.Run(new ListApi { Request = { ids = "1\u00AC2\u00ACa,b &卵", count = -1 } }.SendRequest());
        Game.Run(new LeaveApi().SendRequest());

        Assert.Equal(
            [("GET", "?skipGetMasterData=true&ids=1,2,a%2Cb%20%26%E5%8D%B5&count=-1", "", false), ("DELETE", "", "", true)],
            Network.Sent.Select(sent => (sent.Method, sent.Url.Query, sent.Body, sent.Headers.ContainsKey("Authorization"))));
        Assert.All(Network.Sent, sent => Assert.Equal("application/json", sent.Headers["Content-Type"]));
    }

    /// <summary>
    /// Entries are split at commas and compared as they stand: in the second case the entry is "
    /// /shop/buy" with a leading space, which doesn't match, so the call stays on the first host.
    /// In the third case the path matches, but no second host has been set.
    /// </summary>
    [Theory]
    [InlineData("/shop/list,/shop/buy", true, "second.example")]
    [InlineData("/shop/list, /shop/buy", true, "127.0.0.1")]
    [InlineData("/shop/buy", false, "127.0.0.1")]
    public void Listed_paths_go_to_the_second_host_if_there_is_one(string paths, bool hasSecondHost, string host)
    {
        NetworkManager.Instance.SetSecondGameServerLaunchApi(paths);
        if (hasSecondHost) NetworkManager.Instance.SetSecondApplicationHostUrl("https://second.example");
        Game.Run(buy.SendRequest());

        Assert.Equal(host, Network.Sent[0].Url.Host);
    }

    /// <summary>
    /// The difference is the server's true time minus the game's, so the game may lag by up to the
    /// tolerance but never run ahead. With no offset the two must agree exactly. Otherwise a lag of
    /// up to a second is accepted, because the Date header carries whole seconds.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(-120, 1)]
    [InlineData(90_000, 1)]
    public void The_date_is_the_servers_though_answers_are_slow_and_tell_only_seconds(int ahead, double tolerance)
    {
        // Half a second off the full second makes the header's rounding show.
        Game.Clock.Advance(TimeSpan.FromSeconds(0.5));
        // The first answer is 20 seconds old when it arrives and would set the date too far back.
        // The prompt second one has to correct that.
        foreach (int secondsOnTheWay in new[] { 20, 0 })
        {
            Network.Next(Dated(ahead, secondsOnTheWay));
            Game.Run(new BuyApi().SendRequest());
        }

        Assert.InRange((Game.Clock.GetUtcNow().AddSeconds(ahead).UtcDateTime - Time.UtcNow).TotalSeconds, 0, tolerance);
    }

    /// <summary>
    /// The quick answer moves the game's date two hours forward while the slow call is still
    /// waiting. If waiting time were measured by that date, the slow call would seem to have
    /// exceeded its minute and a dialog would open.
    /// </summary>
    [Fact]
    public void A_clock_that_is_put_right_ends_no_other_calls_wait()
    {
        Network.Next(Dated(ahead: 7200, secondsOnTheWay: 5), Dated(ahead: 7200, secondsOnTheWay: 0));
        var slow = Game.Start(buy.Screen());
        Game.Run(new BuyApi().SendRequest());
        Finish(slow);

        Assert.True(buy.Succeeded);
        Assert.Empty(Shell.Dialogs);
    }

    [Fact]
    public void Four_lost_attempts_cost_only_growing_pauses()
    {
        Network.Next(Enumerable.Repeat(Replies.Unreachable, 4));
        Game.Run(buy.Screen());

        Assert.True(buy.Succeeded);
        Assert.Empty(Shell.Dialogs);
        // The pauses are 4, 7, 10 and 13 frames, each three longer than the one before: 0, 4, 11,
        // 21, 34.
        Assert.Equal([0, 4, 11, 21, 34], Network.Sent.Select(request => request.Frame));
        Assert.Equal(["false", "true", "true", "true", "true"], RetryFlags);
        // One hash over all five attempts marks them as the same request.
        Assert.Single(Network.Sent.DistinctBy(request => request.Headers["Hash"]));
    }

    /// <summary>
    /// Five attempts make a run, and each run ends in a dialog. Pressing its button starts the next
    /// run, except after the third, when another message leads to the title: 3 × 5 = 15 requests.
    /// </summary>
    [Fact]
    public void A_server_that_stays_away_is_tried_three_times_five_and_then_leads_to_the_title()
    {
        Network.Usually = Replies.Unreachable;
        var screen = Game.Start(buy.Screen());
        for (int run = 0; run < 3; run++) Answer(ConnectionError);
        Answer(Texts.Get("SYSTEM_MESSAGE73"));
        Finish(screen);

        Assert.Equal(15, Network.Sent.Count);
        Assert.Equal(["BackToTitle"], Shell.Moves);
        Assert.Equal(["cleaned", "went on"], buy.Trace);
    }

    /// <summary>
    /// With HasOwnQuestion set, failure shows only in Succeeded and no dialog opens. The same
    /// object is sent in five rounds, four failing and one succeeding, and must keep its hash
    /// throughout, so that the player's repeated try counts as the same request.
    /// </summary>
    [Theory]
    [InlineData("no connection")]
    [InlineData("no answer")]
    [InlineData("a mangled answer")]
    [InlineData("a proxy's page")]
    [InlineData("a busy server")]
    public void A_call_whose_caller_asks_the_player_ends_without_a_word_and_is_known_again(string fault)
    {
        buy.HasOwnQuestion = true;
        Network.Usually = fault switch
        {
            "no connection" => Replies.Unreachable,
            "no answer" => Replies.Silence,
            "a mangled answer" => Replies.Mangled,
            "a proxy's page" => Replies.Text("<html>502</html>"),
            _ => Replies.Error(ErrorType.Retry),
        };
        for (int round = 0; round < 4; round++) Game.Run(buy.SendRequest());
        Assert.False(buy.Succeeded);
        Network.Usually = Replies.Success();
        Game.Run(buy.SendRequest());

        Assert.True(buy.Succeeded);
        Assert.Empty(Shell.Dialogs);
        Assert.Single(Network.Sent.DistinctBy(request => request.Headers["Hash"]));
    }

    [Fact]
    public void Calls_that_fail_together_are_told_once_and_go_on_together()
    {
        var leave = new LeaveApi();
        // Ten replies are five attempts for each of the two calls, so both runs fail and share one
        // dialog. After that the network's usual reply lets both succeed.
        Network.Next(Enumerable.Repeat(Replies.Unreachable, 10));
        Coroutine[] calls = [Game.Start(buy.Screen()), Game.Start(leave.Screen())];
        Answer(ConnectionError);
        Game.StepUntil(() => calls.All(call => call.IsDone));

        Assert.Single(Shell.Dialogs);
        Assert.True(buy.Succeeded && leave.Succeeded);
    }

    /// <summary>
    /// Both answers announce version 2 while the download takes two frames. "refreshed" may appear
    /// only once, and neither callback may run before it.
    /// </summary>
    [Fact]
    public void Answers_that_come_together_wait_for_one_download_of_new_master_data()
    {
        var leave = new LeaveApi();
        Stage.Provide<IApiDataHelper>(new MasterData(buy.Trace, frames: 2));
        Network.Usually = Replies.Success(masterVersion: 2);
        Coroutine[] calls = [Game.Start(buy.SendRequest()), Game.Start(leave.SendRequest(_ => buy.Trace.Add("other")))];
        Game.StepUntil(() => calls.All(call => call.IsDone));

        Assert.Equal(["refreshed", "cached", "completed", "other"], buy.Trace);
    }

    /// <summary>
    /// Replies are dealt in the order of sending: the first goes to the silent call and arrives
    /// after five seconds, the second to the player's call, the third to a repeated question.
    /// "shown 2" therefore means the late answer was dropped and asked for anew, and "shown 1" that
    /// it was used after all. In the latter case GreetApi raises Doubted and FileApi doesn't.
    /// </summary>
    [Theory]
    [InlineData(typeof(BuyApi), "shown 2", 0)]
    [InlineData(typeof(GreetApi), "shown 1", 1)]
    [InlineData(typeof(FileApi), "shown 1", 0)]
    public void A_silent_call_that_the_player_has_overtaken_is_a_new_question_unless_it_can_be_asked_only_once(
        Type endpoint, string shown, int doubts)
    {
        int doubted = 0;
        CacheEvents.Instance.Doubted += () => doubted++;
        var api = Assert.IsAssignableFrom<ShopApi>(Activator.CreateInstance(endpoint));
        api.IsSilent = true;
        // Updating the user in the cache is what makes the silent call count as overtaken.
        buy.Success = _ => Caches.User.UpdateUser(new());
        Network.Next(Replies.After(TimeSpan.FromSeconds(5), Replies.Success("""{"gold":1}""")), Replies.Success(), Replies.Success("""{"gold":2}"""));
        var late = Game.Start(api.Screen());
        Game.Run(buy.Screen());
        Finish(late);

        Assert.Equal(["cached", "completed", shown, "cleaned", "went on"], api.Trace);
        Assert.Equal(doubts, doubted);
        Assert.Distinct(Network.Sent.Select(request => request.Headers["Hash"]));
    }

    /// <summary>
    /// A refusal without a code after no lost answer leaves no doubt. A code such as 13001 does,
    /// and so does a mangled answer before the refusal, since that earlier attempt may have had an
    /// effect.
    /// </summary>
    [Theory]
    [InlineData(false, 0, 0)]
    [InlineData(false, 13001, 1)]
    [InlineData(true, 0, 1)]
    public void A_refusal_leaves_doubt_if_it_has_a_code_or_if_an_earlier_answer_was_lost(bool isAnswerLost, int code, int doubts)
    {
        int doubted = 0;
        CacheEvents.Instance.Doubted += () => doubted++;
        if (isAnswerLost) Network.Next(Replies.Mangled);
        Network.Next(Replies.Error(ErrorType.Notify, code));
        Game.Run(buy.SendRequest());
        Assert.Equal(doubts, doubted);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void An_answer_that_comes_only_again_leaves_doubt_if_the_game_may_have_heard_of_it_meanwhile(bool isLost, int doubts)
    {
        int doubted = 0;
        CacheEvents.Instance.Doubted += () => doubted++;
        if (isLost) Network.Next(Replies.Mangled);
        Network.Next(Replies.After(TimeSpan.FromSeconds(5), Replies.Success()));
        var screen = Game.Start(buy.Screen());
        // Waits until the last request is on its way, the second if the first answer was lost, so
        // that the user update falls within its five seconds.
        Game.StepUntil(() => Network.Sent.Count == (isLost ? 2 : 1));
        Caches.User.UpdateUser(new());
        Finish(screen);

        Assert.True(buy.Succeeded);
        Assert.Equal(doubts, doubted);
    }

    /// <summary>
    /// Three requests are the slow call and the two version queries. A fourth would mean that one
    /// of these had overtaken the silent call and made it ask again.
    /// </summary>
    [Fact]
    public void What_tells_nothing_of_the_player_overtakes_no_silent_call()
    {
        Network.Usually = Replies.Success();
        Network.Next(Replies.After(TimeSpan.FromSeconds(5), Replies.Success("""{"gold":1}""")));
        buy.IsSilent = true;
        var late = Game.Start(buy.Screen());
        Game.Run(new GetAssetVersionApi().SendRequest());
        Game.Run(new GetCommonTableVersionsApi().SendRequest());
        Finish(late);

        Assert.Equal(3, Network.Sent.Count);
    }

    [Fact]
    public void One_minute_covers_all_attempts_of_a_run()
    {
        Network.Next(Replies.Unreachable, Replies.Silence);
        var screen = Game.Start(buy.Screen());
        // At 30 frames a second a minute is 1800 frames. The second attempt goes out only at frame
        // 4, so a minute of its own would end at about 1804, outside the range.
        Assert.InRange(Game.StepUntil(() => Shell.OpenDialog is not null), 1800, 1802);
        Answer("Connect timed out");
        Finish(screen);

        Assert.True(buy.Succeeded);
    }

    /// <summary>
    /// The first two faults spoil the envelope, the third its encryption key, and the last one the
    /// record inside, where gold is a text instead of a number. All must end in the same dialog and
    /// a repeated request, and nothing from the bad answer may reach the trace.
    /// </summary>
    [Theory]
    [InlineData("a proxy's page")]
    [InlineData("half an envelope")]
    [InlineData("another key")]
    [InlineData("another record")]
    public void An_answer_that_cannot_be_read_is_asked_for_again(string fault)
    {
        Network.Next(fault switch
        {
            "a proxy's page" => Replies.Text("<html>502</html>"),
            "half an envelope" => Replies.Text("""{"status":200,"content":"AAA"""),
            "another key" => Replies.Success(key: "stranger"),
            _ => Replies.Success("""{"gold":"plenty"}"""),
        });
        var screen = Game.Start(buy.Screen());
        Answer("Failed to communicate with server");
        Finish(screen);

        Assert.Equal(["cached", "completed", "shown 0", "cleaned", "went on"], buy.Trace);
        Assert.Equal(["false", "true"], RetryFlags);
    }

    /// <summary>
    /// DrawApi gives up after its first unreadable answer, BuyApi after five. Both then report
    /// "failed" before "completed" and go to the title, without an offer to try again.
    /// </summary>
    [Theory]
    [InlineData(typeof(DrawApi), 1, "An error has occurred")]
    [InlineData(typeof(BuyApi), 5, "A data processing error has occurred")]
    public void A_call_that_may_not_be_sent_again_fails_to_the_title(Type endpoint, int attempts, string text)
    {
        var api = Assert.IsAssignableFrom<ShopApi>(Activator.CreateInstance(endpoint));
        Network.Usually = Replies.Mangled;
        var screen = Game.Start(api.Screen());
        Answer(text);
        Finish(screen);

        Assert.Equal(attempts, Network.Sent.Count);
        Assert.Equal(["BackToTitle"], Shell.Moves);
        Assert.Equal(["failed", "completed", "cleaned", "went on"], api.Trace);
    }

    /// <summary>
    /// The three replies serve one call each, with no repeats. The first refusal reaches the
    /// callback as BadRequest, the lost connection reaches nobody, and the last refusal must not
    /// run a callback meant for success.
    /// </summary>
    [Fact]
    public void An_endpoint_that_ignores_errors_hears_of_refusals_but_not_of_silence()
    {
        List<StatusCode> heard = [];
        Network.Next(Replies.Error(ErrorType.Ban), Replies.Unreachable, Replies.Error(ErrorType.Ban));
        Game.Run(new PeekApi().SendRequest((status, _) => heard.Add(status)));
        Game.Run(new PeekApi().SendRequest((status, _) => heard.Add(status)));
        Game.Run(new PeekApi().SendRequest(_ => Assert.Fail("A refusal is no success.")));

        Assert.Equal([StatusCode.BadRequest], heard);
        Assert.Equal(3, Network.Sent.Count);
        Assert.Empty(Shell.Dialogs);
    }

    [Fact]
    public void Nothing_more_is_sent_on_the_way_to_the_title()
    {
        Network.Next(Replies.Unreachable);
        var screen = Game.Start(buy.Screen());
        // Sets the shell's ResetRequestFlag while the call pauses before its second attempt, which
        // must then never go out.
        Shell.BackToTitle();
        Finish(screen);

        Assert.Single(Network.Sent);
        Assert.Equal(["cleaned", "went on"], buy.Trace);
    }

    [Fact]
    public void A_stopped_call_is_broken_off_and_takes_its_indicator_away()
    {
        Network.Next(Replies.Silence);
        var screen = Game.Start(buy.SendConnecting());
        Game.Steps(5);
        Assert.True(Shell.IsConnecting);
        // Stopping has to run the routine's cleanup: the indicator is released, and nothing may
        // stay asleep on the test clock.
        screen.Stop();

        Assert.False(Shell.IsConnecting);
        Assert.Equal(0, Game.Clock.Sleepers);
    }

    [Fact]
    public void The_log_names_only_the_path_and_only_to_the_server()
    {
        var pair = RsaKeyPair.Generate();
        // Log lines may arrive after the call is over and from another thread, hence a collection
        // that can be waited on.
        using var lines = new BlockingCollection<string>();
        Action<LogEntry> note = entry => lines.Add(entry.Message);
        NetworkManager.Instance.EncryptManager.Init(pair.PublicPem);
        // A text that is no key must leave the first key in force, or the lines below couldn't be
        // decrypted with the pair.
        NetworkManager.Instance.EncryptManager.Init("no key");
        Network.Next(Replies.Text("""{"status":200}"""));

        Log.Written += note;
        Game.Run(new ListApi { Request = { ids = "secret" } }.SendRequest());
        // Waits up to ten real seconds for a line and yields null after that, so a missing line
        // fails the comparison instead of hanging the test.
        string? NextLine() => lines.TryTake(out string? line, 10_000) ? pair.DecryptLines(line) : null;
        string?[] written = [NextLine(), NextLine()];
        // Has to come before the collection is disposed at the end of the method, or a later entry
        // would be added to a disposed one.
        Log.Written -= note;

        // The body {"status":200} has 14 bytes, and 0.03s is one frame. The lines are sorted
        // because their order of arrival isn't fixed; a space sorts before a bracket, which puts
        // the request first. The id "secret" appears in neither.
        Assert.Equal(
            ["[HTTP] Request path=/shop/list", "[HTTP][0.03s][14byte] Response path=/shop/list status=200"],
            written.Order(StringComparer.Ordinal));
    }

    /// <summary>An answer from a server whose clock is that many seconds ahead.</summary>
    Reply Dated(int ahead, int secondsOnTheWay) => async (request, abort) =>
    {
        var answer = await Replies.Success()(request, abort);
        // Stamped before the delay, so the date is already old by the time on the way when the
        // answer arrives. Fractions of a second are cut off.
        answer.Headers.Date = DateTimeOffset.FromUnixTimeSeconds(Game.Clock.GetUtcNow().ToUnixTimeSeconds() + ahead);
        await Task.Delay(TimeSpan.FromSeconds(secondsOnTheWay), Game.Clock, abort);
        return answer;
    };

    /// <summary>
    /// Stands in for the master data download. It starts at version 1, so an answer with
    /// masterVersion 2 triggers it, and it stays busy for the given number of frames.
    /// </summary>
    sealed class MasterData(List<string> trace, int frames = 0) : IApiDataHelper
    {
        int version = 1;

        public bool IsGetAllMasterDataApiRunning { get; private set; }

        public bool HasNewMasterVersion(int serverMasterVersion) => serverMasterVersion > version;

        public IEnumerator UpdateAllMasterData()
        {
            IsGetAllMasterDataApiRunning = true;
            yield return new WaitForFrames(frames);
            trace.Add("refreshed");
            // Raised before the running flag falls, so a call that waited for the flag finds no
            // newer version and doesn't download again.
            version = 2;
            IsGetAllMasterDataApiRunning = false;
        }
    }
}
