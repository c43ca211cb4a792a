/*
 * Checks what size a new window gets from the remembered one and the display.
 */
namespace Quillmoor.Tests;

public sealed class WindowSizeTests
{
    /// <summary>
    /// Where 600 by 900 does not fit, the height is nine tenths of the display's and the width 9/16
    /// of that, both cut to whole numbers: 768 gives 691, then 388.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 600, 900)]
    [InlineData(1366, 768, 388, 691)]
    [InlineData(800, 480, 243, 432)]
    [InlineData(640, 360, 182, 324)]
    public void A_window_opens_as_large_as_it_was_unless_the_display_is_too_small(int across, int down, int width, int height)
    {
        using var stage = new TestStage();
        new WindowSize(600, 900).Remember();
        new WindowSize(1920, 1050, IsMaximized: true).Remember();
        stage.Restart();

        Assert.Equal(new WindowSize(width, height, IsMaximized: true), WindowSize.RecallIn(new WindowSize(across, down)));
    }

    [Fact]
    public void The_first_window_has_the_same_share_of_a_large_display()
    {
        using var stage = new TestStage();
        Assert.Equal(new WindowSize(1093, 1944), WindowSize.RecallIn(new WindowSize(3840, 2160)));
    }
}
