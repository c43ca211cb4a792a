namespace Quillmoor.Screens;

/// <summary>What a won match pays within one band of rates.</summary>
public sealed partial class RateBandContext : Context
{
    public RateBandContext(RateBand band, bool isOwn)
    {
        Band = band;
        IsShowYourRating = isOwn;
        RATE_BUTTON_TEXT = band.Text;
        RateButtonCrownColor = (int)CrownColorHelper.ConvertRateToCrownColor(band.Pay.maxRate);

        var pay = band.Pay;
        int eggs = pay.rewardItemList.Count(reward => reward.Kind == GameObjectType.Egg);
        Rewards.AddRange(pay.rewardItemList
            .Select(reward => QuestRewardContext.Of(reward, isFirstClear: false))
            .OfType<QuestRewardContext>());
        RewardTokenMonsters.AddRange(QuestRewardTokenMonsterContext.AllOf(pay.tokenMonsterSupplyData, eggs));
        EventMonsters.AddRange(pay.eventMonsters.Select(QuestRewardEventMonsterContext.Of));
        SpecialDrops.AddRange(pay.specialDropList.Select(QuestRewardSpecialDropContext.Of).OfType<QuestRewardSpecialDropContext>());

        HasRewards = Rewards.Count > 0;
        IsNoRaremon = RewardTokenMonsters.Count == 0;
        IsShowEventMonster = EventMonsters.Count > 0;
        IsShowSpecialDrop = SpecialDrops.Count > 0;
    }

    public RateBand Band { get; }

    [PropertyName] public partial string RATE_BUTTON_TEXT { get; set; }
    [PropertyName] public partial int RateButtonCrownColor { get; set; }
    [PropertyName] public partial bool IsShowYourRating { get; set; }

    [PropertyName] public partial Collection<QuestRewardContext> Rewards { get; }
    [PropertyName] public partial Collection<QuestRewardTokenMonsterContext> RewardTokenMonsters { get; }
    [PropertyName] public partial Collection<QuestRewardEventMonsterContext> EventMonsters { get; }
    [PropertyName] public partial Collection<QuestRewardSpecialDropContext> SpecialDrops { get; }

    [PropertyName] public partial bool HasRewards { get; set; }
    [PropertyName] public partial bool IsNoRaremon { get; set; }
    [PropertyName] public partial bool IsShowEventMonster { get; set; }
    [PropertyName] public partial bool IsShowSpecialDrop { get; set; }
}
