/*
 * Holds what the screen of a single quest shows, filled in two stages. The constructor calls
 * ShowHeading with the quest alone; Show then repeats the heading and adds the bonus hours,
 * enemies, skills, tips and drops from the server's answer. ShowBonusTime settles the price in
 * NeedEnergy, and ShowStamina works out from it what would be left. No method here calls
 * ShowStamina or FollowBonusTime: the owner has to call the first when price or stamina change,
 * and the second repeatedly, to notice a new hour.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>One quest before it is started: what it costs, who waits there, and what it gives.</summary>
public sealed partial class QuestDetailContext : Context
{
    [EventMethod] public Action? SelectBack;
    [EventMethod] public Action? SelectNext;

    /// <summary>
    /// Watches for the turn of the hour, since bonus periods are given in whole hours.
    /// </summary>
    readonly PeriodWatch hours = new(TimeSpan.FromHours(1));
    /// <summary>
    /// Kept from the answer so that the price can be worked out again each hour without another
    /// request. Null until Show, and also for a dungeon without a bonus; the normal price then
    /// holds.
    /// </summary>
    DungeonBonusTimeModel? bonusTime;

    /// <summary>Shows at once what the list knows; the rest follows with the server's answer.</summary>
    public QuestDetailContext(QuestModel quest)
    {
        Quest = quest;
        ShowHeading();
    }

    public QuestModel Quest { get; private set; }

    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial string DungeonName { get; set; } = "";
    [PropertyName] public partial string AssetPath { get; set; } = "";
    [PropertyName] public partial string Land { get; set; } = QuestLands.Neutral;
    [PropertyName] public partial bool HasDifficulty { get; set; }
    [PropertyName] public partial int DifficultyLevel { get; set; }
    [PropertyName] public partial int RecommendedBP { get; set; }

    [PropertyName] public partial bool IsLimitedTime { get; set; }
    [PropertyName] public partial string EndAt { get; set; } = "";

    /// <summary>What starting now would cost.</summary>
    [PropertyName] public partial int NeedEnergy { get; set; }

    [PropertyName] public partial int CurrentStamina { get; set; }
    [PropertyName] public partial int AfterStamina { get; set; }
    [PropertyName] public partial int MaxStamina { get; set; }
    [PropertyName] public partial float StaminaRate { get; set; }
    /// <summary>
    /// Starts as true and holds no real result until ShowStamina has compared stamina and price.
    /// </summary>
    [PropertyName] public partial bool IsCanQuest { get; set; } = true;
    [PropertyName] public partial BonusTimeContext? BonusTime { get; set; }
    [PropertyName] public partial bool IsBonusPrice { get; set; }

    [PropertyName] public partial bool HasEnemy { get; set; }
    [PropertyName] public partial Collection<QuestDetailEnemyContext> Enemies { get; }
    [PropertyName] public partial bool HasPartySkill { get; set; }
    [PropertyName] public partial string PartySkillText { get; set; } = "";
    [PropertyName] public partial Collection<QuestDetailPartySkillContext> PartySkillEffects { get; }
    [PropertyName] public partial bool HasTurnSkill { get; set; }
    [PropertyName] public partial Collection<QuestDetailTurnSkillContext> TurnSkills { get; }
    [PropertyName] public partial bool HasTips { get; set; }
    [PropertyName] public partial string Tips { get; set; } = "";

    [PropertyName] public partial bool HasTurnLimit { get; set; }
    [PropertyName] public partial string TurnLimitText { get; set; } = "";
    [PropertyName] public partial bool HasDamageRanking { get; set; }
    [PropertyName] public partial OwnRankingContext? DamageRanking { get; set; }
    [PropertyName] public partial bool ShowPartyRanking { get; set; }
    [PropertyName] public partial DropSectionContext? Drops { get; set; }

    public void Show(QuestModel quest, QuestShowDetailResponse answer)
    {
        // Has to come first: the methods called below read the property, not the parameter.
        Quest = quest;
        ShowHeading();
        bonusTime = answer.dungeonBonusTime;
        // Has to follow ShowHeading, which sets NeedEnergy to the normal price and would overwrite
        // a reduced one.
        ShowBonusTime();
        ShowEnemies(answer);
        if (quest.IsDamageChallenge) ShowChallenge();

        Tips = quest.GetTip();
        HasTips = Tips != "";
        // A damage challenge has a ranking of its own, which ShowChallenge sets up.
        ShowPartyRanking = DungeonTab.Chosen == DungeonType.Event && !quest.IsDamageChallenge;
        Drops = new DropSectionContext(answer, quest.dungeonId);
    }

    public void FollowBonusTime()
    {
        // Does its work only when the hour has turned, so frequent calls cost little.
        if (hours.HasTurned()) ShowBonusTime();
    }

    public void ShowStamina(GlobalHeaderContext header)
    {
        CurrentStamina = header.CurrentStamina;
        MaxStamina = header.MaxStamina;
        // With 100 of 120 stamina and a price of 40, 60 are left and the rate is 0.5. With 30 the
        // rest stops at 0 instead of -10, which is why IsCanQuest compares the stamina itself and
        // not the rest.
        AfterStamina = Math.Max(0, CurrentStamina - NeedEnergy);
        // A maximum of 0 gives an empty gauge and no division by zero.
        StaminaRate = MaxStamina > 0 ? (float)AfterStamina / MaxStamina : 0;
        IsCanQuest = CurrentStamina >= NeedEnergy;
    }

    void ShowHeading()
    {
        Name = Quest.GetName();
        DungeonName = Master.GetDungeon(Quest.dungeonId)?.GetPlace() ?? "";
        AssetPath = Quest.iconAssetName;
        Land = QuestLands.Of(Quest);
        NeedEnergy = Quest.needEnergy;
        HasDifficulty = !Quest.IsDamageChallenge;
        DifficultyLevel = Quest.difficultyLevel;
        RecommendedBP = Quest.recommendedBp;
        // A quest without a last second gets an empty text, and that same text decides whether it
        // counts as limited.
        EndAt = Quest.GetLastSecond()?.ToLanguageTime().ToDisplayTime() ?? "";
        IsLimitedTime = EndAt != "";
    }

    void ShowBonusTime()
    {
        // A period still to come gives a BonusTime to show but leaves the price alone. If a quest
        // costs 20 and its bonus price is 10, it stays at 20 until the period runs, and returns to
        // 20 once it is over.
        BonusTime = BonusTimeContext.Of(bonusTime);
        (IsBonusPrice, NeedEnergy) = BonusTime is { ShowCurrentBonusTime: true } running
            ? (true, running.NeedEnergy)
            : (false, Quest.needEnergy);
    }

    void ShowEnemies(QuestShowDetailResponse answer)
    {
        // A species is listed once however often it appears: the ids 5, 7, 5 give two entries. Ids
        // that the master data lacks drop out. The sort below puts the rarest first and keeps the
        // order among equals.
        var species = answer.enemies.Select(enemy => enemy.monsterId).Distinct().Select(Master.GetMonster).OfType<MonsterModel>();
        Enemies.Refill(species.OrderByDescending(monster => monster.rarity).Select(monster => new QuestDetailEnemyContext(monster)));
        // Depends on the kind of quest and not on the list: for a damage challenge it is false
        // even when Enemies has entries.
        HasEnemy = !Quest.IsDamageChallenge;

        var effects = answer.partySkills.SelectMany(skill => skill.castEffectIds).Select(Master.GetEffect).OfType<EffectModel>();
        PartySkillEffects.Refill(effects.Select(effect => new QuestDetailPartySkillContext(effect)));
        PartySkillText = EnemyPartySkills.Describe(answer.questWaves);
        TurnSkills.Refill(answer.questWaveTurnSkills.OrderBy(row => row.turn).Select(row => new QuestDetailTurnSkillContext(row)));
        // Counts the filled collection and not the answer, because effects that the master data
        // lacks have dropped out by now.
        HasPartySkill = PartySkillEffects.Count > 0;
        HasTurnSkill = TurnSkills.Count > 0;
    }

    void ShowChallenge()
    {
        HasDamageRanking = true;
        HasTurnLimit = true;
        // The same number that WaveBattle.Begin sets as the battle's turn limit.
        TurnLimitText = Texts.Format(QuestTexts.TurnLimit, Quest.limitTurnCount);
        DamageRanking = OwnRankingContext.In(Master.GetDamageChallengeRanking(Quest.id));
    }

    [EventMethod("SelectMainMenu")] void OnSelectMainMenu() => QuestStateManager.GoHome();

    [EventMethod("SelectFormation")] void OnSelectFormation() => QuestStateManager.Visit(SceneType.Formation);

    [EventMethod("SelectMonsterBox")] void OnSelectMonsterBox() => QuestStateManager.Visit(SceneType.MonsterBox);

    /// <summary>
    /// Does nothing when no bonus period runs or is to come, as BonusTime is null then.
    /// </summary>
    [EventMethod("SelectBonusTime")] void OnSelectBonusTime() => BonusTime?.Explain();

    [EventMethod("SelectPartyRanking")] void OnSelectPartyRanking() => Hub.OpenPartyRanking(Quest.id);

    [EventMethod("SelectDamageRanking")] void OnSelectDamageRanking() => Hub.OpenDamageRanking(Quest.id);
}
