namespace Quillmoor.Tests;

public sealed class FramePacerTests
{
    [Fact]
    public void A_rest_after_a_frame_that_has_come_early_makes_up_for_none()
    {
        var pacer = new FramePacer();
        pacer.WaitForFrame(framesPerSecond: 1); // Without a window's events there is nothing to wait for.
        pacer.Rest(framesPerSecond: 1, milliseconds: 0);
        Assert.True(pacer.IsOnTime);
    }
}
