namespace Quillmoor.Server;

/// <summary>A simulated player's raising during one visit: evolving, feeding, stars and formations.</summary>
sealed class Trainer(Player player, Roster roster, PlayClock clock)
{
    /// <summary>Fewer spare monsters than this are not worth the trip to the box.</summary>
    const int LeastMeal = 4;

    /// <summary>An evolution takes a monster's levels. One that has more waits for its cap, and for the others to be grown.</summary>
    const int LevelsGladlyLost = 45;

    MonsterTables Tables => player.Content.Monsters;

    int Gold => player.Profile.gold;

    /// <summary>The evolution items that the members' next forms still lack.</summary>
    public IEnumerable<int> Lacking => Needs.Where(need => !Has(need)).Select(need => need.Id);

    IEnumerable<Reward> Needs =>
        roster.Members.Select(member => roster.NextForm(member.monsterId)).OfType<EvolutionModel>().SelectMany(Tables.PriceOf);

    IEnumerable<UserMonsterModel> Growing =>
        roster.Members.Where(member => member.level < player.Growth.CapOf(member)).OrderBy(member => member.totalExp);

    /// <summary>One at a time, so that the party can still fight.</summary>
    public void Evolve()
    {
        foreach (var member in roster.Members.OrderBy(member => member.bp))
        {
            int cap = player.Growth.CapOf(member);
            bool isDue = member.level <= LevelsGladlyLost || member.level >= cap && roster.Members.All(one => one.level > LevelsGladlyLost);
            if (!isDue || roster.NextForm(member.monsterId) is not { } offer) continue;
            if (!member.IsIssued(player.Now)) continue;
            if (!offer.IsGrownEnough(member, Tables.LimitOverOf(member.monsterId), cap) || !Tables.PriceOf(offer).All(Has)) continue;
            new Evolving(player).Evolve(member, offer);
            clock.Spend(ScreenTime.Evolution);
            return;
        }
    }

    /// <summary>Of a spare monster, for a member who has none, and not with what an evolution is waiting for.</summary>
    public void MakeAStar()
    {
        var party = roster.Party;
        var bare = roster.Members.Where((_, slot) => party.equippedUserStarEvolutionMonsterIds[slot] == 0).ToList();
        var reserved = Needs.Select(need => need.Id).ToHashSet();
        var spare = roster.Spare.ToList();
        foreach (var offer in Tables.StarEvolutions.Where(offer => offer.limitCount == 0))
        {
            var kind = Tables.Stars[offer.starEvolutionMonsterId];
            if (spare.Find(monster => monster.monsterId == kind.beforeMonsterId) is not { } monster) continue;
            if (player.Belongings.Count(GameObjectType.Star, kind.id) > 0 || !bare.Exists(one => Tables.Fits(kind, one.monsterId))) continue;
            if (!Tables.PriceOf(offer).All(price => Has(price) && !reserved.Contains(price.Id))) continue;
            new Evolving(player).Evolve(monster, offer);
            clock.Spend(ScreenTime.Evolution);
            return;
        }
    }

    /// <summary>Only their own kind feeds them, which also breaks their limits. Unlike a monster's, their meals cost no gold.</summary>
    public void FeedStars()
    {
        var box = new StarBox(player);
        foreach (var star in player.Parties.StarsIn(roster.Party))
        {
            var species = Tables.Species[box.MonsterOf(star).monsterId];
            bool isGrown = star.level >= player.Growth.CapOf(star)
                && star.limitOverMonsterCount >= Tables.LimitOverOf(species.id).maxMonsterCount;
            ulong[] meal = [.. box.KinOf(star).Intersect(roster.Spare).Select(monster => monster.id)];
            if (isGrown || meal.Length == 0) continue;
            box.Grow(star, meal, []);
            clock.Spend(ScreenTime.Feeding);
        }
    }

    /// <summary>For limit breaks and skill levels.</summary>
    public void FeedKin()
    {
        foreach (var member in roster.Members)
        {
            var kin = Tables.Kin(member.monsterId);
            if (CanBreakLimit(member)) Feed(member, roster.Spare.Where(monster => kin.Contains(monster.monsterId)));
        }
    }

    /// <summary>
    /// To whoever is furthest behind. Last forms are kept for stars, unless they are retired members with much to pass on.
    /// </summary>
    public void FeedTheRest()
    {
        var meal = roster.Spare
            .Where(monster => monster.totalExp > 0 || roster.NextForm(monster.monsterId) is not null)
            .OrderByDescending(monster => monster.totalExp)
            .ToList();
        if (Growing.FirstOrDefault() is { } eater && (meal.Count >= LeastMeal || meal is [{ totalExp: > 0 }, ..])) Feed(eater, meal);
    }

    public void UseItems()
    {
        var items = player.Content.Items;
        foreach (var crystal in items.For(ItemEffectTarget.LimitOver))
            UseOn(roster.Members.FirstOrDefault(member => IsAtItsPeak(member) && CanBreakLimit(member)), crystal);
        foreach (var scroll in items.For(ItemEffectTarget.SkillLevel))
            UseOn(roster.Members.FirstOrDefault(member => roster.NextForm(member.monsterId) is null && CanLearn(member)), scroll);

        HashSet<UserMonsterModel> fed = [];
        foreach (var berry in items.For(ItemEffectTarget.MonsterExp).OrderByDescending(item => item.rarity))
            while (player.Count(berry) > 0 && Growing.FirstOrDefault() is { } eater)
            {
                player.Use(berry, amount: 1, eater);
                if (fed.Add(eater)) clock.Spend(ScreenTime.Feeding);
            }
    }

    /// <summary>The one in use, and then the others.</summary>
    public void UpgradeFormation()
    {
        var formation = player.Parties.Formations()
            .Where(formation => PriceOf(formation) > 0)
            .MinBy(formation => formation.formationId == roster.Party.formationId ? 0 : formation.level);
        if (formation is null || PriceOf(formation) > Gold) return;
        new PartyEndpoints(player).RaiseFormation(new() { userFormationId = formation.id });
        clock.Spend(ScreenTime.Errand);
    }

    int PriceOf(UserFormationModel formation) =>
        Tables.FormationLevels.First(row => row.formationId == formation.formationId && row.level == formation.level).needGoldToTryLevelUp;

    void Feed(UserMonsterModel eater, IEnumerable<UserMonsterModel> meal)
    {
        int affordable = Gold / Tables.GrowInfos[Tables.Species[eater.monsterId].rarity].requiredGold;
        ulong[] ids = [.. meal.Take(affordable).Select(monster => monster.id)];
        if (ids.Length == 0) return;
        new MonsterFeeding(player).Grow(eater, ids);
        clock.Spend(ScreenTime.Feeding);
    }

    void UseOn(UserMonsterModel? member, ItemModel item)
    {
        if (member is null || player.Count(item) == 0) return;
        player.Use(item, amount: 1, member);
        clock.Spend(ScreenTime.Feeding);
    }

    bool IsAtItsPeak(UserMonsterModel member) =>
        member.level >= player.Growth.CapOf(member) && roster.NextForm(member.monsterId) is null or { needMaxLevel: not 0 };

    bool CanBreakLimit(UserMonsterModel member) => member.limitOverMonsterCount < Tables.LimitOverOf(member.monsterId).maxMonsterCount;

    bool CanLearn(UserMonsterModel member) => Tables.SkillLevels.Any(
        row => row.skillLevelGroupId == Tables.Species[member.monsterId].skillLevelGroupId && row.level > member.skillLevel);

    bool Has(Reward price) => player.Belongings.Count(price.Kind, price.Id) >= price.Amount;
}
