using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Settles the match with the server, then shows its outcome and the new rate.</summary>
public sealed class PvpStateResult(PvpStateManager owner) : PvpState(owner)
{
    static string ReplayKind => BattleType switch { PvPBattleType.FREE => "free", PvPBattleType.RATE => "season", _ => "friend" };

    protected override void OnEnter(object? argument)
    {
        // The switch stays within reach until the result covers it.
        Owner.PvpMenuContext.SelectSkip = null;
        Owner.PvpMenuContext.IsLogMode = false;
        Time.Scale = 1;
        Run(Settle());
    }

    IEnumerator Settle()
    {
        var end = EndCall();
        using (new ConnectingScope())
        {
            yield return end.SendRequest();
            if (end.Succeeded) yield return DuelReport.UploadReplay(ReplayKind);
        }

        if (ShellServices.IsGoingBackToTitle) yield break;
        if (!end.Succeeded)
        {
            if (Owner.Battle.Duel.IsWin) yield return OfferToSendAgain();
            else LeaveForLobby();
        }
        else if (end.Answer.isForceLose)
        {
            yield return DuelReport.TellForcedLoss();
            LeaveForLobby();
        }
        else
        {
            ShowOutcome(end.Answer);
        }
    }

    IEnumerator OfferToSendAgain()
    {
        var question = Show(new UnsentWinContext());
        yield return question;
        if (question.IsYes) yield return Settle();
        else LeaveForLobby();
    }

    PvpBattleEndBattleApi EndCall() => new()
    {
        Request =
        {
            battleType = (int)BattleType,
            pvpBattleSeasonId = Pvp.GetMatchingUserPvpBattleSeasonId(),
            userType = Pvp.GetMatchingUserType(),
            targetUserId = Pvp.GetMatchingUserId(),
            attackPartyType = (int)Pvp.GetSelectMonsterPartyType(),
            result = Owner.Battle.SealResult(),
        },
    };

    void ShowOutcome(PvpBattleEndBattleResponse response)
    {
        Hub.UpdateHeader();
        Report();

        var window = PvpResultContext.Of(Owner.Battle, Owner.PvpMenuContext);
        window.ToReward = window.IsWin && BattleType != PvPBattleType.FRIEND;
        window.CrownColor = Pvp.GetPlayerCrownColor();
        window.CloseOnClick(() => OnClick(response));
        Scene.Object.OpenWindow(new DuelBackdropContext { Land = PvpStateManager.Land, IsWin = window.IsWin });
        Run(window.Announce(Pvp.GetPlayerRate(), response.rateDiff));
        Show(window);
    }

    void Report()
    {
        bool isWin = Owner.Battle.Duel.IsWin;
        if (isWin && BattleType == PvPBattleType.FREE) Hub.Attribution.PvpFreeWin();
        if (isWin && BattleType == PvPBattleType.RATE) Hub.Attribution.PvpWin();

        string outcome = $"{Owner.Battle.Outcome}";
        AnalyticsEvents.EndPvPBattle(outcome, Owner.PvpMenuContext.MyPlayer.PLAYER_RATE_TEXT);
        if (BattleType == PvPBattleType.RATE) AnalyticsEvents.EndSeasonBattle(outcome, Pvp.GetPlayerRate());
    }

    void OnClick(PvpBattleEndBattleResponse response)
    {
        if (BattleType == PvPBattleType.FRIEND) LeaveForLobby();
        else Owner.ChangeState(PvpStateType.Reward, response);
    }
}
