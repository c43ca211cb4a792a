using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Names the scene in the header and leads on to the choice of a party, for quests or for ranked matches.</summary>
public sealed class PartyStateInit(PartyStateManager owner) : StateBase<PartyStateManager>(owner)
{
    protected override void OnEnter(object? argument)
    {
        bool isPvp = Owner.FromSceneType == SceneType.PvPMainMenu;
        Hub.Header.ShowTitle(Texts.Get("PARTY_TITLE"), "pvpparty");
        Hub.CloseMenu();

        bool isBack = Pvp.GetIsFromPvPPartySelect();
        Pvp.SetIsFromPvPPartySelect(false);

        if (isPvp)
        {
            if (!isBack) Hub.FadeController.FadeIn();
            Owner.ChangeState(PartyStateType.PvPSelect);
        }
        else if (Owner.FromSceneType == SceneType.Quest)
        {
            // Laid over the quest scene, the screen was never covered.
            Owner.ChangeState(PartyStateType.Select);
        }
        else
        {
            Scene.StartCoroutine(Owner.ChangeBehindCover(PartyStateType.Select));
        }
    }
}
