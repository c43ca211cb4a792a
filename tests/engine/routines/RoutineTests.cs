using System.Runtime.CompilerServices;

namespace Quillmoor.Tests;

public sealed class RoutineTests : IDisposable
{
    readonly TestStage stage = new();
    readonly List<string> told = [];

    public void Dispose() => stage.Dispose();

    IEnumerator Tell(string name, params object?[] waits)
    {
        try
        {
            told.Add(name);
            foreach (object? wait in waits) yield return wait is Func<object?> late ? late() : wait;
            told.Add($"{name} ends");
        }
        finally
        {
            told.Add($"{name} cleans up");
        }
    }

    [Fact]
    public void The_first_step_runs_in_the_start_call_and_nesting_costs_no_frame()
    {
        stage.Start(Tell("outer", Tell("quick"), Tell("slow", [null])));
        Assert.Equal(["outer", "quick", "quick ends", "quick cleans up", "slow"], told);
        stage.Steps();
        Assert.Equal(["slow ends", "slow cleans up", "outer ends", "outer cleans up"], told[5..]);
    }

    [Fact]
    public void Stopping_cleans_up_from_the_inside_out()
    {
        var outer = stage.Start(Tell("outer", Tell("inner", () => stage.Start(Tell("started", [null])))));
        told.Clear();
        outer.Stop();
        stage.Steps(2);
        Assert.Equal(["started cleans up", "inner cleans up", "outer cleans up"], told);
    }

    [Fact]
    public void A_routine_stopped_from_inside_its_own_step_ends_at_its_next_wait()
    {
        Coroutine? self = null;
        self = stage.Start(Tell("outer", null, Tell("inner", object? () =>
        {
            self?.Stop();
            return Tell("never");
        })));
        stage.Steps(3);
        Assert.Equal(["outer", "inner", "inner cleans up", "outer cleans up"], told);
    }

    [Fact]
    public void A_wait_that_is_given_up_ends_its_chain_there_but_not_who_waits_for_that()
    {
        var promise = new Promise();
        var outer = stage.Start(Tell("outer", Tell("inner", promise)));
        stage.Start(Tell("other", outer));
        stage.Steps();
        told.Clear();
        promise.IsGivenUp = true;
        stage.Steps();
        Assert.Equal(["inner cleans up", "outer cleans up", "other ends", "other cleans up"], told);
    }

    sealed class Promise : IWait
    {
        public bool KeepWaiting => true;
        public bool IsGivenUp { get; set; }
    }

    [Fact]
    public void An_error_ends_its_chain_and_no_other()
    {
        stage.Start(Tell("outer", Tell("inner", null, object? () => throw new FormatException())));
        stage.Start(Tell("other", [null]));
        stage.Steps();
        Assert.IsType<FormatException>(stage.TakeException());
        Assert.Equal(["inner cleans up", "outer cleans up", "other ends", "other cleans up"], told[3..]);
    }

    [Fact]
    public void A_routine_that_has_ended_is_not_kept_in_memory_by_its_host()
    {
        var routine = StartOne();
        stage.Steps(2);
        GC.Collect();
        Assert.False(routine.IsAlive);

        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference StartOne()
        {
            var started = Tell("brief", [null]);
            stage.Start(started);
            return new WeakReference(started);
        }
    }

    [Theory]
    [InlineData(1, false, 30)]
    [InlineData(2, false, 15)]
    [InlineData(2, true, 30)]
    public void A_second_lasts_as_the_time_scale_says(float scale, bool real, int frames)
    {
        Time.Scale = scale;
        Assert.Equal(frames, stage.Run(Tell("wait", new WaitForSeconds(1, real))));
    }

    [Fact]
    public void A_job_takes_one_frame_unless_it_sleeps_on_the_clock()
    {
        Assert.Equal(1, stage.Run(Tell("busy", Job.Await(Task.Delay(TimeSpan.FromMilliseconds(50), TimeProvider.System)))));
        Assert.Equal(30, stage.Run(Tell("slow", Job.Await(Task.Delay(TimeSpan.FromSeconds(0.99), stage.Clock)))));
    }
}
