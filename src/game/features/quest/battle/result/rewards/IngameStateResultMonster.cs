/*
 * Plays the reward part of a won quest. OnEnter takes the server's answer as its argument and runs
 * Process: the hatch shows come first, then the page that Describe fills, then the reveal of its
 * finds. The page's buttons and the auto-play press all end in Leave, which closes the window,
 * shows the tips that are due, and only then goes back to the quests or on to the next battle.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Hatches the new and the rare among the found eggs, opens all finds one by one, and leads back or on.</summary>
public sealed class IngameStateResultMonster(IngameStateManager owner) : IngameResultState(owner)
{
    QuestModel Won => Owner.Battle.Attempt.Quest;

    /// <summary>
    /// Null until the first eggs have hatched, and OnUpdate does nothing for that long.
    /// </summary>
    IngameResultMonsterContext? page;

    protected override void OnEnter(object? argument) => Run(Process(Expect<QuestEndQuestResponse>(argument)));

    IEnumerator Process(QuestEndQuestResponse response)
    {
        RewardEgg[] eggs = [.. RewardEgg.AllIn(response.hatchResults, Owner.NotNewMonsterIds)];
        yield return Haching(eggs);

        var window = page = ShowStep(Describe(response, eggs));
        AskForReview(eggs);
        IBattleGuide.Current?.RewardsShown();
        // Started before the reveal and not waited for, so the time until the automatic press
        // doesn't depend on how many finds there are to open.
        Run(AutoPlayController.PressAfter(AutoPlaySeconds, GoOnByItself));

        yield return window.Finds.Reveal();
    }

    // The player may stop the run while they look at the page.
    protected override void OnUpdate() => page?.IsUnderRun = AutoPlayController.IsPlaying;

    static IEnumerator Haching(RewardEgg[] eggs)
    {
        // An egg that is passed over here still appears among the finds, since Describe gets the
        // whole array.
        foreach (var egg in eggs.Where(egg => egg.DeservesShow)) yield return HatchShow.Play(egg.ToHatchShow(), AutoPlaySeconds);
    }

    // A run that can't go on is ended by the party's screen, which says why.
    void GoOnByItself()
    {
        if (QuestAutoPlay.Playing is { } run && AutoPlayController.CanPlaying && run.FindStop() is null) AutoPlayRetry(run);
        else ReturnToQuests(QuestFromType.IngameWin);
    }

    void AutoPlayRetry(QuestAutoPlay run) => Leave(() =>
    {
        Quest.UpdateQuestSelect(QuestFromType.IngameWin);
        Run(run.SetOut(started: FightAgain, notStarted: () => Hub.SceneLoader.LoadScene(SceneType.Quest)));
    });

    void ReturnToQuests(QuestFromType route, DungeonModel? land = null) => Leave(() => QuestScene.ReturnBy(route, land));

    void Leave(Action onwards)
    {
        // If CloseWindow answers false, nothing happens. Otherwise the way on waits until the tips
        // have been read.
        if (CloseWindow()) Run(QuestTips.TryShowQuestTips(Won.id).Then(onwards));
    }

    void FightAgain()
    {
        // The next battle starts without a scene load, so the head window, which stays open
        // through the result's pages, has to be closed here.
        Owner.IngameResultHeadContext?.Close();
        Owner.ChangeState(IngameStateType.Briefing);
    }

    /// <summary>
    /// Reads Quest.NextQuestId, which QuestReport.Prepare has set before the win was sent. During
    /// auto-play that is the won quest itself, so HasNextQuest is false.
    /// </summary>
    IngameResultMonsterContext Describe(QuestEndQuestResponse response, RewardEgg[] eggs)
    {
        var opened = Won.OpenedDungeon();
        var window = new IngameResultMonsterContext
        {
            HasNextQuest = Quest.NextQuestId != Won.id,
            HasPresent = response.BringsPresent(),
            OpenedDungeon = opened?.GetPlace() ?? "",
            OpenedDungeonAsset = opened?.iconAssetName ?? "",
            SelectQuest = () => ReturnToQuests(QuestFromType.IngameResult),
            SelectRetry = () => ReturnToQuests(QuestFromType.IngameWin),
            SelectOpenedDungeon = () => ReturnToQuests(QuestFromType.MainMenu, opened),
        };
        window.Finds.Fill(
            [.. eggs.Select(IngameRewardEggMonsterContext.Of), .. response.Items().Select(IngameRewardEggMonsterContext.Of)]);
        // Read only after Fill, because it depends on how many finds there are.
        window.IsCrowded = opened is not null && !window.Finds.FitsOneRow;

        // The cast keeps the fraction of small chances: 2,500,000 parts per billion become 0.25
        // percent. Drops for which Of gives null are left out, so the count below covers only what
        // can be shown.
        window.SpecialDrops.AddRange(response.specialDropProbabilities
            .Select(drop => QuestRewardSpecialDropContext.Of(drop.evolutionItemId, (double)drop.dropPpb / DropChance.PpbPerPercent))
            .OfType<QuestRewardSpecialDropContext>());
        foreach (var drop in window.SpecialDrops) drop.Campaign = CampaignMark.Of(Won.dungeonId, GameObjectType.EvolutionItem);
        window.IsShowSpecialDrop = window.SpecialDrops.Count > 0;
        return window;
    }

    void AskForReview(RewardEgg[] eggs)
    {
        if (!AutoPlayController.IsPlaying && eggs.Any(egg => egg.Monster.isToken))
            StoreReviewManager.Review(StoreReviewTiming.QuestRaremon, ignoreLastStoreReviewTime: true);
        if (Won.id == Quest.HardDungeonLastQuestId && Won.EarlierClears() == 1)
            StoreReviewManager.Review(StoreReviewTiming.CompleteHardDungeon, ignoreLastStoreReviewTime: false);
    }
}
