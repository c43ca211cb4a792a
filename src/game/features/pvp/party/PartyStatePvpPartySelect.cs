namespace Quillmoor.Screens;

/// <summary>Pays for the match, and then shows the opponent. From there on the only way is into the battle.</summary>
public sealed class PartyStatePvpPartySelect(PartyStateManager owner) : StateBase<PartyStateManager>(owner)
{
    PvpBattlePartySelectContext? page;

    protected override void OnEnter(object? argument) => Run(PayAndShowOpponent());

    protected override void OnRefetched() => page?.Renew();

    protected override void OnExit() => page = null;

    IEnumerator PayAndShowOpponent()
    {
        var payment = PvpMatching.ConsumeStamina();
        yield return payment.SendConnecting();
        if (!payment.Succeeded)
        {
            Owner.CancelMatch();
            yield break;
        }

        // The server sends those into battle that it has now.
        yield return MonsterPartyListApi.Again(VersusParties.Pvp.Types).SendConnecting();
        page = Show(new PvpBattlePartySelectContext
        {
            SelectBattleStart = () => PvpMatching.Period.UnlessOver(() => Hub.GoTo(SceneType.Pvp)),
        });
    }
}
