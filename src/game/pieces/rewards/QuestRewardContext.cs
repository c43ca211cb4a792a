using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>One reward of a quest: gold, experience, an egg, a thing, or a monster of which there are only so many.</summary>
public sealed partial class QuestRewardContext : Context
{
    QuestRewardContext(string name, string picture) => (Name, AssetName) = (name, picture);

    public GameObjectType Kind { get; private set; }

    [PropertyName] public partial string Name { get; set; }

    /// <summary>With its folder.</summary>
    [PropertyName] public partial string AssetName { get; set; }

    /// <summary>The amount; 0 for a single thing, where it goes without saying.</summary>
    [PropertyName] public partial int Value { get; set; }

    /// <summary>Set for all that doesn't come with every clear, be it by chance or only once.</summary>
    [PropertyName] public partial bool IsFirstTimeLimited { get; set; }

    /// <summary>Whether it comes by chance. The rate is in percent.</summary>
    [PropertyName] public partial bool HasItemDropRate { get; set; }
    [PropertyName] public partial string DropRate { get; set; } = "";

    /// <summary>The <see cref="CampaignMark"/> of its amount or chance.</summary>
    [PropertyName] public partial string Campaign { get; set; } = "";

    [PropertyName] public partial bool IsLimitedMonster { get; set; }

    /// <summary>It comes in place of a limited monster of which none is left.</summary>
    [PropertyName] public partial bool IsAlternative { get; set; }

    /// <summary>How many of a limited monster are still to be supplied.</summary>
    [PropertyName] public partial int SuppliedCount { get; set; }
    [PropertyName] public partial int SupplyLimit { get; set; }

    /// <summary>Null for a kind that has no picture.</summary>
    public static QuestRewardContext? Of(RewardItemModel reward, bool isFirstClear)
    {
        if (Blank(reward) is not { } cell)
        {
            Log.Error("unknown reward was found");
            return null;
        }

        bool isThing = reward.Kind is not (GameObjectType.UserExp or GameObjectType.MonsterExp or GameObjectType.Gold);
        cell.Value = isThing && reward.gameObjectAmount == 1 ? 0 : reward.gameObjectAmount;
        cell.Kind = reward.Kind;
        cell.HasItemDropRate = reward.dropPpm != 0;
        cell.IsFirstTimeLimited = isFirstClear || cell.HasItemDropRate;
        if (cell.HasItemDropRate) cell.DropRate = DropChance.Trimmed((double)reward.dropPpm / DropChance.PpmPerPercent);
        return cell;
    }

    /// <summary>The limited monster, or the one that takes its place when all are given away.</summary>
    public static QuestRewardContext? Of(LimitedMonsterSupplyDataModel? supply)
    {
        if (supply is null || supply.monsterId == 0) return null;
        int left = supply.supplyLimit - supply.suppliedCount;
        if (Master.GetMonster(left > 0 ? supply.monsterId : supply.alternativeMonsterId) is not { } monster) return null;
        return new QuestRewardContext(monster.GetName(), "icons/monsters/" + monster.iconAssetName)
        {
            IsFirstTimeLimited = true,
            IsLimitedMonster = left > 0,
            IsAlternative = left <= 0,
            SuppliedCount = left,
            SupplyLimit = supply.supplyLimit,
        };
    }

    static QuestRewardContext? Blank(RewardItemModel reward) => reward.Kind switch
    {
        GameObjectType.UserExp => new(Texts.Get("QUEST_USER_EXP"), "toys/crown"),
        GameObjectType.MonsterExp => new(Texts.Get("QUEST_MONSTER_EXP"), "toys/exp"),
        GameObjectType.Egg => OfEgg(Master.GetEgg(reward.gameObjectId), reward.iconAssetName),
        _ => AssetUtility.GetAssetNameByRewardItemModel(reward) is { Length: > 0 } picture ? new(reward.Name, picture) : null,
    };

    // An egg's own name is only its rarity.
    static QuestRewardContext OfEgg(EggModel? egg, string otherIcon) =>
        new($"{Texts.Get("QUEST_EGG")} {egg?.name}".TrimEnd(), "eggs/" + (egg?.iconAssetName ?? otherIcon));
}
