using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The steps from the start button to the battle: the checks, the last question, and the call that pays.</summary>
public sealed class QuestDeparture(QuestModel quest, PartyContext party)
{
    SceneType BattleScene => quest.IsDamageChallenge ? SceneType.DamageChallenge : SceneType.Ingame;

    /// <summary>Pays for the quest, with the party that was chosen last.</summary>
    /// <param name="quest">The selected one.</param>
    /// <param name="started">Runs only if the server has agreed.</param>
    public static IEnumerator StartQuest(QuestModel quest, Action started) =>
        new QuestStartQuestApi { Request = { questId = quest.id, userMonsterPartyId = Quest.SelectedUserMonsterPartyId } }.SendRequest(_ =>
        {
            Hub.UpdateHeader();
            LocalNotificationWrapper.UpdateStaminaNotification();
            started();
        });

    public void Ask()
    {
        if (party.Members.Any(party.Rule.IsLimited)) ExplainLimit();
        else if (User.IsMonsterBoxFull) Hub.OpenMonsterBoxFullDialog();
        else if (Hub.Header.CurrentStamina < Quest.SelectedQuestNeedEnergy) OfferStamina();
        else Confirm(PartyTexts.SetOutQuestion, () => GlobalCoroutine.Instance.StartCoroutine(SetOut()));
    }

    static void Confirm([TextKey] string question, Action yes) =>
        Hub.OpenYesNoDialog(new() { text = Texts.Get(question), selectYes = yes });

    static void OfferStamina() => Hub.OpenYesNoDialog(new()
    {
        text = Texts.Format(ShellTexts.RefillQuestion, Texts.Get("STAMINA")),
        selectYes = new StaminaItemBox().Open,
    });

    void ExplainLimit() => Hub.OpenInfoDialog(new()
    {
        title = Texts.Get(PartyTexts.TradeLockTitle),
        text = Texts.Format(PartyTexts.TradeLock, party.Members.Max(monster => monster.GetRemainingLimitedAt())),
        isCancelEnable = true,
    });

    IEnumerator SetOut()
    {
        yield return Hub.FadeController.FadeOut();
        bool hasStarted = false;
        yield return StartQuest(quest, () => hasStarted = true);
        if (hasStarted) Hub.SceneLoader.LoadScene(BattleScene);
        else Hub.FadeController.FadeIn();
    }
}
