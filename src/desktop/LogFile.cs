using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>Keeps the log of the latest run in a file, and shows errors on the console as well.</summary>
sealed class LogFile : IDisposable
{
    readonly TextWriter file;
    string? lastError;

    public LogFile(string folder)
    {
        string path = Path.Combine(Directory.CreateDirectory(folder).FullName, "quillmoor.log");
        var stream = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite);
        file = TextWriter.Synchronized(new StreamWriter(stream) { AutoFlush = true });
        Log.Written += Write;
    }

    public void Dispose()
    {
        Log.Written -= Write;
        file.Dispose();
    }

    void Write(LogEntry entry)
    {
        if (entry.Level == LogLevel.Error)
        {
            // What fails in every frame would fill the disk with one and the same trace.
            if (Interlocked.Exchange(ref lastError, entry.Message) == entry.Message && entry.Exception is not null) return;
            Console.Error.WriteLine(entry);
        }

        try
        {
            file.WriteLine(entry);
        }
        catch (IOException)
        {
            // A full disk is no reason to stop playing.
            Log.Written -= Write;
        }
    }
}
