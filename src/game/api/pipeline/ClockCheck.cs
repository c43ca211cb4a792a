namespace Quillmoor.Api;

/// <summary>
/// Compares the machine's clock with the server's, from which all waits and events count. Made when a request goes out.
/// Each answer is dated, so a clock that is put right during play, or after a sleep, is noticed too.
/// </summary>
sealed class ClockCheck
{
    readonly DateTime asked = Time.MachineUtcNow;

    public void Compare(DateTimeOffset? answered)
    {
        if (answered is not { UtcDateTime: var date }) return;

        // The date lacks its fraction, and nobody knows how long the answer was on its way.
        var least = asked - date.AddSeconds(1);
        var most = Time.MachineUtcNow - date;
        // Rather a second late than early: a server refuses what isn't ready.
        if (Time.ClockError < least || Time.ClockError > most) Time.ClockError = most;
    }
}
