namespace Quillmoor.Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>One line of the log. With an <paramref name="Exception"/> it is a mistake in code, which fails any test or play.</summary>
public sealed record LogEntry(LogLevel Level, string Message, Exception? Exception = null)
{
    /// <summary>A text or picture was asked for that doesn't exist. The game goes on, but a play fails.</summary>
    public bool IsMissingContent { get; init; }

    public override string ToString() => $"{Level.ToString().ToLowerInvariant()}: {Exception?.ToString() ?? Message}";
}

/// <summary>What the game has to tell its makers. Any thread may write; the program decides where it goes.</summary>
public static class Log
{
    public static event Action<LogEntry>? Written;

    public static void Info(string message) => Written?.Invoke(new(LogLevel.Info, message));

    public static void Warning(string message) => Written?.Invoke(new(LogLevel.Warning, message));

    public static void Error(string message) => Written?.Invoke(new(LogLevel.Error, message));

    public static void MissingContent(string message) => Written?.Invoke(new(LogLevel.Error, message) { IsMissingContent = true });

    public static void Exception(Exception exception) => Written?.Invoke(new(LogLevel.Error, exception.Message, exception));

    /// <summary>Runs code of others from the frame loop: whatever it throws is logged, and the rest of the frame goes on.</summary>
    public static bool Guard<T>(T subject, Action<T> action)
    {
        try
        {
            action(subject);
            return true;
        }
        catch (Exception exception)
        {
            Exception(exception);
            return false;
        }
    }
}
