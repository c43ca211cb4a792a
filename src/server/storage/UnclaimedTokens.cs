namespace Quillmoor.Server;

/// <summary>The token monsters in wallets that belong to no account. They wait for whoever shows the wallet's key.</summary>
sealed class UnclaimedTokens(Database database)
{
    public void Add(string address, UserMonsterModel monster) =>
        database.Write("INSERT OR REPLACE INTO unclaimed_tokens VALUES (?1, ?2, ?3)", monster.tokenId, address, StoredJson.Write(monster));

    public List<UserMonsterModel> In(string address) => database.Rows(
        row => StoredJson.Read<UserMonsterModel>(row.GetString(0)),
        "SELECT monster FROM unclaimed_tokens WHERE address = ?1 ORDER BY token", address);

    public void Remove(UserMonsterModel monster) => database.Write("DELETE FROM unclaimed_tokens WHERE token = ?1", monster.tokenId);
}
