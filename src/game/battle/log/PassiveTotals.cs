namespace Quillmoor.Battle;

/// <summary>The same passive effect arriving on several units of a side.</summary>
public sealed record PassiveTotal(BattleSide Side, PassiveEffectType Type, bool IsAddEffect, IReadOnlyList<int> OwnerBattleIds);

/// <summary>Gathers the arrivals of one batch of results, so that a buff on five units takes one row of the log and not five.</summary>
public sealed class PassiveTotals
{
    readonly List<PassiveResult> arrivals = [];

    /// <summary>By side, then by whether a star brought them, then by type; each in the order of its first arrival.</summary>
    public IEnumerable<PassiveTotal> Totals =>
        from side in arrivals.GroupBy(arrival => Seat.SideOf(arrival.OwnerBattleId))
        from source in side.GroupBy(arrival => arrival.IsAddEffect)
        from type in source.GroupBy(arrival => arrival.PassiveEffectType, arrival => arrival.OwnerBattleId)
        select new PassiveTotal(side.Key, type.Key, source.Key, [.. type.Distinct()]);

    /// <summary>Ice and stone keep rows of their own, since the effects that they drive out follow them.</summary>
    public static bool ShouldBeTotaled(IResult result) =>
        result is PassiveResult { Timing: PassiveResultTiming.Enter } arrival && !arrival.PassiveEffectType.IsEncasement;

    /// <summary>Takes a result that <see cref="ShouldBeTotaled"/>.</summary>
    public void TotalPassiveResult(PassiveResult arrival) => arrivals.Add(arrival);
}
