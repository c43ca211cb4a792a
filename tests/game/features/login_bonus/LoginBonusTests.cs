namespace Quillmoor.Tests;

public sealed class LoginBonusTests : CacheTest
{
    [Theory]
    [InlineData(LoginBonusType.Normal, 60, 1, 1, 25)]
    [InlineData(LoginBonusType.Normal, 60, 5, 1, 25)]
    [InlineData(LoginBonusType.Normal, 60, 6, 6, 30)]
    [InlineData(LoginBonusType.Normal, 60, 27, 26, 50)]
    [InlineData(LoginBonusType.Normal, 60, 60, 36, 60)]
    [InlineData(LoginBonusType.Normal, 31, 31, 11, 31)]
    [InlineData(LoginBonusType.Normal, 7, 7, 1, 7)]
    [InlineData(LoginBonusType.Rookie, 30, 28, 1, 30)]
    public void A_receipt_of_a_long_series_shows_five_whole_rows_with_today(LoginBonusType type, int days, int today, int first, int last)
    {
        var series = new LoginBonusDialogContext(Series(days, today, type: type)).Series;
        var shown = series.LoginBonusContents.Concat(series.SpecialLoginBonusContents.SelectMany(row => row.LoginBonusContents));

        Assert.Equal(Enumerable.Range(first, last - first + 1), shown.Select(day => day.Amount));
        Assert.Equal(today, Assert.Single(shown, day => day.IsCurrentReceive).Amount);
        Assert.Equal(today - first, shown.Count(day => day.IsReceived));
    }

    [Fact]
    public void Receipts_come_from_the_highest_priority_down_and_a_second_tap_skips_none()
    {
        var stack = new LoginBonusContext([Series(5, 1, priority: 5), Series(1, 1, priority: 1), Series(3, 1, priority: 3)]);
        List<int> seen = [];

        while (stack.KeepWaiting)
        {
            var shown = Assert.Single(stack.LoginBonusDialogs, dialog => dialog.IsShow);
            seen.Add(shown.Series.LoginBonusContents.Count);
            shown.Invoke("SelectOK");
            shown.Invoke("SelectOK");
        }

        Assert.Equal([5, 3, 1], seen);
    }

    [Fact]
    public void The_calendar_has_every_day_and_turns_through_the_series_by_priority()
    {
        var calendar = new LoginBonusViewContext([Series(days: 4, today: 1, priority: 5), Series(days: 60, today: 1, priority: 1)]);

        string[] presses = ["SelectPrev", "SelectNext", "SelectNext", "SelectPrev"];
        var daysShown = presses.Select(press =>
        {
            calendar.Invoke(press);
            return calendar.Series?.LoginBonusContents.Count;
        });

        Assert.Equal([60, 4, 4, 60], daysShown.ToList());
    }

    // Each day pays its own number.
    static LoginBonusReceiveResultModel Series(int days, int today, int priority = 0, LoginBonusType type = LoginBonusType.Normal) => new()
    {
        loginBonus = new() { type = type, priority = priority },
        receiveCount = today,
        loginBonusContents =
        [
            .. Enumerable.Range(1, days).Select(day =>
                new LoginBonusContentModel { order = day, gameObjectType = GameObjectType.Gold, gameObjectAmount = day }),
        ],
    };
}
