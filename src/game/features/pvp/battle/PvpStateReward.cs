using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>After a win: a new rank, the eggs that hatch, then all rewards and the rate. After a defeat it only leads back.</summary>
public sealed class PvpStateReward(PvpStateManager owner) : PvpState(owner)
{
    protected override void OnEnter(object? argument)
    {
        var response = Expect<PvpBattleEndBattleResponse>(argument);
        if (Owner.Battle.Duel.IsWin) Run(Process(response));
        else LeaveForLobby();
    }

    IEnumerator Process(PvpBattleEndBattleResponse response)
    {
        var rewards = new DuelRewards(response, Owner.Battle.Before);
        yield return rewards.Celebrate(Show);

        var window = new PvpRewardContext { IsWin = true, CrownColor = Pvp.GetPlayerCrownColor() };
        window.CloseOnClick(LeaveForLobby);
        window.Fill(rewards, Owner.PvpMenuContext.MyPlayer);
        Run(window.Finds.Reveal());
        Run(window.CountRate(Pvp.GetPlayerRate(), response.rateDiff, response.timeBonus));
        Show(window);
    }
}
