using System.Globalization;

namespace Quillmoor.Server;

/// <summary>
/// Finds quests whose wins pay for further wins. All that a win brings is counted in stamina: what restores it, new ranks,
/// and what can be had for the rest in exchanges and gachas.
/// </summary>
sealed class StaminaCheck(Findings findings)
{
    /// <summary>A full gauge then lasts a third longer than itself: a quarter comes back, of that a quarter again, and so on.</summary>
    const double MostReturned = 0.25;

    /// <summary>So many trades one after another. More only follow where goods go round in a ring and grow.</summary>
    const int LongestChain = 8;

    GameContent Content => findings.Content;

    QuestTables Quests => Content.Quests;

    public void Run() => findings.Each(Quests.Quests, (quest, check) =>
    {
        int cost = Quests.Dungeons[quest.row.dungeonId].BonusTimeOf(quest.row, DateTime.UnixEpoch)?.needEnergy ?? quest.row.needEnergy;
        if (!check.That(cost > 0, "it costs no stamina, so Repeat never ends.")) return;

        var worth = WorthAt(RankFor(quest));
        double WorthOf(Drop drop) => worth(drop.Reward) * drop.Ppm / Drop.Sure;
        double returned = quest.clearRewards.Sum(WorthOf) / cost;
        var best = quest.clearRewards.MaxBy(WorthOf)?.Reward;
        check.That(returned <= MostReturned, string.Create(CultureInfo.InvariantCulture, $"""
            a win brings back {returned:0%} of its stamina, most of it through {best}; {MostReturned:0%} is the most, or Repeat never ends.
            """));
    });

    /// <summary>
    /// The least that a player has reached who is strong enough for it: that of one win in each easier quest of the road.
    /// The first dungeon always counts, as its ranks come fast and are soon over.
    /// </summary>
    PlayerRankModel RankFor(Quest quest)
    {
        int firstDungeon = Quests.MainRoad.First().row.dungeonId;
        int exp = Quests.MainRoad
            .Where(other => other.row.dungeonId == firstDungeon || other.row.recommendedBp < quest.row.recommendedBp)
            .SelectMany(other => other.clearRewards.Concat(other.firstClearRewards))
            .Where(drop => drop.Reward.Kind == GameObjectType.UserExp)
            .Sum(drop => drop.Reward.Amount);
        return Content.Ranks.First(rank => (exp -= rank.requiredExpToNext) < 0 || !Content.Ranks.Has(rank.rank + 1));
    }

    /// <summary>What things are worth in stamina to a player of that rank.</summary>
    Func<Reward, double> WorthAt(PlayerRankModel rank)
    {
        Dictionary<(GameObjectType, int), double> ofOne = [];
        double Worth(Reward reward) => ofOne.GetValueOrDefault((reward.Kind, reward.Id)) * reward.Amount;
        double WorthOfADraw(string lottery) =>
            lottery == "" ? 0 : Content.Gachas.Lottery(lottery).Lots.Sum(lot => Worth(lot.Reward) * lot.Percent / 100);
        void Buys(Reward price, double worth)
        {
            var thing = (price.Kind, price.Id);
            ofOne[thing] = Math.Max(ofOne.GetValueOrDefault(thing), worth / price.Amount);
        }

        if (Content.Ranks.Find(rank.rank + 1) is { } next)
            Buys(new Reward(GameObjectType.UserExp, 0, rank.requiredExpToNext), next.maxEnergy);
        foreach (var item in Content.Items.Items)
            if (Content.Items.Effects[item.itemEffectId] is { effectTarget: ItemEffectTarget.QuestEnergy } effect)
                Buys(new Reward(GameObjectType.Item, item.id, 1), effect.PointsRestored(rank.maxEnergy));

        for (int trades = 0; trades < LongestChain; trades++)
        {
            foreach (var gacha in Content.Gachas.Gachas)
                Buys(gacha.price, WorthOfADraw(gacha.lottery) + WorthOfADraw(gacha.bonusLottery) / Gacha.TenDraws);
            foreach (var ticket in Content.Gachas.TicketItems)
                Buys(
                    new Reward(GameObjectType.GachaTicketItem, ticket.id, 1),
                    ticket.executeCount * WorthOfADraw(Content.Gachas.Gachas[ticket.gachaId].lottery));
            // Where an offer takes several things, each pays its share. A limited one runs out before it could feed Repeat.
            foreach (var offer in Content.Items.Exchanges.Where(offer => offer.row.limitCount == 0))
                foreach (var price in offer.materials.SelectMany(material => material.Options))
                    Buys(price, Worth(offer.product) / offer.materials.Length);
        }
        return Worth;
    }
}
