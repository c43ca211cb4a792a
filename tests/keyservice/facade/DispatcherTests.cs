/*
 * Checks that work handed to the dispatcher runs on the captured main thread, with its exceptions
 * thrown in the caller, and that log levels map to the engine's logs. The dispatcher keeps its
 * captured thread in static state, which the second test has to forget first.
 */
using Microsoft.Extensions.Logging;
using Nimbrel.Adapter;

namespace Quillmoor.KeyService.Tests;

public class DispatcherTests : SdkTest
{
    [Fact]
    public async Task Work_runs_on_the_main_thread_and_throws_in_the_caller()
    {
        Assert.True(MainThreadDispatcher.Run(() => App.Main.IsCurrent));
        // Called from the main thread itself, Run must not wait for that same thread, or it would
        // deadlock.
        Assert.True(await App.Main.Run(() => MainThreadDispatcher.Run(() => App.Main.IsCurrent)));
        Fails<TimeoutException>("late", () => MainThreadDispatcher.Run(() => throw new TimeoutException("late")));
    }

    [Fact]
    public async Task Until_a_thread_with_a_context_is_captured_work_runs_on_the_spot()
    {
        MainThreadDispatcher.Forget();
        // A pool thread has no synchronization context, so this capture takes no effect and the
        // work stays on the calling thread.
        await Task.Run(MainThreadDispatcher.Capture);
        Assert.Same(Thread.CurrentThread, MainThreadDispatcher.Run(() => Thread.CurrentThread));
    }

    [Fact]
    public void Each_level_goes_to_its_log_or_nowhere()
    {
        var logger = new EngineLoggerFactory(LogLevel.Information).CreateLogger("Moor");
        // Of the seven levels four leave a line: Trace and Debug lie below the minimum, None
        // writes nothing, and Critical shares the error log.
        foreach (var level in Enum.GetValues<LogLevel>()) logger.Log(level, "{Level}", level);
        Assert.Equal(
            [
                "info: [Nimbrel/Moor] Information",
                "warning: [Nimbrel/Moor] Warning",
                "error: [Nimbrel/Moor] Error",
                "error: [Nimbrel/Moor] Critical",
            ],
            App.Lines);
    }
}
