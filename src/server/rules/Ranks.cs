namespace Quillmoor.Server;

/// <summary>The player's own experience. Each new rank adds its whole maximum to the stamina.</summary>
sealed class Ranks(Player player)
{
    // Clients show a rank-up before they ask, and need the rank after it too.
    const int RanksAhead = 2;

    readonly int rankAtFirst = player.Profile.rank;

    /// <summary>The last one for whoever has risen higher in a newer build, where they find their own again.</summary>
    public int Current => Table.Has(Profile.rank) ? Profile.rank : Math.Clamp(Profile.rank, 1, Table.Max(row => row.rank));

    Profile Profile => player.Profile;

    Catalog<PlayerRankModel> Table => player.Content.Ranks;

    bool IsAtTheTop => !Table.Has(Profile.rank + 1);

    public bool HasRisen => Profile.rank > rankAtFirst;

    public PlayerRankModel[] Nearby() =>
        [.. Table.Where(row => row.rank >= Math.Min(rankAtFirst, Current) && row.rank <= Current + RanksAhead)];

    public void Gain(int exp)
    {
        if (Profile.rank > Current) return;
        Profile.rank = Current;
        Profile.exp += exp;
        while (!IsAtTheTop && Profile.exp >= Table[Profile.rank].requiredExpToNext) Rise();
        if (IsAtTheTop) Profile.exp = 0;
    }

    void Rise()
    {
        int stamina = player.Stamina.Current;
        Profile.exp -= Table[Profile.rank].requiredExpToNext;
        Profile.rank++;
        player.Stamina.Set(stamina + player.Stamina.Maximum);
    }
}
