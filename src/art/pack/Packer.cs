using System.Collections.Concurrent;

namespace Quillmoor.Art;

/// <summary>What a run of the packer did.</summary>
public sealed record PackReport(int Files, int Written, int Removed);

/// <summary>Brings a folder up to date with a list of entries. A ledger in it remembers the fingerprint of each file.</summary>
sealed class Packer(string folder, DraftCache? cache = null)
{
    string LedgerFile => Path.Combine(folder, "ledger.txt");

    public PackReport Pack(IReadOnlyList<PackEntry> entries)
    {
        var ledger = ReadLedger();
        Parallel.ForEach(entries, entry => _ = entry.Draft.Value);
        var stale = entries.Where(entry => !IsFresh(entry, ledger)).ToList();
        var gone = ledger.Keys.Except(entries.Select(entry => entry.File)).ToList();

        // A run that is cut short must leave no file that the ledger takes for fresh.
        WriteLedger(ledger.Keys.Except(stale.Select(entry => entry.File)).Select(file => (file, ledger[file])));
        foreach (string file in gone.Select(PathOf).Where(File.Exists)) File.Delete(file);
        var twins = stale.GroupBy(entry => entry.Draft.Value.Fingerprint);
        Parallel.ForEach(Partitioner.Create(twins, EnumerablePartitionerOptions.NoBuffering), OnePerCore, Write);

        string store = PathOf(PackEntry.BundleFolder);
        if (stale.Count + gone.Count > 0 || !File.Exists(Path.Combine(store, AssetBundleHash.FileName))) BundleStore.WriteLists(store);
        WriteLedger(entries.Select(entry => (entry.File, entry.Draft.Value.Fingerprint)));
        return new PackReport(entries.Count, stale.Count, gone.Count);
    }

    static ParallelOptions OnePerCore => new() { MaxDegreeOfParallelism = Environment.ProcessorCount };

    bool IsFresh(PackEntry entry, Dictionary<string, string> ledger) =>
        ledger.GetValueOrDefault(entry.File) == entry.Draft.Value.Fingerprint && File.Exists(PathOf(entry.File));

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

    Dictionary<string, string> ReadLedger() => (File.Exists(LedgerFile) ? File.ReadAllLines(LedgerFile) : [])
        .Select(line => line.Split(' ', 2))
        .Where(cells => cells is [_, var file] && BundleName.IsSafe(file))
        .ToDictionary(cells => cells[1], cells => cells[0]);

    void WriteLedger(IEnumerable<(string File, string Fingerprint)> files)
    {
        Directory.CreateDirectory(folder);
        File.WriteAllLines(LedgerFile, files.Select(each => $"{each.Fingerprint} {each.File}"));
    }
}
