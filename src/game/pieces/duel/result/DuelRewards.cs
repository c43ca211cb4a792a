namespace Quillmoor.Screens;

/// <summary>The server's answer to a won duel, as the things that are shown of it.</summary>
public sealed class DuelRewards(MatchEndResponse answer, PlayerBeforeBattle before)
{
    readonly RewardEgg[] eggs = [.. RewardEgg.AllIn(answer.hatchResults, before.NotNewMonsterIds)];

    public IEnumerable<IngameRewardEggMonsterContext> Finds =>
    [
        .. eggs.Select(IngameRewardEggMonsterContext.Of),
        .. answer.rewardItems.Where(reward => reward.IsItem).Select(IngameRewardEggMonsterContext.Of),
    ];

    public IEnumerable<QuestRewardContext> Earnings => answer.rewardItems.Where(IsEarning)
        .Select(reward => QuestRewardContext.Of(reward, isFirstClear: false)).OfType<QuestRewardContext>();

    /// <summary>Presents a new rank, and then each new or rare monster.</summary>
    /// <param name="show">Opens the rank's window.</param>
    public IEnumerator Celebrate(Func<RankUpContext, RankUpContext> show)
    {
        if (before.TakeRankUp() is { } rankUp) yield return show(rankUp);
        yield return Hatch();
    }

    /// <summary>A show for each new or rare monster. Each waits for the player's OK.</summary>
    IEnumerator Hatch()
    {
        foreach (var egg in eggs.Where(egg => egg.DeservesShow)) yield return HatchShow.Play(egg.ToHatchShow());
        if (ShellServices.AutoPlay is not { IsPlaying: true } && Array.Exists(eggs, egg => egg.Monster.isToken))
            StoreReviewManager.Review(StoreReviewTiming.PvpRaremon, ignoreLastStoreReviewTime: true);
    }

    // A kind that no duel should pay is shown all the same: the player has received it.
    static bool IsEarning(RewardItemModel reward)
    {
        if (reward.IsItem
            || reward.Kind is GameObjectType.Monster or GameObjectType.MonsterExp or GameObjectType.MonsterEffort or GameObjectType.Egg)
            return false;
        if (reward.Kind is not (GameObjectType.Gold or GameObjectType.UserExp)) Log.Error("unknown reward was found");
        return true;
    }
}
