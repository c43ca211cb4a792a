namespace Quillmoor.Engine;

/// <summary>
/// Steps a stage as fast as it can, on a manual clock. While a job is under way, clock and frames stand still,
/// so that a call takes one frame however slow the machine is.
/// </summary>
public sealed class ManualDrive(Stage stage, ManualClock clock)
{
    /// <summary>A job that takes longer than this, in the real world, hangs.</summary>
    const int PatienceMilliseconds = 60_000;

    public void Step()
    {
        WaitForJobs();
        float seconds = 1f / Time.TargetFrameRate;
        clock.Advance(TimeSpan.FromSeconds(seconds));
        WaitForJobs();
        stage.Step(seconds);
    }

    void WaitForJobs()
    {
        if (Stage.Find<Jobs>() is not { } jobs) return;
        long limit = Environment.TickCount64 + PatienceMilliseconds;

        // A job that sleeps on our clock, like a slow answer, ends only if the frames go on.
        while (jobs.Working > clock.Sleepers)
        {
            if (Environment.TickCount64 > limit) throw new TimeoutException("A job has not ended within a minute.");
            jobs.WaitForAny(milliseconds: 2);
        }
    }
}
