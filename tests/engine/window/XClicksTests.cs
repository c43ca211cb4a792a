/*
 * Reports three presses twice, first from the mouse itself and then late, and expects the second
 * report to be news only where the first was not taken.
 */
namespace Quillmoor.Tests;

public sealed class XClicksTests
{
    [Fact]
    public void Each_press_counts_once_however_late_the_window_manager_lets_it_through()
    {
        const int Left = 1;
        Assert.True(XClicks.IsNews((1, Left), isFromMouseItself: true, isTaken: false));
        Assert.True(XClicks.IsNews((2, Left), isFromMouseItself: true, isTaken: true));
        Assert.True(XClicks.IsNews((3, Left), isFromMouseItself: true, isTaken: true));

        // The first has only given the window the keyboard.
        Assert.True(XClicks.IsNews((1, Left), isFromMouseItself: false, isTaken: true));
        // All three came from the mouse before this, so remembering only the latest press would
        // not do.
        Assert.False(XClicks.IsNews((2, Left), isFromMouseItself: false, isTaken: true));
        Assert.False(XClicks.IsNews((3, Left), isFromMouseItself: false, isTaken: true));
    }
}
