namespace Quillmoor.Server;

/// <summary>
/// How many of each token monster there are for all players together, and how many of those their eggs have taken. An account that is
/// deleted, or that nobody opens any more, counts for nothing: else throwaway accounts could keep them from everybody for ever.
/// Whoever comes back to an account still finds theirs, so for a while there may be a few too many.
/// </summary>
sealed class TokenStock(Player player)
{
    static readonly TimeSpan Forgotten = TimeSpan.FromDays(30);

    GameContent Content => player.Content;

    public int LimitOf(int monsterId) => Content.Monsters.TokenSupplies[monsterId].supplyLimit;

    public int AlternativeTo(int monsterId) => Content.Monsters.TokenSupplies[monsterId].alternativeMonsterId;

    /// <summary>Never more than the limit.</summary>
    public int Supplied(int monsterId)
    {
        const string TakenByPlayers = """
            SELECT count(*) FROM taken_tokens AS taken WHERE monster = ?1 AND NOT EXISTS (
                SELECT 1 FROM holdings
                WHERE player = taken.player AND kind = 'profile' AND key = 0 AND json ->> 'seenAt' < ?2)
            """;
        long? taken = player.World.Database.Number(TakenByPlayers, monsterId, WireTime.FormatWithZone(player.Now - Forgotten));
        return (int)Math.Min(taken.GetValueOrDefault() + HeldByRivals(monsterId), LimitOf(monsterId));
    }

    // Theirs, too, were once taken from an egg, whatever they have become since.
    int HeldByRivals(int monsterId)
    {
        var kin = Content.Monsters.Kin(monsterId);
        return player.World.RivalTokens.On(player.Now).Count(token => kin.Contains(token.Monster.monsterId));
    }

    public bool IsLeft(Reward reward) => Content.TokenIn(reward) is null || Supplied(reward.Id) < LimitOf(reward.Id);

    public void Reserve(Reward reward)
    {
        if (Content.TokenIn(reward) is not null)
            player.World.Database.Write("INSERT INTO taken_tokens VALUES (?1, ?2)", reward.Id, player.Id);
    }

    /// <summary>For an egg that was promised: it is never empty.</summary>
    public Reward ReserveOrAlternative(Reward reward)
    {
        if (!IsLeft(reward)) return reward with { Id = AlternativeTo(reward.Id) };
        Reserve(reward);
        return reward;
    }

    public TokenMonsterSupplyDataModel Describe(Reward token, double percent) => new()
    {
        eggId = Content.EggOf(token).id,
        monsterId = token.Id,
        probability = percent,
        suppliedCount = Supplied(token.Id),
        supplyLimit = LimitOf(token.Id),
    };
}
