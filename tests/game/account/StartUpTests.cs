/*
 * Runs the checks made before the title against a prepared network and shell. The coroutines are
 * started, not run to their end, because they wait at a dialog until `Answer` presses it; `Finish`
 * then sees them through. The number of requests sent tells how often a check tried again.
 */
namespace Quillmoor.Tests;

public sealed class StartUpTests : NetworkTest
{
    [Theory]
    [InlineData(270, true)]
    [InlineData(-270, true)]
    [InlineData(271, false)]
    [InlineData(-271, false)]
    public void The_clock_may_be_four_and_a_half_minutes_off(int seconds, bool passes)
    {
        // A tenth of a second inwards, because a frame passes before the answer is read.
        Network.Next(ServerTime(Time.UtcNow.AddSeconds(seconds - Math.Sign(seconds) * 0.1)));
        // Answers once the queue is empty. The time is read anew at each request, so a second
        // check passes after the dialog.
        Network.Usually = (request, abort) => ServerTime(Time.UtcNow)(request, abort);

        var check = GlobalCoroutine.Instance.StartCoroutine(StartUp.CheckClock());
        if (!passes) Answer(TextStringManager.GetTimeErrorText());
        Finish(check);

        Assert.Equal(passes ? 1 : 2, Network.Sent.Count);
    }

    /// <summary>
    /// Only refusals count towards a dialog: four of them after four silences open none, ten open
    /// two. The request on top of both is the one that succeeds.
    /// </summary>
    [Theory]
    [InlineData(4, 0, 0)]
    [InlineData(4, 4, 0)]
    [InlineData(5, 0, 1)]
    [InlineData(9, 0, 1)]
    [InlineData(10, 0, 2)]
    public void Every_fifth_refusal_of_the_config_is_told(int refusals, int silences, int dialogs)
    {
        Network.Next(Enumerable.Repeat(Replies.Unreachable, silences));
        Network.Next(Enumerable.Repeat(Replies.Error(ErrorType.Notify), refusals));

        var fetch = GlobalCoroutine.Instance.StartCoroutine(StartUp.FetchOperationConfig());
        for (int i = 0; i < dialogs; i++) Answer(TextStringManager.GetInitializeErrorText());
        Finish(fetch);

        Assert.Equal((dialogs, refusals + silences + 1), (Shell.Dialogs.Count, Network.Sent.Count));
    }

    /// <summary>
    /// The stage's clock stands between the first two dates. Only the first two commas divide the
    /// setting, so the text may have its own, and `&lt;NewLine&gt;` becomes a line break. A date
    /// that cannot be read or a missing text shows nothing.
    /// </summary>
    [Theory]
    [InlineData(true, "2029-12-31,2030-01-02,Mind<NewLine>the gap, please", "Mind\nthe gap, please")]
    [InlineData(false, "2029-12-31,2030-01-02,Mind", null)]
    [InlineData(true, "2030-01-02,2030-01-03,Mind", null)]
    [InlineData(true, "soon,2030-01-02,Mind", null)]
    [InlineData(true, "2029-12-31,2030-01-02", null)]
    public void The_warning_shows_abroad_and_in_its_period(bool isInternational, string setting, string? shown)
    {
        Stage.Provide(new GameSettings { IsInternational = isInternational });
        Caches.Master.SetOperationConfigs([new() { key = "TITLE_WARNING_MESSAGE", value = setting }]);

        TitleWarning.Show();

        Assert.Equal(shown, Shell.OpenDialog?.text);
    }

    static Reply ServerTime(DateTime now) => Replies.Success(FormattableString.Invariant($$"""{"now":"{{now:O}}"}"""));
}
