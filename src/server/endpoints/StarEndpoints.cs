namespace Quillmoor.Server;

/// <summary>The star box. A star is born in <see cref="EvolutionEndpoints"/>, and equipped with its party.</summary>
sealed class StarEndpoints(Player player)
{
    readonly StarBox box = new(player);

    [Get("/star/list")]
    public StarListResponse List() => new() { userStarEvolutionMonsters = [.. player.Stars] };

    /// <summary>A star that has been looked at is no longer new.</summary>
    [Get("/star/detail")]
    public StarDetailResponse Detail(StarDetailRequest request)
    {
        var star = box.Owned(request.userStarEvolutionMonsterId);
        star.isNew = false;
        return new() { userStarEvolutionMonster = star };
    }

    [Get("/star/grow/targetList")]
    public StarGrowTargetListResponse Materials(StarGrowTargetListRequest request)
    {
        var star = box.Owned(request.userStarEvolutionMonsterId);
        return new() { targetStars = [.. box.TwinsOf(star)], targetMonsters = [.. box.KinOf(star)] };
    }

    [Post("/star/grow")]
    public StarGrowResponse Grow(StarGrowRequest request)
    {
        var star = box.Owned(request.userStarEvolutionMonsterId);
        var twins = request.materialUserStarEvolutionMonsterIds.Select(box.Owned);
        player.Box.RequireAsShown(request, request.materialUserMonsterIds, [star.GrowthCode, .. twins.Select(twin => twin.WorthCode)]);
        var success = box.Grow(star, request.materialUserMonsterIds, request.materialUserStarEvolutionMonsterIds);
        return new() { userStarEvolutionMonster = star, userMonster = box.MonsterOf(star), successType = success };
    }

    [Post("/star/revert")]
    public StarRevertResponse Revert(StarRevertRequest request)
    {
        var star = box.Owned(request.userStarEvolutionMonsterId);
        player.Box.RequireAsShown(request, [], star.GrowthCode);
        var monster = box.Revert(star, request.paidGems);
        return new() { userMonster = monster, userGem = player.Profile.gems };
    }
}
