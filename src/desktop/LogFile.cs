using System.Globalization;
using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>Keeps the logs of this run and the one before in files, and shows errors on the console as well.</summary>
sealed class LogFile : IDisposable
{
    public const string Name = "quillmoor.log";

    readonly TextWriter file;
    readonly Dictionary<string, long> thrownAt = [];

    public LogFile(string folder)
    {
        file = TextWriter.Synchronized(new StreamWriter(Open(folder)) { AutoFlush = true });
        Log.Written += Write;
        AppDomain.CurrentDomain.UnhandledException += WriteLastWords;
    }

    public void Dispose()
    {
        AppDomain.CurrentDomain.UnhandledException -= WriteLastWords;
        Log.Written -= Write;
        file.Dispose();
    }

    /// <summary>On Windows, a program that shows one of the logs may hold it. That is no reason not to play.</summary>
    static Stream Open(string folder)
    {
        string path = Path.Combine(Directory.CreateDirectory(folder).FullName, Name);
        try
        {
            if (File.Exists(path)) File.Move(path, Path.Combine(folder, "quillmoor.previous.log"), overwrite: true);
        }
        catch (Exception trouble) when (IsHeld(trouble))
        {
            // Then this run's log takes the place of the last.
        }
        try
        {
            // A saved game may come from a stranger, and its links lead to any file of the player's.
            if (new FileInfo(path).LinkTarget is not null) File.Delete(path);
            // Unbuffered, so that a line which the disk has refused is not tried again when the file is closed.
            return new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0);
        }
        catch (Exception trouble) when (IsHeld(trouble))
        {
            ErrorOutput.WriteLine($"This run has no log: {trouble.Message}");
            return Stream.Null;
        }
    }

    static bool IsHeld(Exception trouble) => trouble is IOException or UnauthorizedAccessException;

    void WriteLastWords(object sender, UnhandledExceptionEventArgs crash) =>
        Append($"error: The game has crashed. {crash.ExceptionObject}");

    void Write(LogEntry entry)
    {
        string line = entry.ToString();
        if (entry.Level == LogLevel.Error)
        {
            if (entry.Exception is not null && GoesOn(line)) return;
            ErrorOutput.WriteLine(line);
        }
        Append(line);
    }

    /// <summary>Whether the same was thrown a moment ago: what fails in every frame would fill the disk with its traces.</summary>
    bool GoesOn(string trace)
    {
        long now = Environment.TickCount64;
        lock (thrownAt)
        {
            foreach (var (earlier, last) in thrownAt)
                if (now - last >= 1000) thrownAt.Remove(earlier);
            bool goesOn = thrownAt.ContainsKey(trace);
            thrownAt[trace] = now;
            return goesOn;
        }
    }

    void Append(string line)
    {
        try
        {
            file.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{TimeProvider.System.GetLocalNow():yyyy-MM-dd HH:mm:ss.fff} {line}"));
        }
        catch (IOException)
        {
            // A full disk is no reason to stop playing. The line is lost, and the next one may find room again.
        }
    }
}
