namespace Quillmoor.Server;

/// <summary>What saved rows name in the tables. A saved game outlives its build, and a later one may have dropped any of it.</summary>
static class TableReferences
{
    extension(GameContent content)
    {
        public bool StillHas(object savedRow) => savedRow switch
        {
            UserMonsterModel monster => content.Monsters.Species.Has(monster.monsterId),
            UserTokenMonsterModel token => content.Monsters.Species.Has(token.monsterId),
            UserMonsterBookModel page => content.Monsters.Species.Has(page.monsterId),
            UserStarModel star => content.Monsters.Stars.Has(star.starEvolutionMonsterId),
            UserItemModel stock => content.Items.Items.Has(stock.itemId),
            UserEvolutionItemModel stock => content.Items.EvolutionItems.Has(stock.evolutionItemId),
            UserPresentModel present => content.Has(Reward.Of(present)),
            LaidEgg egg => content.Has(egg.Inside),
            _ => true,
        };

        /// <summary>Where a row can do without what it names, puts in what the tables still have.</summary>
        /// <returns>Whether the row has changed.</returns>
        public bool FallBack(object savedRow)
        {
            if (savedRow is not UserMonsterPartyModel party || content.Monsters.Formations.Has(party.formationId)) return false;
            party.formationId = FormationModel.FirstId;
            return true;
        }

        bool Has(Reward reward) => reward.Kind switch
        {
            GameObjectType.Monster => content.Monsters.Species.Has(reward.Id),
            GameObjectType.Star => content.Monsters.Stars.Has(reward.Id),
            GameObjectType.Item => content.Items.Items.Has(reward.Id),
            GameObjectType.EvolutionItem => content.Items.EvolutionItems.Has(reward.Id),
            GameObjectType.GachaTicket => content.Gachas.Tickets.Has(reward.Id),
            GameObjectType.GachaTicketItem => content.Gachas.TicketItems.Has(reward.Id),
            _ => true,
        };
    }
}
