namespace Quillmoor.Server;

/// <summary>A quest from its start to its end, and the way back into one that was left.</summary>
sealed class QuestEndpoints(Player player)
{
    readonly QuestRun run = new(player);

    QuestTables Tables => player.Content.Quests;

    [Post("/quest/startQuest")]
    public QuestStartQuestResponse Start(QuestStartQuestRequest request)
    {
        var party = player.Parties.Owned(request.userMonsterPartyId);
        var progress = run.Start(QuestOf(request.questId), party, request.endsBattle != false, request.energy);
        return WithParty(progress, new QuestStartQuestResponse
        {
            user = player.User(),
            userQuestProgress = progress,
            questWaveCount = progress.allWaveCount,
            wavesInfo = Tables.WavesOfRun(progress.questId, progress.rareWaveId),
            questWaveTurnSkills = Tables.TurnSkillsOf(progress.questId),
        });
    }

    [Post("/quest/endQuest")]
    public QuestEndQuestResponse End(QuestEndQuestRequest request)
    {
        var quest = QuestOf(request.questId);
        var party = run.Win(quest, request);
        var monsters = player.Parties.MonstersIn(party);
        if (quest.IsDamageChallenge) new DamageRanking(player, quest).Enter(request.totalDamage, monsters);
        new ClearRanking(player, quest).Enter(monsters);
        return new QuestPayment(player, quest, party).Pay();
    }

    [Delete("/quest/deleteProgress")]
    public void GiveUp() => run.GiveUp();

    [Get("/quest/getRejoinInfo")]
    public QuestGetRejoinInfoResponse RejoinInfo() =>
        run.Resumable() is { } progress
            ? new() { isExists = true, userQuestProgress = progress, quest = QuestOf(progress.questId).row }
            : new();

    [Post("/quest/rejoin")]
    public QuestRejoinResponse Rejoin()
    {
        var progress = run.TakeUp();
        return WithParty(progress, new QuestRejoinResponse
        {
            userFormations = player.Parties.Formations(),
            wavesInfo = Tables.WavesOfRun(progress.questId, progress.rareWaveId),
            questWaveTurnSkills = Tables.TurnSkillsOf(progress.questId),
        });
    }

    Quest QuestOf(int id) => Tables.Quests.Find(id) ?? throw Refusal.Invalid("There is no such quest.");

    TAnswer WithParty<TAnswer>(UserQuestProgressModel progress, TAnswer answer) where TAnswer : BattleStartResponse
    {
        var party = run.PartyOf(progress);
        answer.userMonsterParties = [party];
        answer.partyUserMonsters = player.Parties.MonstersIn(party);
        answer.userStarEvolutionMonsters = player.Parties.StarsIn(party);
        return answer;
    }
}
