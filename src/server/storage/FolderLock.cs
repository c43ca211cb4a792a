namespace Quillmoor.Server;

/// <summary>Keeps a second game or server out of a data folder: each would save over what the other has saved.</summary>
public static class FolderLock
{
    /// <summary>Holds until the result is disposed, or the process ends in whatever way.</summary>
    /// <exception cref="FolderInUseException">Another has the folder.</exception>
    public static IDisposable Take(string folder)
    {
        string path = Path.Combine(Directory.CreateDirectory(folder).FullName, "lock");
        try
        {
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (IOException) when (File.Exists(path) && CanWriteTo(folder))
        {
            throw new FolderInUseException(folder);
        }
    }

    // A lock that is held and a disk that is read-only throw the same exception.
    static bool CanWriteTo(string folder)
    {
        string probe = Path.Combine(folder, "lock.probe");
        try
        {
            File.Delete(probe);
            File.Create(probe, bufferSize: 1, FileOptions.DeleteOnClose).Dispose();
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }
}

public sealed class FolderInUseException(string folder) : IOException($"Quillmoor is already running on {folder}.");
