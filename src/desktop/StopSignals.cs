using System.Runtime.InteropServices;

namespace Quillmoor.Desktop;

/// <summary>
/// Turns Ctrl+C, a closed terminal and the system's wish to stop into an orderly end. A second Ctrl+C ends the process at once.
/// </summary>
sealed class StopSignals : IDisposable
{
    readonly PosixSignalRegistration[] registrations;
    bool hasAsked;
    volatile bool isHoldingTheEnd;

    /// <param name="stop">Called on another thread.</param>
    public StopSignals(Action stop)
    {
        PosixSignal[] signals = [PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP];
        registrations = [.. signals.Select(signal => PosixSignalRegistration.Create(signal, Ask))];

        void Ask(PosixSignalContext signal)
        {
            // A closing terminal sends it itself, and has its shell send it again.
            signal.Cancel = !Interlocked.Exchange(ref hasAsked, true) || signal.Signal == PosixSignal.SIGHUP;
            // Windows ends the process as soon as this returns, unless it has ended by itself.
            bool mayNotReturn = OperatingSystem.IsWindows() && signal.Signal != PosixSignal.SIGINT;
            isHoldingTheEnd |= mayNotReturn;
            stop();
            if (mayNotReturn) Thread.CurrentThread.Join();
        }
    }

    public void Dispose()
    {
        // Windows takes no handler back while one of them runs, and that one runs until the process has ended.
        if (isHoldingTheEnd) return;
        foreach (var registration in registrations) registration.Dispose();
    }
}
