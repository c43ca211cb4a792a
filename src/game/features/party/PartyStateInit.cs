namespace Quillmoor.Screens;

/// <summary>Names the scene in the header and leads on to the choice of a party.</summary>
public sealed class PartyStateInit(PartyStateManager owner) : StateBase<PartyStateManager>(owner)
{
    protected override void OnEnter(object? argument)
    {
        Hub.Header.ShowTitle(Texts.Get("PARTY_TITLE"), "mission");
        Hub.CloseMenu();

        // Laid over the quest scene, the screen was never covered.
        if (Owner.FromSceneType == SceneType.Quest) ChooseParty();
        else Hub.FadeController.FadeIn(completeCallback: ChooseParty);
    }

    void ChooseParty() => Owner.ChangeState(PartyStateType.Select);
}
