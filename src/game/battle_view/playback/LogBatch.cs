namespace Quillmoor.Screens;

/// <summary>The rows that one emptying of the result queue adds to the log: a gap, a row for each result, then the totals.</summary>
/// <param name="isLive">Each row shows at once; otherwise all show at <see cref="Close"/>.</param>
sealed class LogBatch(BattleContext battle, BattleLog log, bool isLive)
{
    readonly List<Context> held = [];
    readonly PassiveTotals totals = new();

    /// <summary>What the last row tells of, as far as others may share it.</summary>
    readonly List<PassiveResult> sharing = [];
    LogContentActionContext? lastRow;

    /// <summary>Below the row on top, which is the gap or the words about a party change.</summary>
    int nextIndex = 1;

    public void AddGap()
    {
        if (isLive) log.Insert(0, BattleLogUtility.GetBlockLogContext());
        else held.Add(BattleLogUtility.GetBlockLogContext());
    }

    public void Add(IResult result)
    {
        if (PassiveTotals.ShouldBeTotaled(result))
        {
            totals.TotalPassiveResult((PassiveResult)result);
            return;
        }

        var state = result as PassiveResult;
        if (state is { IsEventBonus: true } && !log.TellsGrowth(state)) return;

        if (state is not null && lastRow is not null && sharing is [.., var last] && BattleLogTexts.SharesRow(state, last))
        {
            sharing.Add(state);
            BattleLogUtility.ShareRow(battle, lastRow, sharing);
            return;
        }

        sharing.Clear();
        if (state is not null) sharing.Add(state);
        lastRow = BattleLogUtility.GetLogContentActionContext(battle, result);
        Add(lastRow);
    }

    public void Close()
    {
        foreach (var total in totals.Totals) Add(BattleLogUtility.GetPassiveTotalLogContentActionContext(battle, total));
        if (held.Count > 0) log.Publish(held);
    }

    void Add(Context row)
    {
        if (isLive) log.Insert(nextIndex++, row);
        else held.Add(row);
    }
}
