namespace Quillmoor.Shell;

/// <summary>Sorts out what is no crash: a line of the log without an exception, and a game that was only slow to answer.</summary>
static class SentryEventProcesser
{
    const string NotResponding = "Application not responding for at least 5000 ms.";

    public static Exception? Process(LogEntry entry) => entry.Exception is { Message: not NotResponding } crash ? crash : null;
}
