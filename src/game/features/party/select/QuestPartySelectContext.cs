namespace Quillmoor.Screens;

/// <summary>The choice among the three quest parties and, if there is one, the quest that they are about to start.</summary>
public sealed partial class QuestPartySelectContext : PartyContext
{
    public Action<int>? SelectParty;
    [EventMethod] public Action? SelectNext;
    [EventMethod] public Action? SelectEdit;
    [EventMethod] public Action? SelectBonus;
    [EventMethod] public Action? SelectBack;

    /// <summary>Asks to leave for home, the formations or the monster box.</summary>
    public Action<SceneType>? SelectScene;

    /// <summary>Whether the parties have been fetched.</summary>
    [PropertyName] public partial bool IsPartyEditActive { get; set; }
    [PropertyName] public partial bool HideStar { get; set; }

    [PropertyName] public partial bool FromQuest { get; set; }
    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial string AssetPath { get; set; } = "";
    [PropertyName] public partial bool HasDifficulty { get; set; }
    [PropertyName] public partial int DifficultyLevel { get; set; }
    [PropertyName] public partial int NeedEnergy { get; set; }
    [PropertyName] public partial bool IsBonusTime { get; set; }
    [PropertyName] public partial bool IsLimitedTime { get; set; }
    [PropertyName] public partial string EndTime { get; set; } = "";
    [PropertyName] public partial bool IsShowRanking { get; set; }
    [PropertyName] public partial string OwnRanking { get; set; } = "";

    [PropertyName] public partial bool ViewBonus { get; set; }
    [PropertyName] public partial string MagnificationBonusValue { get; set; } = "";

    public void ShowQuest(QuestModel quest)
    {
        var chosen = Caches.Quest;
        (FromQuest, Name, AssetPath) = (true, quest.GetName(), quest.iconAssetName);
        (HasDifficulty, DifficultyLevel) = (!quest.IsDamageChallenge, quest.difficultyLevel);
        IsBonusTime = chosen.DungeonBonusTime?.Applies(Time.UtcNow) ?? false;
        NeedEnergy = IsBonusTime ? chosen.SelectedQuestNeedEnergy : quest.needEnergy;
        ViewBonus = DropBonus.RowsOf(quest).Any();

        // A ranking takes the place of the quest's last second.
        IsShowRanking = Caches.Master.GetDungeonEvolutionItemRanking(chosen.SelectedDungeonId)?.InDuration() ?? false;
        OwnRanking = Texts.Format("QUEST_TEXT55", Caches.User.GetOwnRanking() is > 0 and var rank ? rank : "－");
        EndTime = quest.GetLastSecond()?.ToLanguageTime().ToDisplayTime() ?? "";
        IsLimitedTime = EndTime != "" && !IsShowRanking;
    }

    [EventMethod("SelectPartyOne")] void OnSelectPartyOne() => SelectParty?.Invoke(1);
    [EventMethod("SelectPartyTwo")] void OnSelectPartyTwo() => SelectParty?.Invoke(2);
    [EventMethod("SelectPartyThree")] void OnSelectPartyThree() => SelectParty?.Invoke(3);

    [EventMethod("SelectMainMenu")] void OnSelectMainMenu() => SelectScene?.Invoke(SceneType.MainMenu);
    [EventMethod("SelectFormation")] void OnSelectFormation() => SelectScene?.Invoke(SceneType.Formation);
    [EventMethod("SelectMonsterBox")] void OnSelectMonsterBox() => SelectScene?.Invoke(SceneType.MonsterBox);

    [EventMethod("SelectStarEdit")] void OnSelectStarEdit() => Doors.NotOpenYet();
    [EventMethod("SelectRanking")] void OnSelectRanking() => Doors.NotOpenYet();
    [EventMethod("SelectAuto")] void OnSelectAuto() => Doors.NotOpenYet();

    [EventMethod("SelectMonsterView")]
    void OnSelectMonsterView(QuestMonsterPlaceContext place)
    {
        if (place.IsEnableStar) Doors.NotOpenYet();
    }
}
