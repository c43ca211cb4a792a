using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>What the server is asked and told when a battle has ended.</summary>
public sealed class QuestReport(QuestAttempt attempt, BattleContext battle, bool isWin)
{
    /// <summary>One call, however often it is sent: the server settles an attempt only once.</summary>
    QuestEndQuestApi EndCall => field ??= SealWin();

    /// <summary>The rewards of a win, once the server has accepted it.</summary>
    public QuestEndQuestResponse? Answer { get; private set; }

    /// <summary>
    /// After a first clear the quest that follows; else, and at a dungeon's end, the same again. Null if the dungeon doesn't list it.
    /// </summary>
    public static int? NextQuestId(int questId, QuestListResponse dungeon)
    {
        if (dungeon.userQuests.FirstOrDefault(record => record.questId == questId) is { clearCount: > 0 }) return questId;
        int[] road = [.. dungeon.quests.OrderBy(quest => quest.Order).Select(quest => quest.id)];
        int place = Array.IndexOf(road, questId);
        return place < 0 ? null : road[Math.Min(place + 1, road.Length - 1)];
    }

    /// <summary>In place of any report, for a quest whose time has run out during the battle.</summary>
    public static void RefuseExpiredQuest() => Hub.OpenCommonDialog(
        new() { text = Texts.Get("QUEST_ENDED_IN_BATTLE"), selectOk = Hub.JumpToTitle, isTrouble = true });

    /// <summary>Reports the battle. A win that the server doesn't take is sent again as often as the player wants.</summary>
    /// <param name="ask">Shows the question whether to send it again.</param>
    /// <param name="settled">Shows the outcome. It isn't called if the player has given up the win, or is on the way to the title.</param>
    public IEnumerator Settle(Func<UnsentResultContext, UnsentResultContext> ask, Action settled)
    {
        using (new ConnectingScope()) yield return Prepare();
        if (isWin) Hub.Attribution.QuestClear(attempt.Quest.id);

        yield return Send();
        while (isWin && Answer is null && !ShellServices.IsGoingBackToTitle)
        {
            var question = ask(new());
            yield return question;
            if (!question.IsYes)
            {
                QuestScene.ReturnBy(attempt.Quest.IsDamageChallenge ? QuestFromType.DamageChallengeResult : QuestFromType.IngameResult);
                yield break;
            }

            yield return Send();
        }

        if (ShellServices.IsGoingBackToTitle) yield break;
        UploadReplay();
        settled();
    }

    public void LogFinish()
    {
        var slots = attempt.Party.userMonsterIds.Select(User.GetUserMonster).ToArray();
        AnalyticsEvents.FinishQuest(
            attempt.Quest.id, isWin ? "win" : "lose", slots, slots.Sum(monster => monster?.bp ?? 0), Answer?.rewardItems, battle.TeamTurn);
    }

    // Before the outcome is sent, which counts the clear. The outcome does not depend on these calls. Nor may a challenge's be lost with
    // them: it can't be taken up again.
    IEnumerator Prepare()
    {
        var quest = attempt.Quest;
        yield return DungeonTab.Find(quest.dungeonId);
        var list = new QuestListApi { Request = { dungeonId = quest.dungeonId }, IsSilent = quest.IsDamageChallenge };
        yield return list.SendRequest();
        int? next = list.Succeeded && !AutoPlayController.IsPlaying ? NextQuestId(quest.id, list.Answer) : quest.id;
        // If the dungeon doesn't list the quest any more, what its list has said before the battle holds.
        Quest.UpdateNextQuestId(next ?? Quest.NextQuestId);
    }

    /// <summary>Sends the replay if the server wants it. Nobody waits for the answer.</summary>
    void UploadReplay()
    {
        var quest = attempt.Quest;
        bool isRemarkable = quest.battleLogSendDamageThreshold > 0 && battle.SumDamage >= quest.battleLogSendDamageThreshold;
        if (!ReplayController.IsSendEnable && !isRemarkable) return;
        GlobalCoroutine.Run(new SendBattleLogApi
        {
            Request = { logType = "quest", logData = ReplayController.EncodeString, referenceId = quest.id },
            IsSilent = true,
        }.SendRequest());
    }

    IEnumerator Send() =>
        isWin ? EndCall.SendConnecting(answer => Answer = answer) : new QuestDeleteProgressApi().SendConnecting();

    QuestEndQuestApi SealWin()
    {
        // Any other quest is taken up again after the title.
        var end = new QuestEndQuestApi { Request = { questId = attempt.Quest.id }, HasOwnQuestion = attempt.Quest.IsDamageChallenge };
        List<int> summary = [attempt.Progress.id, (int)QuestResultType.WON, battle.GetPlayerTotalBP(), battle.MaxDamage];
        if (attempt.Quest.IsDamageChallenge)
        {
            summary.Add(battle.SumDamage);
            end.Request.totalDamage = battle.SumDamage;
        }
        end.Request.result = NetworkManager.Instance.ApiParamEncryptManager.ParamEncrypt(string.Join(':', summary));
        return end;
    }
}
