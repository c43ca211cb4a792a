namespace Quillmoor.Screens;

/// <summary>Turns a draw into a show. Entered with the server's answer, which it hands on to the result however the show ends.</summary>
public sealed class GachaStateProduction(GachaStateManager owner) : GachaState(owner)
{
    protected override void OnEnter(object? argument)
    {
        Hub.Header.Close();

        // The first draw and a ticket's come straight from another scene.
        if (Hub.FadeController.IsCovering) Hub.FadeController.FadeIn();
        Run(Perform(Expect<GacheExecuteResponse>(argument)));
    }

    IEnumerator Perform(GacheExecuteResponse answer)
    {
        yield return new GachaShow(Scene.Object, answer, Owner.NotNewMonsterIds).Play();
        Owner.ChangeState(GachaStateType.Result, answer);
    }
}
