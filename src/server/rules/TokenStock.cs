namespace Quillmoor.Server;

/// <summary>How many of each token monster the eggs of all players have taken, and how many there are.</summary>
sealed class TokenStock(World world)
{
    public int LimitOf(int monsterId) => world.Content.Monsters.TokenSupplies[monsterId].supplyLimit;

    public int Supplied(int monsterId) => world.Database.Counted(Counter(monsterId));

    public bool IsLeft(Reward reward) => world.Content.TokenIn(reward) is null || Supplied(reward.Id) < LimitOf(reward.Id);

    public void Take(Reward reward)
    {
        if (world.Content.TokenIn(reward) is not null) world.Database.Next(Counter(reward.Id));
    }

    static string Counter(int monsterId) => $"supply of {monsterId}";
}
