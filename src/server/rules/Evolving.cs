namespace Quillmoor.Server;

/// <summary>A monster takes its next form, or becomes a star. It stays the same row, with its talents, its nature and its bond.</summary>
sealed class Evolving(Player player)
{
    MonsterTables Tables => player.Content.Monsters;

    /// <summary>How often all players together have made it, in the present run of its event.</summary>
    public int CountOf(EvolutionModel offer)
    {
        int made = player.World.Database.Counted(Counter(offer));
        return made + Math.Min((int)(offer.limitCount * ShareOfRivals(offer)), Math.Max(0, offer.limitCount - made));
    }

    public int CountOf(StarEvolutionModel offer) => player.World.Database.Counted(Counter(offer));

    public void Evolve(UserMonsterModel monster, EvolutionModel offer)
    {
        RequireReady(monster, offer.beforeMonsterId, offer.IsInDuration(player.Now));
        if (!offer.IsGrownEnough(monster, Tables.LimitOverOf(monster.monsterId), player.Growth.CapOf(monster)))
            throw Refusal.Invalid("This form needs the top level and every limit break.");
        TakeFromStock(Counter(offer), CountOf(offer), offer.limitCount);
        foreach (var price in Tables.PriceOf(offer)) player.Belongings.Take(price);

        var species = Tables.Species[offer.afterMonsterId];
        monster.monsterId = species.id;
        monster.size = species.size;
        monster.skillLevel = 1;
        monster.limitOverMonsterCount = Tables.LimitOverOf(species.id).CountFrom(monster.limitOverMonsterCount);
        player.Growth.StartAt(monster, level: 1);
        player.Box.EnterInBook(species.id);
        player.Missions.Count(MissionActionType.Evolve);

        if (TokenOf(monster) is not { } token) return;
        token.monsterId = species.id;
        token.rarity = species.rarity;
    }

    public UserStarModel Evolve(UserMonsterModel monster, StarEvolutionModel offer)
    {
        var kind = Tables.Stars[offer.starEvolutionMonsterId];
        RequireReady(monster, kind.beforeMonsterId, offer.IsInDuration(player.Now));
        player.Parties.RequireNotInParty([monster.id]);
        TakeFromStock(Counter(offer), CountOf(offer), offer.limitCount);
        foreach (var price in Tables.PriceOf(offer)) player.Belongings.Take(price);
        player.Missions.Count(MissionActionType.MakeStar);
        return TurnIntoStar(monster, kind);
    }

    /// <summary>Checks and costs nothing. The monster's row is kept, since the star can be turned back.</summary>
    public UserStarModel TurnIntoStar(UserMonsterModel monster, StarModel kind)
    {
        monster.isStar = true;
        var star = player.Stars.Add(new UserStarModel
        {
            id = (ulong)player.Stars.NewId(),
            userId = (ulong)player.Id,
            starEvolutionMonsterId = kind.id,
            userMonsterId = monster.id,
            level = 1,
            limitOverMonsterCount = monster.limitOverMonsterCount,
            isNew = true,
        });
        player.Growth.UpdateBuffs(star);
        return star;
    }

    static string Counter(EvolutionModel offer) => $"evolution {offer.id} of run {Run.IdOf(offer.startAt)}";

    static string Counter(StarEvolutionModel offer) => $"star evolution {offer.id} of run {Run.IdOf(offer.startAt)}";

    UserTokenMonsterModel? TokenOf(UserMonsterModel monster) => player.Tokens.FirstOrDefault(token => token.userMonsterId == monster.id);

    void RequireReady(UserMonsterModel monster, int monsterId, bool isOpen)
    {
        if (monster.monsterId != monsterId || !MonsterBox.IsResident(monster)) throw Refusal.Invalid("This is not for such a monster.");
        if (monster.isToken && TokenOf(monster) is null || !monster.IsIssued(player.Now))
            throw Refusal.Invalid("Its token has not been issued.");
        if (!isOpen) throw Refusal.Notify(RefusalCode.EvolutionClosed, "This evolution is not open.");
    }

    /// <summary>
    /// Of an event's form, the made-up players take nine in ten, most of them in its first days.
    /// Whoever comes in its last minute still finds some.
    /// </summary>
    double ShareOfRivals(EvolutionModel offer) => Period.Of(offer.startAt, offer.endAt) is ({ } opens, { } closes)
        ? 0.9 * (1 - Math.Pow(Math.Clamp((closes - player.Now) / (closes - opens), 0, 1), 2))
        : 0;

    void TakeFromStock(string counter, int made, int limit)
    {
        if (limit > 0 && made >= limit) throw Refusal.Notify(RefusalCode.EvolutionUsedUp, "No more monsters can take this form.");
        player.World.Database.Next(counter);
    }
}
