namespace Quillmoor.Tests;

public sealed class WindowSizeTests
{
    [Theory]
    [InlineData(1920, 1080, 600, 900)]
    [InlineData(1366, 768, 388, 691)]
    public void A_window_opens_as_large_as_it_was_unless_the_display_is_too_small(int across, int down, int width, int height)
    {
        using var stage = new TestStage();
        new WindowSize(600, 900).Remember();
        new WindowSize(1920, 1050, IsMaximized: true).Remember();
        stage.Restart();

        Assert.Equal(new WindowSize(width, height, IsMaximized: true), WindowSize.Recall(across, down));
    }
}
