using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The way from the start button into the battle: what may stand in it, the last question, and the call that pays.</summary>
public sealed class QuestDeparture(QuestModel quest, PartyContext party)
{
    SceneType BattleScene => quest.IsDamageChallenge ? SceneType.DamageChallenge : SceneType.Ingame;

    public void Ask()
    {
        if (party.IsLimited) ExplainLimit();
        else if (!Hub.SceneLoader.CanLoad(BattleScene)) Doors.NotOpenYet();
        else if (User.IsMonsterBoxFull) Hub.OpenMonsterBoxFullDialog();
        else if (Hub.Header.CurrentStamina < Quest.SelectedQuestNeedEnergy) Confirm("GACHA_TEXT48", new StaminaItemBox().Open);
        else Confirm("QUEST_TEXT11", () => GlobalCoroutine.Instance.StartCoroutine(StartQuest()));
    }

    static void Confirm(string question, Action yes) => Hub.OpenYesNoDialog(new() { text = Texts.Get(question), selectYes = yes });

    void ExplainLimit() => Hub.OpenInfoDialog(new()
    {
        title = Texts.Get("PARTY_TEXT17"),
        text = Texts.Format("PARTY_TEXT18", party.Members.Max(monster => monster.GetRemainingLimitedAt())),
        isCancelEnable = true,
    });

    IEnumerator StartQuest()
    {
        yield return Hub.FadeController.FadeOut();
        var start = new QuestStartQuestApi { Request = { questId = quest.id, userMonsterPartyId = Quest.SelectedUserMonsterPartyId } };
        yield return start.SendRequest();
        if (!start.Succeeded)
        {
            Hub.FadeController.FadeIn();
            yield break;
        }

        Hub.UpdateHeader();
        RemindOfFullStamina(User.User.endRecoveryEnergyAt);
        Hub.SceneLoader.LoadScene(BattleScene);
    }

    static void RemindOfFullStamina(string fullAt)
    {
        if (fullAt == "") LocalNotificationWrapper.CancelStaminaNotification();
        else LocalNotificationWrapper.ReserveStaminaNotification((int)WireTime.Until(fullAt, Time.UtcNow).TotalSeconds);
    }
}
