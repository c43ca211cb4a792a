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

        // For the party marks. Nobody who stands in a party of any type can be fed to another.
        yield return Parties(MonsterPartyType.Quest).SendRequest();
        yield return Parties(MonsterPartyType.PvpAttack1, MonsterPartyType.PvpAttack2, MonsterPartyType.PvpDefense).SendRequest();
        yield return Parties(MonsterPartyType.EventArenaAttack1, MonsterPartyType.EventArenaAttack2, MonsterPartyType.EventArenaDefense)
            .SendRequest();

        // The list fills behind the fade, so that the player never sees an empty box.
        Hub.FadeController.FadeIn();
        Owner.ChangeState(MonsterBoxStateType.List);
    }

    static MonsterPartyListApi Parties(params MonsterPartyType[] types) =>
        new() { Request = { partyType = string.Join(',', types.Cast<int>()) } };
}
