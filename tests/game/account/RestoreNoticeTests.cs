/*
 * Checks how the notice of a restored copy words its age.
 */
namespace Quillmoor.Tests;

public sealed class RestoreNoticeTests : HubTest
{
    /// <summary>
    /// A unit begins at two of its own and is cut, not rounded: 2879 minutes are 47 hours. Below
    /// two minutes it still says 2.
    /// </summary>
    [Theory]
    [InlineData(0, "2 minutes")]
    [InlineData(119, "119 minutes")]
    [InlineData(120, "2 hours")]
    [InlineData(48 * 60 - 1, "47 hours")]
    [InlineData(48 * 60, "2 days")]
    public void The_age_of_a_copy_is_told_in_the_unit_that_fits(int minutes, string age)
    {
        RestoreNotice.Note(Time.UtcNow.AddMinutes(-minutes));
        Game.Start(RestoreNotice.Instance.Show());

        var notice = Topmost<CommonDialogContext>(Hub.DialogContentParent);
        Assert.Equal(Texts.Get("RESTORED_TITLE"), notice.Title);
        Assert.Contains(age, notice.Text);
    }
}
