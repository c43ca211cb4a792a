namespace Quillmoor.Server;

/// <summary>
/// Which quests a player has cleared, and so which are open: each opens when the one before it is cleared, and so do main dungeons.
/// A quest that was entered stays open, won or lost, when the tables put a new one before it: the game's list shows it so.
/// A main dungeon would be locked again, so <see cref="QuestCheck"/> wants new ones at the end.
/// </summary>
sealed class QuestLog(Player player)
{
    QuestTables Tables => player.Content.Quests;

    public UserQuestModel RecordOf(int questId) =>
        player.Quests.Find(questId) ?? new UserQuestModel { id = questId, questId = questId, isNew = true };

    public UserDungeonModel RecordOf(Dungeon dungeon) => player.Dungeons.Find(dungeon.row.id) ?? new UserDungeonModel
    {
        id = (ulong)dungeon.row.id,
        dungeonId = dungeon.row.id,
        isNew = true,
        isWarning = Tables.Warnings.Any(warning => warning.dungeonId == dungeon.row.id),
    };

    public bool HasCleared(Quest quest) => RecordOf(quest.row.id).clearCount > 0;

    public bool IsOpen(Quest quest)
    {
        var dungeon = Tables.Dungeons[quest.row.dungeonId];
        var before = Tables.QuestsOf(dungeon.row.id).TakeWhile(other => other != quest).LastOrDefault();
        return quest.row.IsDuration(player.Now)
            && dungeon.IsOpen(player.Now)
            && IsUnlocked(dungeon)
            && (before is null || HasCleared(before) || WasEntered(quest));
    }

    public void ReadWarning(Dungeon dungeon) => Keep(dungeon).isWarning = false;

    public void Enter(Quest quest)
    {
        Keep(quest).isNew = false;
        Keep(Tables.Dungeons[quest.row.dungeonId]).isNew = false;
    }

    public void CountClear(Quest quest)
    {
        Enter(quest);
        Keep(quest).clearCount++;
        player.Missions.CountQuest(quest.row.id);

        var dungeon = Tables.Dungeons[quest.row.dungeonId];
        if (RecordOf(dungeon).clearCount == 0 && Tables.QuestsOf(dungeon.row.id).All(HasCleared)) Complete(dungeon);
    }

    /// <summary>Only a clear opens what follows, so everything counts as cleared once. Nothing is paid for it.</summary>
    public void UnlockAll()
    {
        foreach (var record in Tables.Quests.Select(Keep)) record.clearCount = Math.Max(1, record.clearCount);
        foreach (var record in Tables.Dungeons.Select(Keep)) record.clearCount = Math.Max(1, record.clearCount);
    }

    bool WasEntered(Quest quest) => player.Quests.Find(quest.row.id) is not null;

    bool IsUnlocked(Dungeon dungeon) =>
        dungeon.row.type != DungeonType.Main
        || Tables.DungeonsOf(DungeonType.Main).TakeWhile(other => other != dungeon).LastOrDefault() is not { } before
        || RecordOf(before).clearCount > 0;

    void Complete(Dungeon dungeon)
    {
        Keep(dungeon).clearCount = 1;
        // Nobody beats a challenge's enemy, and the first try is enough.
        bool isChallenge = Tables.QuestsOf(dungeon.row.id).All(quest => quest.IsDamageChallenge);
        var message = player.Texts.Get(
            isChallenge ? "NOTICE_CHALLENGE_TAKEN" : "NOTICE_DUNGEON_COMPLETED", new Bilingual(dungeon.row.PlaceJP, dungeon.row.PlaceEN));
        player.News.Notify(message);

        // The box shows the latest first, so the gift with the letter goes last.
        var letter = new Bilingual(dungeon.letterJP, dungeon.letterEN);
        foreach (var reward in dungeon.completeRewards.Skip(1)) player.PresentBox.Send(reward, message, keeps: null);
        foreach (var reward in dungeon.completeRewards.Take(1))
            player.PresentBox.Send(reward, player.Texts.Get("PRESENT_LETTER", letter), keeps: null);
    }

    UserQuestModel Keep(Quest quest) => player.Quests.FindOrAdd(quest.row.id, () => RecordOf(quest.row.id));

    UserDungeonModel Keep(Dungeon dungeon) => player.Dungeons.FindOrAdd(dungeon.row.id, () => RecordOf(dungeon));
}
