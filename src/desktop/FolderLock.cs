namespace Quillmoor.Desktop;

/// <summary>Keeps a second copy of the game out of a data folder: each would save its own preferences, and key, over the other's.</summary>
static class FolderLock
{
    /// <summary>Holds until the result is disposed, or the process ends in whatever way.</summary>
    /// <exception cref="IOException">Another game has the folder.</exception>
    public static IDisposable Take(string folder)
    {
        string path = Path.Combine(Directory.CreateDirectory(folder).FullName, "lock");
        try
        {
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (IOException) when (File.Exists(path))
        {
            throw new IOException($"{Launch.Title} is already running on {folder}.");
        }
    }
}
