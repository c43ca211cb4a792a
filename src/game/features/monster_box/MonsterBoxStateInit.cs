using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Fetches the monsters and the parties, and uncovers the list. If a call fails, the box shows what is known.</summary>
sealed class MonsterBoxStateInit(MonsterBoxStateManager owner) : MonsterBoxState(owner)
{
    protected override void OnEnter(object? argument) => Run(Arrive());

    IEnumerator Arrive()
    {
        MonsterBoxStateManager.ShowTitle();
        MonsterBox.SetUsingItem(false);
        MonsterBox.SetKeepShowDetail(false);
        Preferences.SetInt("MaterialSortType", (int)SortType.Recommend);
        Preferences.SetInt("MaterialSortReverse", 0);
        Preferences.Save();

        yield return new GetAllUserMonsterApi { Request = { userId = User.User.id } }.SendRequest();
        if (!User.KnowsMonsterBoxSize) yield return new MonsterBoxExpansionInfoApi().SendRequest();
        yield return PartyMarks.FetchPartiesAndLeader();

        // The list fills behind the fade, so that the player never sees an empty box.
        Hub.FadeController.FadeIn();
        Owner.ChangeState(MonsterBoxStateType.List);
    }
}
