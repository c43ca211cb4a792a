namespace Quillmoor.Server;

/// <summary>
/// A player's records of things that may come round on the calendar: each run has its own, so a new run starts fresh, and a clock
/// that is put back finds the records of its run again. Of something without dates there is one record for ever.
/// </summary>
sealed class PlayerRowsByRun<TRow> where TRow : class
{
    readonly PlayerRows<TRow> ofAllRuns;
    readonly Func<int, string?> opensAt;

    /// <param name="opensAt">When the present run of the thing with that id opens.</param>
    public PlayerRowsByRun(Func<Func<TRow, long>, PlayerRows<TRow>> open, Func<TRow, int> idOf, Func<int, string?> opensAt)
    {
        this.opensAt = opensAt;
        ofAllRuns = open(row => KeyOf(idOf(row)));
    }

    public IEnumerable<TRow> OfAllRuns => ofAllRuns;

    public TRow? Find(int id) => ofAllRuns.Find(KeyOf(id));

    public TRow FindOrAdd(int id, Func<TRow> create) => ofAllRuns.FindOrAdd(KeyOf(id), create);

    /// <returns>Below 0 if the row with that id is of an earlier run than the present one, and above 0 if the clock has been put back since.</returns>
    public int CompareToPresent(TRow row, int id) => ofAllRuns.StoredKeyOf(row).CompareTo(KeyOf(id));

    long KeyOf(int id) => (long)Run.IdOf(opensAt(id)) << 32 | (uint)id;
}
