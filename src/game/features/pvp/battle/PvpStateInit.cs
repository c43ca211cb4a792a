/*
 * Starts a match in a coroutine: the book is fetched and the user remembered, then the server is
 * asked to start. If it agrees, the header's closing is followed by Setup; if not, by the lobby.
 */
namespace Quillmoor.Screens;

/// <summary>Starts the match on the server, and gathers both sides.</summary>
public sealed class PvpStateInit(PvpStateManager owner) : PvpState(owner)
{
    protected override void OnEnter(object? argument) => Run(Process());

    IEnumerator Process()
    {
        Hub.Header.Close();
        yield return Owner.Battle.Before.FetchBook();
        Owner.Battle.Before.RememberUser();

        var start = PvpMatching.Start();
        yield return start.SendRequest();
        if (start.Succeeded) Begin(start.Answer);
        else LeaveForLobby();
    }

    void Begin(PvpBattleStartBattleResponse answer)
    {
        if (BattleType == PvPBattleType.FREE) Hub.Attribution.PvpFreeJoin();
        if (BattleType == PvPBattleType.RATE) Hub.Attribution.PvpJoin();

        // Setup reads both parties and the turn limit in its OnEnter, so they are set before the
        // state changes.
        Owner.MyParty = DuelSides.Mine(VersusParties.Pvp);
        Owner.OpponentParty = DuelSides.Matched(VersusParties.Pvp);
        Owner.PvpMenuContext.LimitTurn = answer.maxTurn;
        Owner.ChangeState(PvpStateType.Setup);
    }
}
