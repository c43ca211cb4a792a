namespace Quillmoor.Engine;

/// <summary>Second copies of the files that a player can't do without, made whenever the first is known to be good.</summary>
public sealed class SpareCopies
{
    public static SpareCopies Current => Stage.Service<SpareCopies>();

    /// <summary>Whether a copy has had to stand in, and the player has not been told yet.</summary>
    public bool WasUsed { get; set; }

    /// <summary>Whether something was damaged that no copy could stand in for, and the player has not been told yet.</summary>
    public bool WasLacking { get; set; }

    public static string PathOf(string file) => file + ".spare";

    /// <summary>If the disk refuses, the copy before stays.</summary>
    public static void Keep(string file)
    {
        string spare = PathOf(file);
        try
        {
            if (File.Exists(spare) && File.ReadAllBytes(spare).AsSpan().SequenceEqual(File.ReadAllBytes(file))) return;
            Copy(file, spare);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"No spare copy of {file} could be made: {trouble.Message}");
        }
    }

    /// <summary>Puts the copy in the place of a file that is damaged or gone. A damaged one is kept aside.</summary>
    /// <exception cref="IOException">The disk refuses.</exception>
    public void Restore(string file)
    {
        if (File.Exists(file)) SafeFile.KeepAside(file);
        Copy(PathOf(file), file);
        WasUsed = true;
        Log.Warning($"{file} was damaged or missing. Its spare copy has taken its place.");
    }

    // File.Copy, because it hands on who may read the file.
    static void Copy(string from, string to)
    {
        string draft = to + ".new";
        File.Copy(from, draft, overwrite: true);
        using (var written = new FileStream(draft, FileMode.Open, FileAccess.Write)) written.Flush(flushToDisk: true);
        File.Move(draft, to, overwrite: true);
    }
}
