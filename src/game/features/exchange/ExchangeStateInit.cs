using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Fetches the parties, and the monsters and items if they are unknown, and uncovers the stall.</summary>
sealed class ExchangeStateInit(ExchangeStateManager owner) : ExchangeState(owner)
{
    protected override void OnEnter(object? argument) => Run(Arrive());

    IEnumerator Arrive()
    {
        Hub.Header.ShowTitle(Texts.Get("EXCHANGE_TITLE"), "exchange");
        Hub.CloseMenu();
        if (!User.KnowsAllMonsters) yield return new GetAllUserMonsterApi().SendRequest();
        if (!User.KnowsAllItems) yield return new TownGetInfoApi().SendRequest();
        yield return PartyMarks.FetchPartiesAndLeader();
        Scene.Object.OpenWindow(Owner.ExchangeContext);
        Scene.StartCoroutine(Owner.ChangeBehindCover(ExchangeStateType.List));
    }
}
