namespace Quillmoor.Storage;

/// <summary>
/// Good copies of one file, of different ages: some damage shows at once, and some only days later. Whoever owns the file makes a new
/// one when it has proven good, never merely because it could be read.
/// </summary>
public sealed class SpareCopies(string file, TimeProvider clock)
{
    /// <summary>A copy that gives way to a newer one moves on to the next place, if what lies there is older than this.</summary>
    static readonly (string Ending, TimeSpan Age)[] Places =
    [
        (".spare", TimeSpan.Zero),
        (".spare-earlier", TimeSpan.FromMinutes(30)),
        (".spare-day", TimeSpan.FromDays(1)),
        (".spare-week", TimeSpan.FromDays(7)),
    ];

    /// <summary>Those that there are, the newest first.</summary>
    public IEnumerable<string> Files => Enumerable.Range(0, Places.Length).Select(PathOf).Where(File.Exists);

    /// <summary>Copies the file, unless that would only make a third copy of the same.</summary>
    /// <exception cref="IOException">The disk refuses. The copies are what they were.</exception>
    public void Keep()
    {
        byte[] content = File.ReadAllBytes(file);
        if (Files.Take(2).Count(copy => File.ReadAllBytes(copy).AsSpan().SequenceEqual(content)) == 2) return;
        // File.Copy, because it hands on who may read the file.
        Keep(draft => File.Copy(file, draft));
    }

    /// <param name="write">Writes a copy under the name that it is given.</param>
    /// <exception cref="IOException">The disk refuses. The copies are what they were.</exception>
    public void Keep(Action<string> write)
    {
        string draft = PathOf(0) + ".new";
        // Somebody may have deleted it, while the file in it is still open and whole.
        if (Path.GetDirectoryName(draft) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        File.Delete(draft);
        try
        {
            write(draft);
            FlushToDisk(draft);
            File.SetLastWriteTimeUtc(draft, clock.GetUtcNow().UtcDateTime);
            MoveOn(0);
            SafeFile.Move(draft, PathOf(0));
        }
        finally
        {
            // Still there if the disk has refused, which may be full.
            File.Delete(draft);
        }
    }

    /// <summary>Puts one of the copies in the place of the file, which is kept aside if it is still there.</summary>
    /// <param name="companions">The endings of files that belong to it and go with it.</param>
    /// <exception cref="IOException">The disk refuses.</exception>
    public void Restore(string copy, params string[] companions)
    {
        string draft = file + ".new";
        File.Delete(draft);
        try
        {
            File.Copy(copy, draft);
            FlushToDisk(draft);
            SafeFile.KeepAside(file, companions);
            SafeFile.Move(draft, file);
        }
        finally
        {
            File.Delete(draft);
        }
    }

    /// <summary>Changes or deletes every copy, and none becomes any younger by it.</summary>
    public void Change(Action<string> change)
    {
        foreach (string copy in Files)
        {
            var made = File.GetLastWriteTimeUtc(copy);
            change(copy);
            if (File.Exists(copy)) File.SetLastWriteTimeUtc(copy, made);
        }
    }

    /// <summary>For what the player has deleted: also what was kept aside of the file goes.</summary>
    public void Delete()
    {
        foreach (string copy in Files) File.Delete(copy);
        foreach (string aside in SafeFile.KeptAside(file)) File.Delete(aside);
    }

    void MoveOn(int place)
    {
        int next = place + 1;
        if (!File.Exists(PathOf(place)) || next == Places.Length || !IsOlder(next, Places[next].Age)) return;
        MoveOn(next);
        SafeFile.Move(PathOf(place), PathOf(next));
    }

    // A copy that is missing counts as very old, and so does one from the future: the clock has been put right since.
    bool IsOlder(int place, TimeSpan limit)
    {
        var age = clock.GetUtcNow().UtcDateTime - File.GetLastWriteTimeUtc(PathOf(place));
        return age > limit || age < TimeSpan.Zero;
    }

    string PathOf(int place) => file + Places[place].Ending;

    static void FlushToDisk(string draft)
    {
        using var written = new FileStream(draft, FileMode.Open, FileAccess.Write);
        written.FlushForGood();
    }
}
