using System.Globalization;
using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>Keeps the logs of this run and the one before in files, and shows errors on the console as well.</summary>
sealed class LogFile : IDisposable
{
    readonly TextWriter file;
    string? lastError;

    public LogFile(string folder)
    {
        string path = Path.Combine(Directory.CreateDirectory(folder).FullName, "quillmoor.log");
        if (File.Exists(path)) File.Move(path, Path.Combine(folder, "quillmoor.previous.log"), overwrite: true);
        // Unbuffered, so that a line which the disk has refused is not tried again when the file is closed.
        var stream = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0);
        file = TextWriter.Synchronized(new StreamWriter(stream) { AutoFlush = true });
        Log.Written += Write;
        AppDomain.CurrentDomain.UnhandledException += WriteLastWords;
    }

    public void Dispose()
    {
        AppDomain.CurrentDomain.UnhandledException -= WriteLastWords;
        Log.Written -= Write;
        file.Dispose();
    }

    void WriteLastWords(object sender, UnhandledExceptionEventArgs crash) =>
        Append($"error: The game has crashed. {crash.ExceptionObject}");

    void Write(LogEntry entry)
    {
        if (entry.Level == LogLevel.Error)
        {
            // What fails in every frame would fill the disk with one and the same trace.
            if (Interlocked.Exchange(ref lastError, entry.Message) == entry.Message && entry.Exception is not null) return;
            ErrorOutput.WriteLine(entry.ToString());
        }
        Append(entry.ToString());
    }

    void Append(string line)
    {
        try
        {
            file.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{TimeProvider.System.GetLocalNow():yyyy-MM-dd HH:mm:ss.fff} {line}"));
        }
        catch (IOException)
        {
            // A full disk is no reason to stop playing.
            Log.Written -= Write;
        }
    }
}
