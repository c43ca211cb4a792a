using static Quillmoor.Api.Caches;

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

        Owner.MyParty = DuelSides.Mine([User.GetUserMonsterPartyByTypeAndPartyNumber(Pvp.GetSelectMonsterPartyType(), 1)]);
        Owner.OpponentParty = DuelSides.Matched(mostParties: 1);
        Owner.MenuContext.LimitTurn = start.Answer.maxTurn;
        Owner.ChangeState(EventArenaStateType.Setup);
    }
}
