using System.Runtime.InteropServices;

namespace Quillmoor.Desktop;

/// <summary>Turns Ctrl+C and the system's wish to stop into an orderly end. A second signal ends the process at once.</summary>
sealed class StopSignals : IDisposable
{
    readonly PosixSignalRegistration[] registrations;
    bool hasAsked;

    /// <param name="stop">Called on another thread.</param>
    public StopSignals(Action stop)
    {
        registrations = [PosixSignalRegistration.Create(PosixSignal.SIGINT, Ask), PosixSignalRegistration.Create(PosixSignal.SIGTERM, Ask)];

        void Ask(PosixSignalContext signal)
        {
            signal.Cancel = !Interlocked.Exchange(ref hasAsked, true);
            stop();
        }
    }

    public void Dispose()
    {
        foreach (var registration in registrations) registration.Dispose();
    }
}
