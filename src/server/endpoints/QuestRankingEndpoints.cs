namespace Quillmoor.Server;

/// <summary>The rankings that quests have: of the monsters that cleared them, of damage, and of evolution items by the day.</summary>
sealed class QuestRankingEndpoints(Player player)
{
    [Get("/quest/getQuestClearMonsterRanking")]
    public PartyRankingResponse Monsters(PartyRankingRequest request)
    {
        var quest = player.Content.Quests.Quests.Find(request.questId) ?? throw Refusal.Invalid("There is no such quest.");
        return new() { clearMonsterRanking = new ClearRanking(player, quest).MostUsed() };
    }

    [Post("/questTotalDamageRanking/getRanking")]
    public GetDamageRankingResponse Damage(GetDamageRankingRequest request)
    {
        var ranking = player.Content.Quests.Quests.Find(request.questId) is { IsDamageChallenge: true } quest
            ? new DamageRanking(player, quest)
            : throw Refusal.Invalid("There is no such challenge.");
        var page = ranking.Page(request.pageNum, request.isOwn);
        return new() { pageNum = page.pageNum, lastPageNum = ranking.PageCount, rankingList = page };
    }

    [Post("/evolutionItemRanking/getRanking")]
    public GetEvolutionItemRankingResponse Gathering(GetEvolutionItemRankingRequest request)
    {
        var row = player.Content.Others.Gatherings.FirstOrDefault(row => row.evolutionItemId == request.evolutionItemId)
            ?? throw Refusal.Invalid("This item is not ranked.");
        var ranking = new GatheringRanking(player, row);
        int day = DateOnly.FromDateTime(WireTime.Parse(request.date) ?? throw Refusal.Invalid("The date can't be read.")).DayNumber;
        var page = ranking.Page(day, request.pageNum, request.isOwn);
        var answer = new GetEvolutionItemRankingResponse
        {
            pageNum = page.pageNum,
            lastPageNum = ranking.PageCount(day),
            rankingList = page,
        };
        AddStock(row.evolutionItemId, answer);
        page.isStarEvolution = answer.starEvolutionServerCount is not null;
        return answer;
    }

    /// <summary>If the item is gathered for a form of which there are only so many, the window shows how many are left.</summary>
    void AddStock(int itemId, GetEvolutionItemRankingResponse answer)
    {
        var tables = player.Content.Monsters;
        var evolving = new Evolving(player);
        var forms = tables.EvolutionMaterials.Where(need => need.evolutionItemId == itemId)
            .Select(need => tables.Evolutions[need.evolutionId]);
        var stars = tables.StarMaterials.Where(need => need.evolutionItemId == itemId)
            .Select(need => tables.StarEvolutions[need.starEvolutionId]);
        if (forms.FirstOrDefault(offer => offer.limitCount > 0 && offer.IsInDuration(player.Now)) is { } form)
            answer.evolutionServerCount = new() { id = form.id, evolutionId = form.id, count = evolving.CountOf(form) };
        else if (stars.FirstOrDefault(offer => offer.limitCount > 0 && offer.IsInDuration(player.Now)) is { } star)
            answer.starEvolutionServerCount = new() { id = star.id, starEvolutionId = star.id, count = evolving.CountOf(star) };
    }
}
