namespace Quillmoor.Screens;

/// <summary>A quest's cell in the list, and what its detail is opened with.</summary>
public sealed partial class QuestContext : QuestCellContext
{
    public QuestContext(QuestModel quest)
    {
        Quest = quest;
        Id = quest.id;
        Title = quest.GetName();
        AssetPath = quest.iconAssetName;
        DifficultyLevel = quest.difficultyLevel;
        NeedEnergy = quest.needEnergy;
    }

    public QuestModel Quest { get; }

    /// <summary>The dungeon's name and the quest's number in it.</summary>
    [PropertyName] public partial string Place { get; set; } = "";

    [PropertyName] public partial int DifficultyLevel { get; set; }
    [PropertyName] public partial int NeedEnergy { get; set; }
    [PropertyName] public partial bool IsNew { get; set; }
    [PropertyName] public partial bool IsClear { get; set; }

    /// <summary>The cells in their order. A quest that was never entered is locked until the one above it is cleared.</summary>
    public static List<QuestContext> ListOf(QuestListResponse answer, string dungeonName)
    {
        List<QuestContext> cells = [];
        foreach (var quest in answer.quests.OrderBy(quest => quest.Order))
        {
            var record = answer.userQuests.FirstOrDefault(row => row.questId == quest.id);
            bool isLocked = record is null && cells is [.., { IsClear: false }];
            var cell = new QuestContext(quest)
            {
                Place = $"{dungeonName} {cells.Count + 1}".Trim(),
                IsClear = record is { clearCount: > 0 },
                IsNew = record is null && !isLocked,
                IsLock = isLocked,
                LockReason = isLocked ? Texts.Format("QUEST_LOCKED_QUEST", cells.Count) : "",
            };
            cell.StandAt(cells.Count);
            cells.Add(cell);
        }

        return cells;
    }
}
