namespace Quillmoor.Server;

/// <summary>
/// The one quest that a player can have under way. Battles are fought on the client: the server opens a run and settles it.
/// </summary>
sealed class QuestRun(Player player)
{
    const int RareWaveOneIn = 10;

    QuestTables Tables => player.Content.Quests;

    /// <summary>Null if no run is open, or if its quest or party is gone.</summary>
    public UserQuestProgressModel? Current => player.QuestRuns.FirstOrDefault(
        run => Tables.Quests.Has(run.questId) && player.SavedParties.Find(run.userMonsterPartyId) is not null);

    /// <summary>What a player may take up again: once its quest has ended, a win would not be taken.</summary>
    public UserQuestProgressModel? Resumable()
    {
        if (Current is not { } run || HasEnded(run) || IsFoughtElsewhere || IsDeserted(run)) return null;
        // An update may have changed the quest since it began.
        run.allWaveCount = UsualWaves(run.questId);
        return run;
    }

    /// <summary>The question may have stood open while the quest ended, or while the player set out anew on another device.</summary>
    public UserQuestProgressModel TakeUp()
    {
        var run = RequireCurrent();
        if (IsFoughtElsewhere) throw NotUnderWay("The quest is fought on another device.");
        if (HasEnded(run))
            throw Refusal.Notify(ServerErrorCode.QuestNotOpen, "The quest has ended.");
        if (IsDeserted(run)) throw NotUnderWay("All who set out are gone.");
        FightHere(PartyOf(run));
        return run;
    }

    public UserQuestProgressModel RequireCurrent() =>
        Current ?? throw NotUnderWay("No quest is under way.");

    /// <summary>A run that is still open is given up; its stamina stays spent.</summary>
    /// <param name="endsOther">Else it is refused while one is being fought on another device.</param>
    /// <param name="agreedCost">The most stamina that the player has agreed to; null if nobody knows.</param>
    public UserQuestProgressModel Start(Quest quest, UserMonsterPartyModel party, bool endsOther = false, int? agreedCost = null)
    {
        if (!player.QuestLog.IsOpen(quest)) throw Refusal.Notify(ServerErrorCode.QuestNotOpen, "The quest is not open.");
        if (party.partyType != MonsterPartyType.Quest) throw Refusal.Invalid("This is no party for quests.");
        var monsters = player.Parties.MonstersIn(party);
        if (monsters.Length == 0) throw Refusal.Notify(RefusalCode.PartyEmpty, "The party is empty.");
        if (quest.IsDamageChallenge && monsters.Any(monster => monster.IsLimited(player.Now)))
            throw Refusal.Invalid("A monster that is locked for trade can't take part in a challenge.");
        int cost = CostOf(quest);
        if (cost > agreedCost) throw Refusal.Notify(ServerErrorCode.CostChanged, "The player was told that it costs less.");
        if (!endsOther) RequireNoneElsewhere();
        player.Box.RequireRoom();
        player.Stamina.Spend(cost);
        player.QuestLog.Enter(quest);

        Drop();
        FightHere(party);
        return player.QuestRuns.Add(new UserQuestProgressModel
        {
            id = player.QuestRuns.NewId(),
            questId = quest.row.id,
            userMonsterPartyId = party.id,
            allWaveCount = UsualWaves(quest.row.id),
            currentWaveNum = 1,
            rareWaveId = Tables.WavesOf(quest.row.id).FirstOrDefault(wave => wave.IsRare && player.Chance.Next(RareWaveOneIn) == 0)?.Id ?? 0,
            status = (int)UserMonsterPartyStatus.PROGRESSING,
        });
    }

    /// <summary>Before the player begins another, or uses something up for that.</summary>
    public void RequireNoneElsewhere()
    {
        if (Current is { } run && !HasEnded(run) && IsFoughtElsewhere) throw Refusal.BattleElsewhere();
    }

    /// <summary>Ends the run if the sealed report says that this very run was won.</summary>
    /// <returns>The party that won it.</returns>
    public UserMonsterPartyModel Win(Quest quest, QuestEndQuestRequest report)
    {
        var run = RequireCurrent();
        if (HasEnded(run))
            throw new Refusal(ErrorType.ExpiredQuest, ServerErrorCode.QuestNotOpen, "The quest has ended.");
        var summary = Unseal(report);
        if (run.questId != quest.row.id || summary is [var runId, ..] && runId != run.id) throw NotUnderWay("Another run has taken its place.");
        if (!IsWin(summary, report, quest))
            throw new Refusal(ErrorType.BackToHome, ServerErrorCode.InvalidRequest, "The result is no sealed win.");

        Drop();
        return PartyOf(run);
    }

    /// <summary>Those who set out: others may have taken their places since.</summary>
    public UserMonsterPartyModel PartyOf(UserQuestProgressModel run) =>
        // A build before didn't keep them, so they may be an earlier run's.
        player.QuestParties.Find(0) is { } kept && kept.id == run.userMonsterPartyId ? kept : player.Parties.Owned(run.userMonsterPartyId);

    /// <summary>After a defeat, or a no to the question. By then the player may have set out anew on another device.</summary>
    public void GiveUp()
    {
        if (!IsFoughtElsewhere) Drop();
    }

    public void Drop()
    {
        foreach (var run in player.QuestRuns) player.QuestRuns.Remove(run);
    }

    // Repeat may be running on one device, or a battle wait there for days, while the player looks in on another: either answer there
    // would end it. A saved game of the first builds names no device.
    bool IsFoughtElsewhere => player.Profile.questDevice is not "" and var device && device != player.Transaction.Device;

    void FightHere(UserMonsterPartyModel party)
    {
        player.QuestParties.FindOrAdd(0, () => new()).Update(party);
        player.Profile.questDevice = player.Transaction.Device;
        player.Profile.questBegunAt = player.Now;
    }

    /// <summary>Also if its event is open anew by now, since there the player begins with its first quest again.</summary>
    bool HasEnded(UserQuestProgressModel run)
    {
        var quest = Tables.Quests[run.questId].row;
        // A saved game of the first builds doesn't know when it was begun.
        return !quest.IsDuration(player.Now) || player.Profile.questBegunAt is var begun && begun != default && !quest.IsDuration(begun);
    }

    bool IsDeserted(UserQuestProgressModel run) => player.Parties.MonstersIn(PartyOf(run)).Length == 0;

    static Refusal NotUnderWay(string reason) => new(ErrorType.BackToHome, RefusalCode.NoQuestUnderWay, reason);

    int UsualWaves(int questId) => Tables.WavesOf(questId).Count(wave => !wave.IsRare);

    int CostOf(Quest quest) =>
        Tables.Dungeons[quest.row.dungeonId].BonusTimeOf(quest.row, player.Now) is { } bonus && bonus.Applies(player.Now)
            ? bonus.needEnergy
            : quest.row.needEnergy;

    // The summary is run : 1 for a win : battle power : largest hit, and for a damage challenge : total damage.
    List<int> Unseal(QuestEndQuestRequest report) =>
        player.World.Keys.Parameters.TryDecryptParameter(report.result, out string? summary) ? PackedList.Integers(summary, ':') : [];

    static bool IsWin(List<int> summary, QuestEndQuestRequest report, Quest quest) =>
        summary is [_, (int)QuestResultType.WON, _, _, .. var rest]
        && (!quest.IsDamageChallenge || rest is [>= 0 and var damage] && damage == report.totalDamage);
}
