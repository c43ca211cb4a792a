/*
 * Makes a folder match a list of entries and rewrites only what changed. Pack plans all
 * fingerprints, deletes files that lost their entry, marks the stale ones unfinished in the
 * ledger, then has Write make them in parallel. The workers share the ledger and touch it under
 * its lock. A file gets its real fingerprint there only after it is written, so a run cut short
 * makes the rest again next time.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text;

namespace Quillmoor.Art;

/// <summary>What a run of the packer did.</summary>
public sealed record PackReport(int Files, int Written, int Removed);

/// <summary>Brings a folder up to date with a list of entries. A ledger in it remembers the fingerprint of each file.</summary>
sealed class Packer(string folder, DraftCache? cache = null)
{
    /// <summary>
    /// No fingerprint can equal this, since those are 64 hexadecimal digits.
    /// </summary>
    const string Unfinished = "unfinished";

    static readonly TimeSpan MostWorkToLose = TimeSpan.FromSeconds(5);

    string LedgerFile => Path.Combine(folder, "ledger.txt");

    /// <exception cref="InvalidDataException">Two of them would be one file.</exception>
    public PackReport Pack(IReadOnlyList<PackEntry> entries)
    {
        // File is in lower case, so "Cat" and "cat" on one shelf clash as well.
        if (entries.GroupBy(entry => entry.File).FirstOrDefault(makers => makers.Count() > 1) is { Key: var twin })
            throw new InvalidDataException($"Two recipes make '{twin}'. Give each a name of its own.");

        var planned = entries.AsParallel().ToDictionary(entry => entry.File, entry => entry.Fingerprint);
        var ledger = ReadLedger();
        var gone = ledger.Keys.Except(planned.Keys).ToList();
        foreach (string file in gone)
        {
            if (File.Exists(PathOf(file))) File.Delete(PathOf(file));
            ledger.Remove(file);
        }

        // A run that is cut short must leave no file that the ledger takes for fresh, and none that it doesn't know.
        bool IsFresh(string file) => ledger.GetValueOrDefault(file) == planned[file] && File.Exists(PathOf(file));
        // This must be a list before the next line, which overwrites the values that IsFresh
        // compares.
        var stale = entries.Where(entry => !IsFresh(entry.File)).ToList();
        foreach (var entry in stale) ledger[entry.File] = Unfinished;
        WriteLedger(ledger);

        var sinceLedger = Stopwatch.StartNew();
        // Entries whose drafts have the same fingerprint form one group, so the bytes are made
        // once and wrapped for each.
        var groups = stale.GroupBy(entry => entry.Draft.Value.Fingerprint);
        // Without buffering a worker takes one group at a time and keeps none waiting while
        // another core is idle.
        Parallel.ForEach(Partitioner.Create(groups, EnumerablePartitionerOptions.NoBuffering), OnePerCore, twins =>
        {
            Write(twins);
            lock (ledger)
            {
                foreach (var entry in twins) ledger[entry.File] = planned[entry.File];
                // This ends just the work on this group; its marks reach the disk with a later
                // write.
                if (sinceLedger.Elapsed < MostWorkToLose) return;
                WriteLedger(ledger);
                sinceLedger.Restart();
            }
        });
        BundleStore.WriteLists(PathOf(PackEntry.BundleFolder));
        WriteLedger(ledger);
        return new PackReport(entries.Count, stale.Count, gone.Count);
    }

    static ParallelOptions OnePerCore => new() { MaxDegreeOfParallelism = Environment.ProcessorCount };

    void Write(IEnumerable<PackEntry> twins)
    {
        var draft = twins.First().Draft.Value;
        byte[] made = cache?.FetchOrMake(draft) ?? draft.Make();
        foreach (var entry in twins)
        {
            var file = new FileInfo(PathOf(entry.File));
            file.Directory?.Create();
            File.WriteAllBytes(file.FullName, entry.Wrap(made));
        }
    }

    string PathOf(string file) => Path.Combine(folder, file);

    /// <summary>
    /// Splits at the first space only, so a file name may hold spaces. A line without a space, or
    /// with a name that IsSafe refuses, is passed over.
    /// </summary>
    Dictionary<string, string> ReadLedger() => (File.Exists(LedgerFile) ? File.ReadAllLines(LedgerFile) : [])
        .Select(line => line.Split(' ', 2))
        .Where(cells => cells is [_, var file] && BundleName.IsSafe(file))
        .ToDictionary(cells => cells[1], cells => cells[0]);

    void WriteLedger(Dictionary<string, string> ledger) =>
        WholeFile.Write(LedgerFile, Encoding.UTF8.GetBytes(string.Concat(ledger.Select(each => $"{each.Value} {each.Key}\n"))));
}
