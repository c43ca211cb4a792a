namespace Quillmoor.Server;

/// <summary>How a page shows what a battle can drop: monsters lie in their eggs, and are listed apart with their chances.</summary>
sealed class DropDisplay(Player player)
{
    GameContent Content => player.Content;

    public bool IsToken(Drop drop) => Content.TokenIn(drop.Reward) is not null;

    public RewardItemModel[] Cells(IEnumerable<Drop> drops) => [.. drops.Select(InItsEgg).Select(player.World.RewardItems.RowOf)];

    public EventMonsterModel[] Monsters(IEnumerable<Drop> drops) =>
    [
        .. from drop in drops
           where drop.Reward.Kind == GameObjectType.Monster && !IsToken(drop)
           select new EventMonsterModel { monster = Content.Monsters.Species[drop.Reward.Id], appearProbability = (float)Percent(drop) },
    ];

    /// <param name="eggs">All eggs on the page: the wire has the chance of one, which the game multiplies by them.</param>
    public TokenMonsterSupplyDataModel[] Tokens(IEnumerable<Drop> drops, int eggs) =>
        [.. drops.Where(IsToken).Select(drop => new TokenStock(player).Describe(drop.Reward, Percent(drop) / eggs))];

    static double Percent(Drop drop) => (double)drop.Ppm / Drop.PpmPerPercent;

    Drop InItsEgg(Drop drop) => drop.Reward.Kind == GameObjectType.Monster
        ? drop with { Reward = drop.Reward with { Kind = GameObjectType.Egg, Id = Content.EggOf(drop.Reward).id } }
        : drop;
}
