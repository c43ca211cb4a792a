namespace Quillmoor.Screens;

/// <summary>A duel of several parties a side: the player may choose the next, and banners tell of changes and of the score.</summary>
public sealed class PvpBattle(PvpMenuContext hud, SceneObject scene) : DuelBattle(hud, scene)
{
    const float SwitchSeconds = 0.5f, ProgressSeconds = 1, LastBlowSeconds = 0.5f;

    public override bool IsAutoMode => hud.IsAutoMode;

    public override int? TakeChosenParty() => hud.TakeChosenParty();

    protected override IEnumerator PerformanceStart()
    {
        yield return base.PerformanceStart();
        AnalyticsEvents.StartPvPBattle(
            hud.MyPlayer.PLAYER_RATE_TEXT, CalculateTotalBp(Duel.MyParty),
            hud.OpponentPlayer.PLAYER_RATE_TEXT, CalculateTotalBp(Duel.OpponentParty));
    }

    protected override IEnumerator? PerformanceSwitch(PvpBattleParty previous, PvpBattleParty next)
    {
        bool isFirst = hud.ActiveParty is null;
        hud.Activate(next.PartyNumber);
        return isFirst || previous.IsAllDead()
            ? null
            : ShowBanner(new PvpSwitchContext { Name = hud.MyPlayer.Name, PartyNumber = next.PartyNumber }, SwitchSeconds);
    }

    protected override IEnumerator PerformanceProgress(PvpPlayerContext winner, bool isAllDead)
    {
        // The last party's fall is the end, which has a fanfare of its own in a moment.
        if (!isAllDead) SoundManager.Instance.PlaySE(winner.IsMyPlayer ? SEType.Win : SEType.LoseFailure);
        Log.AnnounceApart(Texts.Format(DuelTexts.PartyBeaten, winner.Name, winner.WinCount));
        if (isAllDead) yield return new WaitForSeconds(LastBlowSeconds);
        else yield return ShowBanner(PvpProgressContext.Of(winner), ProgressSeconds);
    }

    protected override void UpdateStatus()
    {
        base.UpdateStatus();
        foreach (var row in hud.Partys) row.UpdateStatus();
    }

    static IEnumerable<int> CalculateTotalBp(PvpUserParty side) => side.PvpBattleParties.Select(party => party.Units.Sum(unit =>
        ParameterCalculator.CalculateBpWithFormationApplied(side.FormationOf(party), unit.FormationIndex, unit.OriginalParameter.Stats)));
}
