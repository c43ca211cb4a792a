namespace Quillmoor.Server;

/// <summary>A monster's next form, and its becoming a star.</summary>
sealed class EvolutionEndpoints(Player player)
{
    readonly Evolving evolving = new(player);

    [Post("/monster/evolve")]
    public MonsterEvolutionResponse Evolve(MonsterEvolutionRequest request)
    {
        var monster = player.Box.Owned(request.targetUserMonsterId);
        player.Box.RequireAsShown(request, [], monster.WorthCode);
        evolving.Evolve(monster, Evolution(request.evolutionId));
        return new()
        {
            userMonster = monster,
            userEvolutionItem = [.. player.EvolutionItems.Changed],
            isExcludedMonster = Arena.Of(player).Admission.RemoveIfBarred(monster),
        };
    }

    [Get("/monster/getEvolutionServerCount")]
    public GetEvolutionServerCountResponse Count(GetEvolutionServerCountRequest request)
    {
        var offer = Evolution(request.evolutionId);
        return new()
        {
            evolutionServerCount = new() { id = offer.id, evolutionId = offer.id, count = evolving.CountOf(offer) },
            isExcludedMonster = player.Monsters.Find(request.targetUserMonsterId) is { } monster
                && Arena.Of(player).Admission.Bars(monster, offer.afterMonsterId),
        };
    }

    [Post("/star/evolve")]
    public StarEvolveResponse EvolveIntoStar(StarEvolveRequest request)
    {
        player.Box.RequireAsShown(request, [request.targetUserMonsterId]);
        var monster = player.Box.Owned(request.targetUserMonsterId);
        var star = evolving.Evolve(monster, StarEvolution(request.starEvolutionId));
        return new() { userStarEvolutionMonster = star, userMonster = monster, userEvolutionItems = [.. player.EvolutionItems.Changed] };
    }

    [Get("/star/getEvolutionServerCount")]
    public GetStarEvolutionServerCountResponse CountStars(GetStarEvolutionServerCountRequest request)
    {
        var offer = StarEvolution(request.starEvolutionId);
        return new() { starEvolutionServerCount = new() { id = offer.id, starEvolutionId = offer.id, count = evolving.CountOf(offer) } };
    }

    EvolutionModel Evolution(int id) => player.Content.Monsters.Evolutions.Find(id) ?? throw Refusal.Invalid("There is no such evolution.");

    StarEvolutionModel StarEvolution(int id) =>
        player.Content.Monsters.StarEvolutions.Find(id) ?? throw Refusal.Invalid("There is no such star evolution.");
}
