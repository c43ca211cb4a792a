namespace Quillmoor.Screens;

/// <summary>Fetches the stars, their monsters and the parties, and uncovers the list. After a failure it shows what is known.</summary>
sealed class StarBoxStateInit(StarBoxStateManager owner) : StarBoxState(owner)
{
    protected override void OnEnter(object? argument) => Run(Arrive());

    IEnumerator Arrive()
    {
        StarBoxStateManager.ShowTitle();
        yield return new StarListApi().SendRequest();
        yield return new GetAllUserMonsterApi().SendRequest();
        yield return PartyMarks.FetchPartiesAndLeader();

        Hub.FadeController.FadeIn();
        Owner.ChangeState(StarBoxStateType.List);
    }
}
