/*
 * Checks when the game asks for a store review and which reminders it shows. Both depend on
 * elapsed time, so the tests move the clock by days, or let seconds of play pass, and then look at
 * the open dialog or the list of shown reminders.
 */
namespace Quillmoor.Tests;

public class PromptTests : NetworkTest
{
    const string Store = "https://store.example/quillmoor";

    /// <summary>
    /// A month from the last of January ends on the last of February, 28 days later. One hour short
    /// of that asks nothing and one hour past it asks. Minus 600 hours is 25 days less, only three
    /// days after the first review, yet the rare occasion asks regardless.
    /// </summary>
    [Theory]
    [InlineData(-1, false, false)]
    [InlineData(1, false, true)]
    [InlineData(-600, true, true)]
    public void A_review_is_asked_for_once_a_month_unless_the_occasion_is_rare(int hoursPastTheMonth, bool isRare, bool asks)
    {
        Stage.Provide(GameSettings.Current with { StorePageUrl = Store });
        Game.Clock.Advance(TimeSpan.FromDays(30));
        StoreReviewManager.Review(StoreReviewTiming.GachaRainbow, ignoreLastStoreReviewTime: false);
        Answer(Texts.Get("SYSTEM_MESSAGE57"));
        Game.Seconds(0.1f);
        Assert.Equal([new Uri(Store)], OpenedLinks);

        // From the last of January to the last of February.
        Game.Clock.Advance(TimeSpan.FromDays(28, hoursPastTheMonth));
        StoreReviewManager.Review(StoreReviewTiming.CompleteHardDungeon, isRare);
        Game.Seconds(0.7f);
        Assert.Equal(asks, Shell.OpenDialog is not null);
    }

    /// <summary>
    /// No StorePageUrl is provided here, and that outweighs even the flag that ignores the last
    /// review's time.
    /// </summary>
    [Fact]
    public void A_game_that_is_in_no_store_asks_for_no_review()
    {
        StoreReviewManager.Review(StoreReviewTiming.HomeRaremon, ignoreLastStoreReviewTime: true);
        Game.Seconds(1);
        Assert.Null(Shell.OpenDialog);
    }

    [Fact]
    public void A_review_that_was_asked_for_while_the_clock_was_ahead_counts_from_its_correction()
    {
        Stage.Provide(GameSettings.Current with { StorePageUrl = Store });
        // A stored time in the future would block reviews until 2099. The first request asks
        // nothing but makes the month count from the present, so the one 31 days later asks.
        Preferences.SetString("LastStoreReviewTime", "01/01/2099 00:00:00");
        StoreReviewManager.Review(StoreReviewTiming.GachaRainbow, ignoreLastStoreReviewTime: false);
        Game.Seconds(1);
        Assert.Null(Shell.OpenDialog);

        Game.Clock.Advance(TimeSpan.FromDays(31));
        StoreReviewManager.Review(StoreReviewTiming.GachaRainbow, ignoreLastStoreReviewTime: false);
        Game.Seconds(1);
        Assert.NotNull(Shell.OpenDialog);
    }

    /// <summary>
    /// Stamina at 3 seconds replaces stamina at 1, while egg at 0 is already over and leaves egg at
    /// 2 in place. The egg therefore comes first. The last stamina reminder is cancelled before its
    /// second has passed.
    /// </summary>
    [Fact]
    public void A_reminder_replaces_the_earlier_one_of_its_kind_unless_its_time_is_over()
    {
        List<string> reminders = [];
        Stage.Provide<IReminderDisplay>(new Display(reminders));
        LocalNotificationWrapper.ReserveStaminaNotification(1);
        LocalNotificationWrapper.ReserveStaminaNotification(3);
        LocalNotificationWrapper.ReserveEggNotification(2);
        LocalNotificationWrapper.ReserveEggNotification(0);
        Game.Seconds(4);
        LocalNotificationWrapper.ReserveStaminaNotification(1);
        LocalNotificationWrapper.CancelStaminaNotification();
        Game.Seconds(2);

        Assert.Equal(["egg", "stamina"], reminders);
    }

    sealed class Display(List<string> shown) : IReminderDisplay
    {
        public bool TryShow(Reminder reminder)
        {
            shown.Add(reminder.Kind);
            return true;
        }

        public void Clear() => shown.Clear();
    }
}
