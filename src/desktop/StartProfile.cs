using System.Runtime;

namespace Quillmoor.Desktop;

/// <summary>
/// Most of a start is compiling. The runtime notes what this start needs, and has another core do that in the next.
/// The very first goes by the notes of a start that the build has made.
/// </summary>
static class StartProfile
{
    const string FileName = "start.profile";

    public static void CompileAhead(string cache)
    {
        try
        {
            string folder = Directory.CreateDirectory(cache).FullName;
            string notes = Path.Combine(folder, FileName);
            string shipped = Path.Combine(AppContext.BaseDirectory, FileName);
            // Notes are good for just the code that was noted, so those of an earlier build help nobody.
            if (File.GetLastWriteTimeUtc(shipped) > File.GetLastWriteTimeUtc(notes)) File.Copy(shipped, notes, overwrite: true);
            ProfileOptimization.SetProfileRoot(folder);
            ProfileOptimization.StartProfile(FileName);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            // Without a cache the game only starts more slowly.
        }
    }
}
