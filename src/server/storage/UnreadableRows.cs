namespace Quillmoor.Server;

/// <summary>Rows of a saved game that are no JSON any more. They are taken from its spare copies, or else set aside.</summary>
static class UnreadableRows
{
    const string AreUnreadable = "NOT json_valid(json) AND kind NOT LIKE 'unreadable %'";

    // A copy of another saved game may lie here, in which that number is somebody else.
    const string TakeFromCopy = """
        UPDATE holdings SET json = kept.json FROM spare.holdings AS kept
        WHERE NOT json_valid(holdings.json) AND (kept.player, kept.kind, kept.key) = (holdings.player, holdings.kind, holdings.key)
            AND kept.player IN (SELECT player FROM (SELECT * FROM main.wallets INTERSECT SELECT * FROM spare.wallets))
        """;

    // Under another kind nothing reads them, and nothing is saved over them.
    const string SetAside = $"UPDATE OR REPLACE holdings SET kind = 'unreadable ' || kind WHERE {AreUnreadable}";

    /// <returns>Whether there were any.</returns>
    public static bool Mend(Database database, SpareCopies copies)
    {
        if (DatabaseCondition.AskAgain(() => database.Number($"SELECT 1 FROM holdings WHERE {AreUnreadable}")) is null) return false;
        copies.Change(copy =>
        {
            if (!DatabaseCondition.IsGoodCopy(copy)) return;
            // An older build may have made it, under whose schema rows had other keys and fields.
            new Database(copy).Dispose();
            database.Write("ATTACH ?1 AS spare", copy);
            database.Write(TakeFromCopy);
            database.Run("DETACH spare");
        });
        database.Write(SetAside);
        return true;
    }
}
