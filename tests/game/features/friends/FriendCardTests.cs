namespace Quillmoor.Tests;

public sealed class FriendCardTests : BoxTest
{
    const int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

    [Theory]
    [InlineData(-5, "FRIEND_TEXT47", 0)]
    [InlineData(59, "FRIEND_TEXT47", 59)]
    [InlineData(Minute, "FRIEND_TEXT48", 1)]
    [InlineData(Hour - 1, "FRIEND_TEXT48", 59)]
    [InlineData(Day - 1, "FRIEND_TEXT49", 23)]
    [InlineData(30 * Day - 1, "FRIEND_TEXT50", 29)]
    [InlineData(30 * Day, "FRIEND_TEXT51", 0)]
    public void The_last_visit_is_told_in_its_largest_whole_unit(int secondsAgo, string key, int count)
    {
        var card = new FriendCardContext(new() { lastAccessAt = WireTime.Format(Time.UtcNow.AddSeconds(-secondsAgo)) });
        Assert.EndsWith(" " + Texts.Format(key, count), card.FRIEND_TEXT11);
    }

    [Fact]
    public void An_unreadable_date_and_a_leader_that_the_tables_lack_are_left_off_the_card()
    {
        var card = new FriendCardContext(new() { name = "Pip", lastAccessAt = "soon", leaderMonsterId = 999 });
        Assert.Equal(("Pip", "", false), (card.Name, card.FRIEND_TEXT11, card.HasMonster));
    }
}
