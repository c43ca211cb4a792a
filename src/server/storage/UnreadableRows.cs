namespace Quillmoor.Server;

/// <summary>Rows of a saved game that are no JSON any more. They are taken from its spare copies, or else set aside.</summary>
static class UnreadableRows
{
    const string AreUnreadable = "NOT json_valid(json) AND kind NOT LIKE 'unreadable %'";
    const string AreUnreadableTokens = "NOT json_valid(monster) AND address NOT LIKE 'unreadable %'";

    const string Find = $"SELECT 1 FROM holdings WHERE {AreUnreadable} UNION ALL SELECT 1 FROM unclaimed_tokens WHERE {AreUnreadableTokens}";

    // A copy of another saved game may lie here, in which that number is somebody else.
    const string TakeFromCopy = """
        UPDATE holdings SET json = kept.json FROM spare.holdings AS kept
        WHERE NOT json_valid(holdings.json) AND (kept.player, kept.kind, kept.key) = (holdings.player, holdings.kind, holdings.key)
            AND kept.player IN (SELECT player FROM (SELECT * FROM main.wallets INTERSECT SELECT * FROM spare.wallets));
        UPDATE unclaimed_tokens SET monster = kept.monster FROM spare.unclaimed_tokens AS kept
        WHERE NOT json_valid(unclaimed_tokens.monster) AND (kept.token, kept.address) = (unclaimed_tokens.token, unclaimed_tokens.address)
        """;

    // Under another kind or address nothing reads them, and nothing is saved over them.
    const string SetAside = $"""
        UPDATE OR REPLACE holdings SET kind = 'unreadable ' || kind WHERE {AreUnreadable};
        UPDATE unclaimed_tokens SET address = 'unreadable ' || address WHERE {AreUnreadableTokens}
        """;

    /// <returns>Whether there were any.</returns>
    public static bool Mend(Database database, SpareCopies copies)
    {
        if (DatabaseCondition.AskAgain(() => database.Number(Find)) is null) return false;
        copies.Change(copy =>
        {
            if (!DatabaseCondition.IsGoodCopy(copy)) return;
            // An older build may have made it, under whose schema rows had other keys and fields.
            new Database(copy).Dispose();
            database.Write("ATTACH ?1 AS spare", copy);
            database.Run(TakeFromCopy);
            database.Run("DETACH spare");
        });
        database.Run(SetAside);
        return true;
    }
}
