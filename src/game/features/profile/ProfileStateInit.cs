using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Fetches the wallets and the leader, and uncovers the profile.</summary>
sealed class ProfileStateInit(ProfileStateManager owner) : ProfileState(owner)
{
    protected override void OnEnter(object? argument)
    {
        Hub.CloseMenu();
        Hub.Header.Close();
        Run(OnProcess());
    }

    IEnumerator OnProcess()
    {
        TakeOverName();
        yield return Owner.FetchWallets();

        var leader = new FriendGetLeaderMonsterApi { Request = { isOwn = true } };
        yield return leader.SendRequest();
        Owner.Leader = Master.GetMonster(leader.Answer.userMonster?.monsterId ?? 0)
            ?? User.GetUserMonsterList().MaxBy(monster => monster.bp)?.Species;

        Hub.FadeController.FadeIn();
        Owner.ChangeState(ProfileStateType.Main);
    }
}
