using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Puts up the lobby and uncovers it. A player who has left from their parties finds those again.</summary>
sealed class PvPMainMenuStateInit(PvPMainMenuStateManager owner) : StateBase<PvPMainMenuStateManager>(owner)
{
    protected override void OnEnter(object? argument)
    {
        Owner.PvPMainMenuContext.Season = Master.GetOperationConfigIntValue("season");
        Owner.PvPMainMenuContext.ShowCompanions();
        Scene.Object.AddView(Owner.PvPMainMenuContext);
        AddPanel(Owner.PvPMainMenuRewardInfoContext);
        AddPanel(Owner.PvPMainMenuRankingContext);
        AddPanel(Owner.PvpMainMenuBattleLogContext);
        AddPanel(Owner.PvpMainMenuFriendContext);

        Hub.UpdateHeader();
        ShowTitle();
        Hub.CloseMenu();
        Owner.Tips = PvpTips.OpenIfNew();
        Scene.StartCoroutine(Pvp.GetIsFromPvPPartySelect() ? ReturnToParties() : Owner.ChangeAfterFadeIn(PvPMainMenuStateType.Main));
    }

    static void ShowTitle() => Hub.Header.ShowTitle(Texts.Get("PVP_MAINMENU_TITLE"), "arena");

    // Each panel renames or closes the header.
    void AddPanel(Context panel)
    {
        Scene.Object.AddView(panel);
        panel.RegisterEvent(nameof(Context.Close), ShowTitle);
    }

    IEnumerator ReturnToParties()
    {
        Owner.ChangeState(PvPMainMenuStateType.Main);
        Hub.SceneLoader.AddScene(SceneType.Party, SceneType.PvPMainMenu);
        yield return SceneLoader.AwaitPage();
        Hub.FadeController.FadeIn();
    }
}
