/*
 * Runs the adjustment from the page's buttons, for the chosen quest or for the quests of all
 * dungeons. Two indices hold the choice, and Select is the one place that changes them and redraws
 * the page. AdjustOneQuest does the work: one buffer keeps the level offsets through all passes,
 * while each pass fights its battles in a new QuestTrial and lets the buffer judge the results. It
 * ends when the targets are met, when no enemy can be moved, or at MostPasses.
 */
namespace Quillmoor.Screens;

/// <summary>Proposes levels for a quest's enemies: it measures, moves one level, and measures again until the targets are met.</summary>
public sealed class QuestAdjustment : Simulator<QuestAdjustmentContext>
{
    public const int MONSTER_COUNT = 5;

    /// <summary>Where no level meets a target, the passes would go to and fro for ever.</summary>
    public const int MostPasses = 400;

    int dungeonIndex;
    int questIndex;
    /// <summary>
    /// Set by CanStart and read by AdjustOneQuest, so a run must go through CanStart first.
    /// </summary>
    int battleCount;

    DungeonModel? Dungeon => Common.Dungeons.ElementAtOrDefault(dungeonIndex);
    QuestModel[] Quests => Dungeon is { } dungeon ? Common.GetQuests(dungeon) : [];

    /// <summary>The chosen one, unless there is nothing to fight.</summary>
    QuestModel? Quest => Quests.ElementAtOrDefault(questIndex) is { } quest && Common.GetWaves(quest) is not [] ? quest : null;

    public void OnClickAdjust()
    {
        if (Quest is not { } quest) Fail(Texts.Get("DEV_NO_QUEST"));
        else if (CanStart()) Run(Adjust(quest));
    }

    public void OnClickAdjustAll()
    {
        if (CanStart()) Run(AdjustAll());
    }

    /// <summary>
    /// Another dungeon has other quests, so the quest index goes back to 0.
    /// </summary>
    public void IncrementDungeonIndex() => Select(Wrap(dungeonIndex + 1, Common.Dungeons.Length), 0);

    public void DecrementDungeonIndex() => Select(Wrap(dungeonIndex - 1, Common.Dungeons.Length), 0);

    public void IncrementQuestIndex() => Select(dungeonIndex, Wrap(questIndex + 1, Quests.Length));

    public void DecrementQuestIndex() => Select(dungeonIndex, Wrap(questIndex - 1, Quests.Length));

    protected override void OnLoaded()
    {
        Page.SelectAdjust = OnClickAdjust;
        Page.SelectAdjustAll = OnClickAdjustAll;
        Page.SelectNextDungeon = IncrementDungeonIndex;
        Page.SelectPrevDungeon = DecrementDungeonIndex;
        Page.SelectNextQuest = IncrementQuestIndex;
        Page.SelectPrevQuest = DecrementQuestIndex;
        Select(0, 0);
    }

    /// <summary>
    /// Adding count keeps a step back from 0 in range: of 3, -1 becomes 2 and 3 becomes 0. An empty
    /// list gives 0 instead of a division by zero.
    /// </summary>
    static int Wrap(int index, int count) => count == 0 ? 0 : (index + count) % count;

    bool CanStart() => TryReadBattleCount(out battleCount) && CanDrawParty(MONSTER_COUNT);

    /// <summary>
    /// The indices must be set before SetInfo, because Dungeon and Quests are read through them. A
    /// quest without waves is still shown, though Quest is null for it.
    /// </summary>
    void Select(int dungeon, int quest)
    {
        dungeonIndex = dungeon;
        questIndex = quest;
        Page.SetInfo(Common, Dungeon, dungeonIndex, Quests.ElementAtOrDefault(questIndex), questIndex);
    }

    IEnumerator Adjust(QuestModel quest)
    {
        var log = new QuestAdjustmentLog();
        // Measured against the limit of passes, so a quest settled after 20 of 400 ends at 5%.
        yield return AdjustOneQuest(quest, log, passes => Page.ShowPercentage(100f * passes / MostPasses));
        WriteLog("quest_adjustment_", log);
    }

    IEnumerator AdjustAll()
    {
        var all = new QuestAdjustmentLogs();
        foreach (var (dungeonsDone, dungeon) in Common.Dungeons.Index())
        {
            int quests = Common.GetQuests(dungeon).Length;
            for (int index = 0; index < quests; index++)
            {
                // Quest on the next line reads the new index, and the page needs this quest's
                // waves before AdjustOneQuest fills in their results. A quest without waves gets
                // no log.
                Select(dungeonsDone, index);
                if (Quest is not { } quest) continue;
                all.logs.Add(new());
                yield return AdjustOneQuest(quest, all.logs[^1]);
                Page.ShowPercentage((dungeonsDone + (index + 1f) / quests) / Common.Dungeons.Length * 100);
            }
            // Written after each dungeon, with everything gathered up to then, so that a long run
            // yields results before its end.
            WriteLog("quest_adjustments_", all);
        }
        WriteLog("quest_adjustments_", all);
    }

    IEnumerator AdjustOneQuest(QuestModel quest, QuestAdjustmentLog log, Action<int>? showPasses = null)
    {
        log.questId = quest.id;
        log.recommendedBp = quest.recommendedBp;
        // Rounded to the nearest whole number: 1003 gives 200.6 and so 201 for each, 1005 for the
        // party.
        int bpOfEach = (int)MathF.Round((float)quest.recommendedBp / MONSTER_COUNT, MidpointRounding.ToEven);
        var buffer = new QuestAdjustmentLogQuestBuffer(Common.GetWaves(quest).Select(Common.GetEnemies));
        var step = AdjustmentStep.Stepped;
        Page.Verdict = "";
        for (int pass = 1; step == AdjustmentStep.Stepped && pass <= MostPasses; pass++)
        {
            // A new trial starts its sums at zero, while the buffer carries the offsets over from
            // pass to pass.
            var trial = new QuestTrial(Common, quest, buffer);
            yield return Repeat(battleCount, QuestTrial.BattlesInAFrame, () => trial.Fight(MONSTER_COUNT, bpOfEach));
            var results = trial.Summarise(new QuestSimulationLogDungeon());
            // The results were measured before this move. After Stepped, the levels shown and
            // logged below are therefore one move ahead of them; after Finished or Stuck they
            // match.
            step = buffer.Step(results);

            // No level has been moved in the first pass, so its win rate is that of the quest as
            // the tables have it.
            if (pass == 1) Page.SetWinRate(results.winRatePercentage);
            Page.SetAdjustedInfo(buffer, results);
            showPasses.SafeInvoke(pass);
            log.questSimulationLogQuest = results;
            log.questAdjustmentLogQuest = buffer.CreateQuestAdjustmentLogQuest();
            yield return null;
        }

        // What remains is Stuck, or Stepped with the passes used up.
        if (step == AdjustmentStep.Finished) yield break;
        Page.Verdict = Texts.Format("DEV_UNSETTLED", quest.id);
        Log.Warning(Page.Verdict);
    }
}
