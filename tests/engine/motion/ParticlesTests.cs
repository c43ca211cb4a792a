using static Quillmoor.Tests.Sketch;

namespace Quillmoor.Tests;

public sealed class ParticlesTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    // Each particle flies for half a second.
    [Theory]
    [InlineData(3, 0, 0, 0, 0.5f)]
    [InlineData(3, 0, 0, 400, 0.9f)]
    [InlineData(0, 10, 1000, 0, 1.5f)]
    [InlineData(3, 10, 1000, 400, 1.9f)]
    public void A_burst_and_a_stream_are_over_when_their_last_particle_is(int burst, float rate, float time, float after, float seconds)
    {
        Stage.Provide<ISpriteSource>(new AnyName(Flat(8, 8, Color.Black)));
        var particles = Box(null, "40 40").Add(new Particles
        {
            Src = "spark",
            Burst = burst,
            Rate = rate,
            Time = time,
            After = after,
            Life = new(500, 500),
        });

        int frames = stage.StepUntil(() => !particles.IsAlive);
        Assert.Equal(seconds, (float)frames / Time.TargetFrameRate, tolerance: 0.1f);
    }

    [Fact]
    public void A_stream_goes_on_by_the_frame_on_a_page_that_has_been_open_for_weeks()
    {
        const float Weeks = 20 * 24 * 3600;
        Stage.Provide<ISpriteSource>(new AnyName(Flat(8, 8, Color.Black)));
        var particles = Box(null, "40 40").Add(new Particles { Src = "spark", Rate = 10, Time = 1000, After = Weeks * 1000 });
        ((IAnimated)particles).Advance(Weeks);

        stage.StepUntil(() => !particles.IsAlive);
    }
}
