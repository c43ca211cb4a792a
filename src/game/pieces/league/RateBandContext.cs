using static Quillmoor.Api.Caches;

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
        Rewards.AddRange(CellsOf(pay));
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

    /// <summary>Each egg is named after who is in it: a band can have two of one rarity and chance, which would look the same.</summary>
    static IEnumerable<QuestRewardContext> CellsOf(PvpRewardInfoModel pay)
    {
        // Eggs and monsters are listed apart, but in one order. Of one rarity, the token monster's egg comes last.
        var inEggs = pay.eventMonsters.Select(row => row.monster)
            .Concat(pay.tokenMonsterSupplyData.Select(row => Master.GetMonster(row.monsterId)).OfType<MonsterModel>())
            .ToList();
        foreach (var reward in pay.rewardItemList)
        {
            if (QuestRewardContext.Of(reward, isFirstClear: false) is not { } cell) continue;
            if (reward.Kind == GameObjectType.Egg
                && inEggs.Find(monster => monster.rarity == Master.GetEgg(reward.gameObjectId)?.rarity) is { } monster)
            {
                cell.Name = monster.GetName();
                inEggs.Remove(monster);
            }
            yield return cell;
        }
    }
}
