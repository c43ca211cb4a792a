/*
 * Declares the requests of a quest's life, from the start to the won, lost or abandoned end, and
 * spreads their answers over the shared Quest, User and News caches. Each class binds a path to a
 * request and an answer type; ApiBase is the common base, and an OnSuccess override names the
 * parts of the answer to take over. A new quest gets waves, progress, user and party from one
 * answer. An interrupted one takes two: getRejoinInfo restores the selection and the progress, and
 * rejoin brings formations, waves, turn skills and party. The rejoin handler does not call
 * Quest.Resume, so getRejoinInfo should be applied first.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Pays a quest's energy and starts it.</summary>
[ApiPath("/quest/startQuest", HttpMethod.POST)]
public sealed class QuestStartQuestApi : ApiBase<QuestStartQuestRequest, QuestStartQuestResponse>
{
    protected override void OnSuccess(QuestStartQuestResponse answer)
    {
        Quest.UpdateWaveInfos(answer.wavesInfo);
        Quest.Resume(answer.userQuestProgress);
        User.UpdateUser(answer.user);
        // An empty array is not passed on here, whereas QuestRejoinApi hands its array over
        // whatever the length.
        if (answer.questWaveTurnSkills.Length > 0) Quest.UpdateTurnSkills(answer.questWaveTurnSkills);
        Quest.UpdateFightingParty(answer);
        answer.ApplyParty();
    }
}

/// <summary>Reports a won quest, and collects its rewards.</summary>
[ApiPath("/quest/endQuest", HttpMethod.POST)]
public sealed class QuestEndQuestApi : ApiBase<QuestEndQuestRequest, QuestEndQuestResponse>
{
    /// <summary>
    /// Static and public, so that code which already holds such an answer can apply it without
    /// sending this request; OnSuccess goes the same way.
    /// </summary>
    public static void ApplyResponse(QuestEndQuestResponse answer)
    {
        answer.ApplyGains();
        News.UpdateHasNewNewsContentFlag(answer.userNewsContentsIsNew);
        User.UpdateComebackFlag(answer.autoQuestPlayFlag);
        // The rankings are optional: when they are null, this step leaves the player's own ranking
        // alone.
        if (answer.evolutionItemRankings is { } gathered) User.UpdateOwnRanking(gathered);
    }

    protected override void OnSuccess(QuestEndQuestResponse answer) => ApplyResponse(answer);
}

/// <summary>Gives up the unfinished quest.</summary>
[ApiPath("/quest/deleteProgress", HttpMethod.DELETE)]
public sealed class QuestDeleteProgressApi : ApiBase<QuestDeleteProgressRequest, QuestDeleteProgressResponse>;

/// <summary>Looks for an unfinished quest.</summary>
[ApiPath("/quest/getRejoinInfo", HttpMethod.GET)]
public sealed class QuestGetRejoinInfoApi : ApiBase<QuestGetRejoinInfoRequest, QuestGetRejoinInfoResponse>
{
    protected override void OnSuccess(QuestGetRejoinInfoResponse answer)
    {
        // Without an unfinished quest the handler stops before it reads any other field, and the
        // current selection stays.
        if (!answer.isExists) return;
        // Both ids come from the progress record, so the selection matches the quest being
        // resumed, not whatever was picked last.
        Quest.UpdateSelectedMosnterPartyId(answer.userQuestProgress.userMonsterPartyId);
        Quest.UpdateSelectedQuestId(answer.userQuestProgress.questId);
        Quest.UpdateQuest(answer.quest);
        Quest.Resume(answer.userQuestProgress);
    }
}

/// <summary>Takes the unfinished quest up again.</summary>
[ApiPath("/quest/rejoin", HttpMethod.POST)]
public sealed class QuestRejoinApi : ApiBase<QuestRejoinRequest, QuestRejoinResponse>
{
    protected override void OnSuccess(QuestRejoinResponse answer)
    {
        User.UpdateUserFormations(answer.userFormations);
        Quest.UpdateWaveInfos(answer.wavesInfo);
        Quest.UpdateTurnSkills(answer.questWaveTurnSkills);
        Quest.UpdateFightingParty(answer);
        answer.ApplyParty(isSaved: false);
    }
}

/// <summary>Starts a single wave.</summary>
[UnusedByGame]
[ApiPath("/quest/startBattle", HttpMethod.POST)]
public sealed class QuestStartBattleApi : ApiBase<QuestStartBattleRequest, QuestStartBattleResponse>
{
    protected override void OnSuccess(QuestStartBattleResponse answer) => Quest.UpdateCurrentUserQuestProgress(answer.userQuestProgress);
}

/// <summary>Ends a single wave.</summary>
[UnusedByGame]
[ApiPath("/quest/endBattle", HttpMethod.POST)]
public sealed class QuestEndBattleApi : ApiBase<QuestEndBattleRequest, QuestEndBattleResponse>
{
    protected override void OnSuccess(QuestEndBattleResponse answer) => Quest.UpdateCurrentUserQuestProgress(answer.userQuestProgress);
}

/// <summary>Reports a lost quest.</summary>
[UnusedByGame]
[ApiPath("/quest/endQuestForLose", HttpMethod.POST)]
public sealed class QuestEndQuestForLoseApi : ApiBase<QuestEndQuestForLoseRequest, QuestEndQuestForLoseResponse>
{
    /// <summary>
    /// Takes over the user record alone; no gains are applied, unlike after a win.
    /// </summary>
    protected override void OnSuccess(QuestEndQuestForLoseResponse answer) => User.UpdateUser(answer.user);
}

/// <summary>Uploads the replay of a battle.</summary>
[ApiPath("/userData/addUserClientLog", HttpMethod.POST)]
public sealed class SendBattleLogApi : ApiBase<SendBattleLogRequest, SendBattleLogResponse>
{
    protected internal override bool NeedsMasterData => false;

    protected internal override bool CountsWhenLate => true;
}
