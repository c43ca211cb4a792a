namespace Quillmoor.Server;

/// <summary>How many of each token monster the eggs of all players have taken, and how many there are.</summary>
sealed class TokenStock(World world)
{
    public int LimitOf(int monsterId) => world.Content.Monsters.TokenSupplies[monsterId].supplyLimit;

    public int AlternativeTo(int monsterId) => world.Content.Monsters.TokenSupplies[monsterId].alternativeMonsterId;

    public int Supplied(int monsterId) => world.Database.Counted(Counter(monsterId));

    public bool IsLeft(Reward reward) => world.Content.TokenIn(reward) is null || Supplied(reward.Id) < LimitOf(reward.Id);

    public void Take(Reward reward)
    {
        if (world.Content.TokenIn(reward) is not null) world.Database.Next(Counter(reward.Id));
    }

    /// <summary>For one that nobody will ever have.</summary>
    public void PutBack(Reward reward)
    {
        if (world.Content.TokenIn(reward) is not null) world.Database.TakeBack(Counter(reward.Id));
    }

    /// <summary>For an egg that was promised: it is never empty.</summary>
    public Reward TakeOrAlternative(Reward reward)
    {
        if (!IsLeft(reward)) return reward with { Id = AlternativeTo(reward.Id) };
        Take(reward);
        return reward;
    }

    public TokenMonsterSupplyDataModel Describe(Reward token, double percent) => new()
    {
        eggId = world.Content.EggOf(token).id,
        monsterId = token.Id,
        probability = percent,
        suppliedCount = Supplied(token.Id),
        supplyLimit = LimitOf(token.Id),
    };

    static string Counter(int monsterId) => $"supply of {monsterId}";
}
