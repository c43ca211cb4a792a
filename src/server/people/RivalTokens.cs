namespace Quillmoor.Server;

/// <summary>The token monsters of the made-up players. They follow from the tables and the day, so nothing about them is stored.</summary>
sealed class RivalTokens(GameContent content)
{
    // Far above the numbers that accounts have minted.
    const int FirstNumber = 100_000;
    const int MostForOne = 3;
    const double ShareOnSale = 0.2;

    /// <summary>Then it changes hands, so that there are young bonds and old ones on any day.</summary>
    const int DaysHeld = 120;

    // Made anew when the day has turned.
    (DateTime Day, ListedToken[] Tokens) listed;

    public ListedToken[] On(DateTime now)
    {
        if (listed.Day != now.Date) listed = (now.Date, [.. content.Others.Rivals.SelectMany(rival => Of(rival, now.Date))]);
        return listed.Tokens;
    }

    IEnumerable<ListedToken> Of(Rival rival, DateTime day)
    {
        int count = (int)((MostForOne + 1) * rival.RelativeStrength * FixedChance.Of("tokens", rival.id));
        return content.Monsters.Species
            .Where(species => species.isToken)
            .OrderBy(species => Unlikelihood(species, rival))
            .Take(count)
            .Select((species, index) => Make(rival, species, FirstNumber + rival.id * MostForOne + index, day));
    }

    static double Unlikelihood(MonsterModel species, Rival rival) =>
        FixedChance.Of("token", rival.id, species.id) + species.rarity * double.Lerp(0.3, 0.04, rival.RelativeStrength);

    ListedToken Make(Rival rival, MonsterModel species, int number, DateTime day)
    {
        var tables = content.Monsters;
        var monster = new RivalTeamBuilder(tables, rival, MonsterPartyType.PvpDefense, TeamRules.ThreeParties).Raise(species);
        monster.tokenId = number;
        monster.limitOverMonsterCount = tables.LimitOverOf(species.id).CountFrom(monster.limitOverMonsterCount);

        long held = TimeSpan.FromDays(DaysHeld).Ticks;
        var caughtAt = day.AddTicks(-((day.Ticks + (long)(FixedChance.Of("caught", number) * held)) % held));
        monster.caughtAt = WireTime.Format(caughtAt);
        monster.createdAt = monster.caughtAt;
        monster.bornAt = monster.caughtAt;

        var bond = new BondGrowth(content);
        bond.Begin(monster);
        bond.Grow(monster, lastRise: null, day);
        return new ListedToken(monster, IsOnSale: FixedChance.Of("sale", number, caughtAt.Ticks) < ShareOnSale);
    }
}
