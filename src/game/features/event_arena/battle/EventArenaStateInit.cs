namespace Quillmoor.Screens;

/// <summary>Starts the battle on the server, and gathers both sides.</summary>
public sealed class EventArenaStateInit(EventArenaStateManager owner) : EventArenaState(owner)
{
    protected override void OnEnter(object? argument) => Run(Process());

    IEnumerator Process()
    {
        Hub.Header.Close();
        Owner.Backdrop?.Close();
        yield return Owner.Battle.Before.FetchBook();
        Owner.Battle.Before.RememberUser();

        var start = EventArenaMatching.Start();
        yield return start.SendRequest();
        if (!start.Succeeded)
        {
            GiveUp();
            yield break;
        }

        Owner.MyParty = DuelSides.Mine(VersusParties.EventArena);
        Owner.OpponentParty = DuelSides.Matched(VersusParties.EventArena);
        Owner.MenuContext.LimitTurn = start.Answer.maxTurn;
        Owner.ChangeState(EventArenaStateType.Setup);
    }
}
