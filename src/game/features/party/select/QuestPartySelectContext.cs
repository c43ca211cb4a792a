namespace Quillmoor.Screens;

/// <summary>The choice among the three quest parties and, if there is one, the quest that they are about to start.</summary>
public sealed partial class QuestPartySelectContext : PartySelectContext
{
    [EventMethod] public Action? SelectBonus;
    [EventMethod] public Action? SelectAuto;

    public Action<int>? SelectParty;

    readonly PeriodWatch minutes = new(TimeSpan.FromMinutes(1));
    QuestModel? quest;

    [PropertyName] public partial bool FromQuest { get; set; }
    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial string AssetPath { get; set; } = "";
    [PropertyName] public partial bool HasDifficulty { get; set; }
    [PropertyName] public partial int DifficultyLevel { get; set; }
    [PropertyName] public partial int RecommendedBP { get; set; }

    /// <summary>What the party's power is worth against the quest's elements, to be compared with the recommended one.</summary>
    [PropertyName] public partial int WorthBP { get; set; }

    /// <summary>Of the party as a whole. Even if it makes no more than a hundredth, as for an empty one.</summary>
    [PropertyName] public partial Matchup Matchup { get; set; }

    [PropertyName] public partial int NeedEnergy { get; set; }
    [PropertyName] public partial bool IsBonusTime { get; set; }
    [PropertyName] public partial bool IsLimitedTime { get; set; }
    [PropertyName] public partial string EndTime { get; set; } = "";
    [PropertyName] public partial bool IsShowRanking { get; set; }
    [PropertyName] public partial string OwnRanking { get; set; } = "";

    [PropertyName] public partial bool ViewAuto { get; set; }
    [PropertyName] public partial bool CanAuto { get; set; }

    [PropertyName] public partial bool ViewBonus { get; set; }
    [PropertyName] public partial string MagnificationBonusValue { get; set; } = "";

    protected override IEnumerable<MonsterPartyType> Types => [MonsterPartyType.Quest];
    protected override IEnumerable<(MonsterPartyType Type, int Number)> Fighting => [(MonsterPartyType.Quest, CurrentPartyNumber)];

    int? Rank
    {
        set
        {
            if (field == value) return;
            field = value;
            OwnRanking = Texts.Format(PartyTexts.OwnRank, value > 0 ? value : "－");
        }
    }

    static DungeonEvolutionItemRankingModel? ItemRanking => Caches.Master.GetDungeonEvolutionItemRanking(Caches.Quest.SelectedDungeonId);

    public override void UpdateMonsters()
    {
        var party = QuestParties.Find(CurrentPartyNumber);
        if (party is not null) Caches.Quest.UpdateSelectedMosnterPartyId(party.id);
        Show(party);
        IsPartyEditActive = IsLoaded;
        ViewAuto = PartyExist && quest is { IsDamageChallenge: false } && IQuestGuide.Current is null;
        if (quest is null) return;
        MagnificationBonusValue = DropBonus.Describe(quest, Members);
        WorthBP = (int)PartyMonsters.Sum(place => Opposition.Weigh(place.ElementType, place.BpValue));
        Matchup = Math.Abs(WorthBP - TotalBP) * 100 <= TotalBP ? Matchup.Even : WorthBP < TotalBP ? Matchup.Weak : Matchup.Strong;
    }

    public void ShowQuest(QuestModel quest)
    {
        this.quest = quest;
        Opposition = new(Caches.Quest.SelectedQuestEnemies, quest.IsDamageChallenge);
        FromQuest = true;
        Land = QuestLands.Of(quest);
        Name = quest.GetName();
        AssetPath = quest.iconAssetName;
        HasDifficulty = !quest.IsDamageChallenge;
        DifficultyLevel = quest.difficultyLevel;
        RecommendedBP = quest.recommendedBp;
        FollowTime();
        ViewBonus = DropBonus.RowsOf(quest).Any();

        // A ranking takes the place of the quest's last second.
        IsShowRanking = ItemRanking?.InDuration() ?? false;
        EndTime = quest.GetLastSecond()?.ToLanguageTime().ToDisplayTime() ?? "";
        IsLimitedTime = EndTime != "" && !IsShowRanking;
    }

    /// <summary>While the page is read, bonus hours begin and end, others gather more, and monsters are ready to come along.</summary>
    public void FollowTime()
    {
        Rank = Caches.User.GetOwnRanking();
        if (quest is null || !minutes.HasTurned()) return;
        IsBonusTime = Caches.Quest.DungeonBonusTime?.Applies(Time.UtcNow) ?? false;
        NeedEnergy = IsBonusTime ? Caches.Quest.SelectedQuestNeedEnergy : quest.needEnergy;
        MarkLimited();
    }

    /// <summary>What a battle costs now, and until when if that is less than usual.</summary>
    public string DescribeCost() =>
        Caches.Quest.DungeonBonusTime is { } bonus && bonus.Applies(Time.UtcNow)
        && EventPeriodHelper.CurrentPeriod(EventPeriodHelper.ToEventPeriodList(bonus.eventPeriodsIds)) is { } hours
            ? Texts.Format(PartyTexts.BonusHourNow, hours.GetEndHour(), bonus.needEnergy)
            : $"{Texts.Get("QUEST_TEXT4")} {quest?.needEnergy}";

    [EventMethod("SelectPartyOne")] void OnSelectPartyOne() => SelectParty.SafeInvoke(1);
    [EventMethod("SelectPartyTwo")] void OnSelectPartyTwo() => SelectParty.SafeInvoke(2);
    [EventMethod("SelectPartyThree")] void OnSelectPartyThree() => SelectParty.SafeInvoke(3);

    [EventMethod("SelectRanking")] void OnSelectRanking() => Hub.OpenEvolutionItemRanking(ItemRanking?.evolutionItemId ?? 0);
}
