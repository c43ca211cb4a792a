using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The steps from the start button to the battle: the checks, the last question, and the call that pays.</summary>
public sealed class QuestDeparture(QuestModel quest, QuestPartySelectContext party)
{
    /// <summary>Of the recommended power. With less, defeat is likely.</summary>
    const float TooWeak = 0.8f;

    /// <summary>Why defeat is likely, or empty.</summary>
    public string Warning =>
        IsFarTooWeak(quest, party.TotalBP) ? Texts.Get("PARTY_TOO_WEAK")
        : IsTooWeakHere ? Texts.Get("PARTY_WEAK_ELEMENTS")
        : "";

    /// <summary>The same before a run. That goes on by itself, so it names whatever is missing, until the quest is won.</summary>
    public string WarningBeforeRun => HasWon || party.WorthBP >= quest.recommendedBp
        ? Warning
        : $"{Warning}\n{DescribeShortfall(quest, party.TotalBP)}".Trim();

    static bool IsStaminaTooLow => Hub.Header.CurrentStamina < Quest.SelectedQuestNeedEnergy;

    bool HasWon => Quest.GetUserQuestByQuestId(quest.id) is { clearCount: > 0 };

    bool IsTooWeakHere => !quest.IsDamageChallenge && party.Matchup == Matchup.Weak && party.WorthBP < quest.recommendedBp;

    // Who skipped one battle has often forgotten it. They would miss the next boss, or lose to the same one again without playing.
    bool StopsSkipping => BattleSwitches.IsSkipping && !HasWon;

    SceneType BattleScene => quest.IsDamageChallenge ? SceneType.DamageChallenge : SceneType.Ingame;

    public static bool IsFarTooWeak(QuestModel quest, int power) => !quest.IsDamageChallenge && power < quest.recommendedBp * TooWeak;

    /// <summary>Whether a question about it has come too late: the quest has ended, or a bonus hour has ended or begun.</summary>
    public static bool IsOutdated(QuestModel quest, int shownCost) => quest.HasEnded() || Quest.SelectedQuestNeedEnergy != shownCost;

    /// <summary>Both figures; empty if the power is enough.</summary>
    public static string DescribeShortfall(QuestModel quest, int power) =>
        !quest.IsDamageChallenge && power < quest.recommendedBp ? Texts.Format("PARTY_BELOW_BP", power, quest.recommendedBp) : "";

    /// <param name="news">What the player has to hear first.</param>
    public void Ask(string news = "")
    {
        if (quest.HasEnded()) EndedQuest.Leave();
        else if (party.Members.Any(party.Rule.IsLimited)) ExplainLimit();
        else if (User.IsMonsterBoxFull) Hub.OpenMonsterBoxFullDialog();
        else if (IsStaminaTooLow) OfferStamina(news);
        else Confirm(news);
    }

    void Confirm(string news)
    {
        int cost = Quest.SelectedQuestNeedEnergy;
        var seen = party.Seen;
        Hub.OpenYesNoDialog(new()
        {
            textNow = () => QuestionFor(cost, news),
            selectYes = () => Run(seen.UnlessChanged(goOn: () => Run(SetOut(cost)), tell: Ask)),
            isOver = () => IsOutdated(quest, cost) || IsStaminaTooLow,
            whenOver = () => Ask(IsOutdated(quest, cost) ? Texts.Get(PartyTexts.CostChanged) : news),
        });

        static void Run(IEnumerator routine) => GlobalCoroutine.Instance.StartCoroutine(routine);
    }

    string QuestionFor(int cost, string news)
    {
        int stamina = Hub.Header.CurrentStamina;
        string question = Texts.Get(PartyTexts.SetOutQuestion);
        if (cost > 0) question += "\n" + Texts.Format("PARTY_STAMINA_AFTER", stamina, stamina - cost);
        if (StopsSkipping) question = Texts.Get("PARTY_STOPS_SKIPPING") + "\n" + question;
        if (Warning != "") question = Warning + "\n" + question;
        return news == "" ? question : news + "\n" + question;
    }

    static void OfferStamina(string news) => Hub.OpenYesNoDialog(new()
    {
        text = $"{news}\n{Texts.Format(ShellTexts.RefillQuestion, Texts.Get("STAMINA"))}".Trim(),
        selectYes = new StaminaItemBox().Open,
        isOver = static () => !IsStaminaTooLow,
    });

    void ExplainLimit() => Hub.OpenInfoDialog(new()
    {
        title = Texts.Get(PartyTexts.TradeLockTitle),
        text = Texts.Format(PartyTexts.TradeLock, party.Members.Max(monster => monster.GetRemainingLimitedAt())),
        isCancelEnable = true,
    });

    IEnumerator SetOut(int agreedCost)
    {
        if (IsOutdated(quest, agreedCost))
        {
            Ask(Texts.Get(PartyTexts.CostChanged));
            yield break;
        }

        BattleSwitches.SetOut(quest, isNew: !HasWon);
        yield return Hub.FadeController.FadeOut();
        bool hasStarted = false, costsMore = false;
        yield return QuestAttempt.Start(quest, () => hasStarted = true, (agreedCost, () => costsMore = true));
        if (hasStarted)
        {
            Hub.SceneLoader.LoadScene(BattleScene);
            yield break;
        }

        if (quest.HasEnded())
        {
            EndedQuest.GoToDungeons(); // The server has said so.
            yield break;
        }

        yield return Hub.FadeController.FadeIn();
        if (costsMore) Ask(Texts.Get(PartyTexts.CostChanged));
    }
}
