namespace Quillmoor.Screens;

/// <summary>What becomes of a quest that the game was closed in.</summary>
static class QuestRejoin
{
    public static void Offer(QuestModel unfinished)
    {
        // The player has said no, and the server is yet to hear of it: that would end the battle that they went back to.
        if (Caches.Quest.IsGivingUp) return;
        if (unfinished.IsDamageChallenge)
        {
            QuestAttempt.GiveUpLeftOne();
            return;
        }

        Hub.OpenYesNoDialog(new()
        {
            title = Texts.Get(HomeTexts.RejoinTitle),
            text = Texts.Get(HomeTexts.RejoinQuestion),
            selectYes = Rejoin,
            selectNo = Decline,
            isNoFinal = true,
            isOver = unfinished.HasEnded,
            whenOver = static () => EndedQuest.Tell(),
        });
    }

    // The battle reads its waves and its party from this answer.
    static void Rejoin()
    {
        AnalyticsEvents.RejoinQuest(isRejoin: true);
        GlobalCoroutine.Run(new QuestRejoinApi().SendConnecting(_ => Hub.GoTo(SceneType.Ingame)));
    }

    static void Decline()
    {
        AnalyticsEvents.RejoinQuest(isRejoin: false);
        QuestAttempt.GiveUpLeftOne();
    }
}
