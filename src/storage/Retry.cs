namespace Quillmoor.Storage;

/// <summary>
/// A stick, a network folder or an ageing disk may fail once and read well a moment later. Only trouble that stays is damage.
/// </summary>
public static class Retry
{
    const int Attempts = 3;
    static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(100);

    /// <param name="mayPass">Whether this trouble could be over after a moment.</param>
    public static void Do(Action action, Predicate<Exception> mayPass) => Read(
        () =>
        {
            action();
            return true;
        },
        mayPass);

    /// <param name="mayPass">Whether this trouble could be over after a moment.</param>
    public static T Read<T>(Func<T> read, Predicate<Exception> mayPass)
    {
        for (int attempt = 1; ; attempt++)
        {
            try
            {
                return read();
            }
            catch (Exception trouble) when (attempt < Attempts && mayPass(trouble))
            {
                // By the real clock, whichever the game has: it is the disk that needs the time.
                using var never = new ManualResetEventSlim();
                never.Wait(Pause);
            }
        }
    }
}
