using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>A run that repeats one quest with one party, and drinks stamina potions to go on.</summary>
public sealed class QuestAutoPlay : AutoPlayRun
{
    const string ShowRewardKey = "AutoPlayShowReward";
    const int DefeatsInARow = 3;

    readonly QuestModel quest;

    /// <summary>Of the latest battle: there are hours with another price. Before the first, what the player has agreed to.</summary>
    int cost;
    bool hasBegun, isTooDear;

    public QuestAutoPlay(QuestModel quest, UserMonsterPartyModel party) : base(new(ShowRewardKey, FunctionIdType.AutoPlay), party)
    {
        this.quest = quest;
        cost = Quest.SelectedQuestNeedEnergy;
        Overlay.OfferDrops(quest.id);
        if (Master.GetDungeonEvolutionItemRanking(quest.dungeonId) is { } ranking && ranking.InDuration())
            Overlay.OfferRanking(ranking.evolutionItemId);
    }

    /// <summary>Null unless a quest is being repeated.</summary>
    public static QuestAutoPlay? Playing => AutoPlayController.IsPlaying ? AutoPlayController.Run as QuestAutoPlay : null;

    public static AutoPlayStop QuestEnded => new(Texts.Get(SystemTexts.AutoPlayQuestEnded), Texts.Get("AUTOPLAY_GOTO_QUESTTOP"));

    /// <summary>A bonus hour has ended before the first battle was paid for: the player has agreed to less. Later ones cost what they cost.</summary>
    public bool CostsMore => !hasBegun && (isTooDear || Quest.SelectedQuestNeedEnergy > cost);

    static int MissingStamina => Quest.SelectedQuestNeedEnergy - Hub.Header.CurrentStamina;

    int StaminaInPotions => Master.GetItem(AutoPlayController.PotionItemId) is { } potion
        ? Counts.Potions * (Master.GetItemEffect(potion.itemEffectId)?.PointsRestored(Hub.Header.MaxStamina) ?? 0)
        : 0;

    public override AutoPlayStop? FindStop()
    {
        if (!quest.IsDuration()) return QuestEnded;
        if (User.IsMonsterBoxFull) return AutoPlayStop.BoxFull;
        if (Counts.LossesInARow >= DefeatsInARow) return new(Texts.Get(AutoPlayTexts.ThreeDefeats));
        return MissingStamina > StaminaInPotions ? AutoPlayStop.OutOf(Texts.Get("STAMINA")) : null;
    }

    /// <summary>Covers the screen and pays for the next battle. The cover stays up, whichever of the two follows.</summary>
    /// <param name="started">The server has started the quest.</param>
    /// <param name="notStarted">The run has ended, or one of its rules has come to hold.</param>
    public IEnumerator SetOut(Action started, Action notStarted)
    {
        yield return Hub.FadeController.FadeOut(isShowTips: false);

        using (new ConnectingScope())
        {
            // Another device may have filled the gauge, or spent from it.
            yield return new UserGetInfoApi { IsSilent = true }.SendRequest(_ => Hub.UpdateHeader());
            yield return EndIfPartyHasChanged();
        }

        // The last moment at which stopping the run prevents the battle: once a potion is drunk, its battle takes place.
        if (Playing != this || CostsMore || FindStop() is not null)
        {
            notStarted();
            yield break;
        }

        bool hasStarted = false;
        using (new ConnectingScope())
        {
            // The player may be asked about a battle elsewhere: before a potion is drunk for this one, and only once.
            bool endsBattle = false;
            yield return DrinkEnough(answer => endsBattle = answer);
            if (MissingStamina <= 0)
                yield return QuestAttempt.Start(quest, () => hasStarted = true, hasBegun ? null : (cost, () => isTooDear = true), endsBattle);
        }

        if (ShellServices.IsGoingBackToTitle) yield break;
        if (hasStarted)
        {
            cost = Quest.SelectedQuestNeedEnergy;
            hasBegun = true;
            AutoPlayBeginBattle();
            started();
            yield break;
        }

        if (!CostsMore) End(AutoPlayStop.CallFailed);
        notStarted();
    }

    protected override void UpdateOverlay()
    {
        Overlay.ShowStamina(Hub.Header.CurrentStamina, Hub.Header.MaxStamina);
        Overlay.UpdateByRanking(User.OwnRanking);
    }

    protected override AutoPlayResultContext CreateResult() => new()
    {
        QuestIconAssetName = quest.iconAssetName,
        QuestTitleText = quest.GetName(),
        Difficult = quest.difficultyLevel,
        Energy = cost,
        Share = picture => SnsShareManager.Instance.ShareAutoPlayResult(quest.GetName(), picture),
    };

    /// <param name="onAnswer">Gets whether the player has said that a battle elsewhere may end.</param>
    IEnumerator DrinkEnough(Action<bool> onAnswer)
    {
        bool endsBattle = false;
        while (MissingStamina > 0 && Counts.Potions > 0 && !CostsMore)
        {
            var potion = new ItemConsumeApi { Request = { beginsQuest = true, endsBattle = endsBattle } };
            yield return DrinkPotion(Hub.UpdateHeader, potion);
            if (!potion.Succeeded) yield break;
            endsBattle = potion.Request.endsBattle == true;
            onAnswer(endsBattle);
        }
    }
}
