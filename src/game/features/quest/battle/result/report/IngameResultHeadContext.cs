using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>What stays through all the result's windows: the land, the outcome, the party, the quest and its gold.</summary>
public sealed partial class IngameResultHeadContext : Context
{
    public IngameResultHeadContext(QuestAttempt attempt)
    {
        var quest = attempt.Quest;
        Land = QuestLands.Of(quest);
        QuestImageUrl = $"{NetworkManager.Instance.Asset}quests/{quest.iconAssetName}";
        QuestTitle = quest.GetName();
        QuestDifficulty = quest.difficultyLevel;
        IsChallenge = quest.IsDamageChallenge;
        ShowDifficulty = !IsChallenge;
        GoldCampaign = CampaignMark.Of(quest.dungeonId, GameObjectType.Gold);
        Party.Refill(attempt.Members.Select(owned => Master.GetMonster(owned.monsterId)).OfType<MonsterModel>()
            .Select((monster, place) => new IngameResultFigureContext { AssetName = monster.iconAssetName, Beat = place % 2 }));
    }

    [PropertyName] public partial bool IsWin { get; set; }
    [PropertyName] public partial bool IsChallenge { get; set; }
    [PropertyName] public partial string Land { get; set; } = "";
    [PropertyName] public partial string QuestImageUrl { get; set; } = "";
    [PropertyName] public partial string QuestTitle { get; set; } = "";
    [PropertyName] public partial int QuestDifficulty { get; set; }
    [PropertyName] public partial bool ShowDifficulty { get; set; }
    [PropertyName] public partial int Gold { get; set; }
    [PropertyName] public partial string GoldCampaign { get; set; }

    // Of a damage challenge. Other quests have a window for them.
    [PropertyName] public partial int UserExp { get; set; }
    [PropertyName] public partial int MonsterExp { get; set; }
    [PropertyName] public partial Collection<IngameResultFigureContext> Party { get; }

    public override void Open()
    {
        ResultMusic.Play(IsWin);
        base.Open();
    }
}

/// <summary>One of the party, standing over the result.</summary>
public sealed partial class IngameResultFigureContext : Context
{
    [PropertyName] public partial string AssetName { get; set; } = "";

    /// <summary>Neighbours hop in turn: 0 or 1.</summary>
    [PropertyName] public partial int Beat { get; set; }
}
