/*
 * Opens the ranking windows on the SystemManager it is called on. The damage and evolution item
 * rankings open at once from a quest id or from master data, and without a matching ranking the
 * evolution item methods do nothing. The party ranking must first be fetched, so its window opens
 * later, from the answer's callback.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Lets any screen show the three rankings of quests.</summary>
public static class QuestRankingWindows
{
    extension(SystemManager hub)
    {
        public void OpenDamageRanking(int questId) => new DamageChallengeRankingContext(hub, questId).OpenOn(hub.DialogContentParent);

        public void OpenPartyRanking(int questId) =>
            hub.StartCoroutine(new PartyRankingApi { Request = { questId = questId } }.SendConnecting(ShowPartyRanking));

        public void OpenEvolutionItemRanking(int evolutionItemId)
        {
            if (Master.GetDungeonEvolutionItemRankingByEvolutionItemId(evolutionItemId) is { } ranking)
                new EvolutionItemRankingContext(hub, ranking).OpenOn(hub.DialogContentParent);
        }

        public void OpenEvolutionRankingRewardDialog(int evolutionItemId)
        {
            if (Master.GetDungeonEvolutionItemRankingByEvolutionItemId(evolutionItemId) is { } ranking)
                hub.DialogContentParent.OpenWindow(new DailyRankingRewardDialogContext(ranking, Time.UtcNow));
        }
    }

    static void ShowPartyRanking(PartyRankingResponse answer)
    {
        // Decided by the rows built, not by the answer's length: the window leaves out monsters
        // that the master data lacks, so an answer with entries may still end in the dialog.
        var window = new PartyRankingWindowContext(answer.clearMonsterRanking);
        if (window.List.Count > 0) Hub.OverContentParent.OpenWindow(window);
        else ExplainEmptyPartyRanking();
    }

    static void ExplainEmptyPartyRanking() => Hub.OpenInfoDialog(new()
    {
        title = Texts.Get(RankingTexts.PopularMonsters),
        text = Texts.Get(RankingTexts.StillCounting),
        isCancelEnable = true,
        isOKEnable = false,
    });
}
