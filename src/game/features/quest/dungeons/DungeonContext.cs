using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>A dungeon's cell: whether it can be entered, its event and campaigns, its missions and the player's rank in it.</summary>
public sealed partial class DungeonContext : QuestCellContext
{
    [EventMethod] public Action? OnSelectRanking;

    DungeonContext(DungeonModel dungeon, DungeonContext? above, DungeonActiveListResponse answer)
    {
        Dungeon = dungeon;
        Id = dungeon.id;
        Title = dungeon.GetName();
        AssetPath = dungeon.iconAssetName;
        IsComplete = !dungeon.IsDamageChallenge && answer.userDungeons.FirstOrDefault(row => row.dungeonId == Id) is { clearCount: > 0 };
        IsLock = dungeon.type switch
        {
            DungeonType.Main => above is { IsComplete: false },
            DungeonType.Event => false,
            _ => true, // data may be newer than the program
        };
        if (IsLock && above is not null) LockReason = Texts.Format("QUEST_LOCKED_DUNGEON", above.Title);
        IsEvent = dungeon is { type: DungeonType.Event, isEvent: true };
        if (IsEvent) Event = new DungeonEventContext(dungeon);
        CanEnter = !IsLock && Event is not { IsOpen: false };
        QuestCount = Texts.Format("QUEST_COUNT", dungeon.questCount);

        if (Event is not { IsOver: true }) ShowCampaigns();
        ShowRanking(answer);
        if (!IsLock && IQuestGuide.Current is null) Missions = DungeonMissionsContext.Of(dungeon);
        IsMissionButtonActive = Missions is not null;
    }

    public DungeonModel Dungeon { get; }

    [PropertyName] public partial bool IsComplete { get; set; }
    [PropertyName] public partial bool CanEnter { get; set; }
    [PropertyName] public partial string QuestCount { get; set; } = "";
    [PropertyName] public partial bool IsEvent { get; set; }
    [PropertyName] public partial DungeonEventContext? Event { get; set; }

    /// <summary>Null once all of them are collected.</summary>
    [PropertyName] public partial DungeonMissionsContext? Missions { get; set; }
    [PropertyName] public partial bool IsMissionButtonActive { get; set; }

    [PropertyName] public partial bool IsShowExp { get; set; }
    [PropertyName] public partial bool IsShowGold { get; set; }
    [PropertyName] public partial bool IsShowEther { get; set; }
    [PropertyName] public partial bool IsShowKappa { get; set; }
    [PropertyName] public partial float ExpValue { get; set; }
    [PropertyName] public partial float GoldValue { get; set; }
    [PropertyName] public partial float EtherValue { get; set; }
    [PropertyName] public partial float KappaValue { get; set; }

    [PropertyName] public partial OwnRankingContext? OwnRanking { get; set; }

    /// <summary>Whether the ranking counts an item, not damage.</summary>
    [PropertyName] public partial bool IsShowRanking { get; set; }
    [PropertyName] public partial string EvolutionItemIcon { get; set; } = "";

    /// <summary>The cells in their order: what runs comes first, and each main dungeon waits for the one above it.</summary>
    public static List<DungeonContext> ListOf(DungeonActiveListResponse answer)
    {
        List<DungeonContext> cells = [];
        foreach (var dungeon in answer.dungeons.OrderByDescending(dungeon => dungeon.IsRunning).ThenBy(dungeon => dungeon.Order))
        {
            var cell = new DungeonContext(dungeon, cells.LastOrDefault(), answer);
            cell.StandAt(cells.Count);
            cells.Add(cell);
        }

        return cells;
    }

    void ShowCampaigns()
    {
        ExpValue = Dungeon.campaignMonsterExpTimes;
        GoldValue = Dungeon.campaignGoldTimes;
        EtherValue = Dungeon.campaignEtherTimes;
        KappaValue = Dungeon.campaignKappaTimes;
        IsShowExp = ExpValue > 1;
        IsShowGold = GoldValue > 1;
        IsShowEther = EtherValue > 1;
        IsShowKappa = KappaValue > 1;
    }

    void ShowRanking(DungeonActiveListResponse answer)
    {
        if (Dungeon.IsDamageChallenge)
        {
            int questId = Dungeon.GetQuestIdList().FirstOrDefault();
            OwnRanking = OwnRankingContext.In(answer.activeQuestDamageRankings.FirstOrDefault(list => list.questId == questId));
            OnSelectRanking = () => Hub.OpenDamageRanking(questId);
        }
        else if (Master.GetDungeonEvolutionItemRanking(Id) is { evolutionItemId: var itemId })
        {
            EvolutionItemIcon = Master.GetEvolutionItem(itemId)?.iconAssetName ?? "";
            IsShowRanking = EvolutionItemIcon != "";
            OwnRanking = OwnRankingContext.In(answer.evolutionItemRankings.FirstOrDefault(list => list.evolutionItemId == itemId));
            OnSelectRanking = () => Hub.OpenEvolutionItemRanking(itemId);
        }
    }

    [EventMethod] void OnMissionButton() => Missions?.Show();
}
