/*
 * Removes the seed file and each entry beside it whose name begins with the seed file's name, for
 * every path that InterimDeviceBoundKeyProvider gives. DeleteIfPresent runs each path and each
 * entry as an attempt of its own and gathers the exceptions in one list. It throws only at the
 * end, so a caller hears of a failure after the other entries have been tried.
 */
using System.Runtime.ExceptionServices;

namespace Nimbrel.Storage;

/// <summary>Deletes the seed file wherever it may lie, with the drafts of interrupted writes. One failure doesn't spare the rest.</summary>
sealed class InterimSeedFileCleaner(Action<string> deleteFile) : ILegacySeedCleaner
{
    readonly Action<string> deleteFile = deleteFile ?? throw new ArgumentNullException(nameof(deleteFile));

    public InterimSeedFileCleaner() : this(File.Delete) { }

    public void DeleteIfPresent()
    {
        List<Exception> failures = [];
        // The outer attempt catches a failed listing, the inner one a failed deletion, so an
        // unreadable directory costs only its own path.
        foreach (string path in InterimDeviceBoundKeyProvider.SeedFilePaths())
            Attempt(() =>
            {
                foreach (string entry in EntriesNamedAfter(path)) Attempt(() => Delete(entry));
            });
        if (InterimDeviceBoundKeyProvider.HasUnresolvedSeedDirectory())
            failures.Add(new IOException(
                "The Android no-backup directory could not be resolved, so an interim DEK seed may still be present there."));

        // A lone failure keeps its type and stack trace.
        if (failures is [var only]) ExceptionDispatchInfo.Throw(only);
        if (failures.Count > 1) throw new AggregateException("One or more interim DEK seed files could not be removed.", failures);

        void Attempt(Action step)
        {
            try
            {
                step();
            }
            catch (Exception failure)
            {
                failures.Add(failure);
            }
        }
    }

    /// <summary>
    /// The asterisk matches the seed file itself and also SeedFile's drafts, which add a GUID and
    /// ".tmp" to its name. A missing directory counts as already clean.
    /// </summary>
    static string[] EntriesNamedAfter(string path) =>
        Path.GetDirectoryName(path) is { } directory && Directory.Exists(directory)
            ? Directory.GetFileSystemEntries(directory, Path.GetFileName(path) + "*")
            : [];

    void Delete(string entry)
    {
        deleteFile(entry);
        // A deletion that returns without an error isn't taken as proof.
        if (Path.Exists(entry)) throw new IOException($"The interim DEK seed file still exists after deletion: {entry}");
    }
}
