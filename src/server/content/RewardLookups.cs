namespace Quillmoor.Server;

/// <summary>What the tables say about the thing that a reward names.</summary>
static class RewardLookups
{
    extension(GameContent content)
    {
        public int RarityOf(Reward reward) => reward.Kind switch
        {
            GameObjectType.Monster => content.Monsters.Species[reward.Id].rarity,
            GameObjectType.Star => content.Monsters.Species[content.Monsters.Stars[reward.Id].beforeMonsterId].rarity,
            GameObjectType.Item => content.Items.Items[reward.Id].rarity,
            GameObjectType.EvolutionItem => content.Items.EvolutionItems[reward.Id].rarity,
            _ => 1,
        };

        public string IconOf(Reward reward) => reward.Kind switch
        {
            GameObjectType.Monster => content.Monsters.Species[reward.Id].iconAssetName,
            GameObjectType.Star => content.Monsters.Stars[reward.Id].iconAssetName,
            GameObjectType.Item => content.Items.Items[reward.Id].iconAssetName,
            GameObjectType.EvolutionItem => content.Items.EvolutionItems[reward.Id].iconAssetName,
            GameObjectType.GachaTicket => content.Gachas.Tickets[reward.Id].row.iconAssetName,
            GameObjectType.GachaTicketItem => content.Gachas.TicketItems[reward.Id].iconAssetName,
            _ => "",
        };

        public Bilingual NamesOf(Reward reward) => reward.Kind switch
        {
            GameObjectType.Monster when content.Monsters.Species[reward.Id] is var row => new(row.name, row.nameEN),
            GameObjectType.Item when content.Items.Items[reward.Id] is var row => new(row.nameJP, row.nameEN),
            GameObjectType.EvolutionItem when content.Items.EvolutionItems[reward.Id] is var row => new(row.nameJP, row.nameEN),
            GameObjectType.GachaTicket when content.Gachas.Tickets[reward.Id].row is var row => new(row.nameJP, row.nameEN),
            GameObjectType.Star when content.Monsters.Stars[reward.Id] is var row => new(row.nameJP, row.nameEN),
            GameObjectType.GachaTicketItem when content.Gachas.TicketItems[reward.Id] is var row => new(row.nameJP, row.nameEN),
            _ => throw new ArgumentException($"{reward.Kind} has no row of its own to name it.", nameof(reward)),
        };

        public EggModel EggOf(Reward inside) => content.Items.EggsByRarity[content.RarityOf(inside)];

        /// <summary>The species, if the reward is a token monster.</summary>
        public MonsterModel? TokenIn(Reward reward) =>
            reward.Kind == GameObjectType.Monster && content.Monsters.Species[reward.Id] is { isToken: true } species ? species : null;
    }
}
