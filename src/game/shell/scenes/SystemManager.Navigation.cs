using System.Runtime.CompilerServices;

namespace Quillmoor.Shell;

public sealed partial class SystemManager : INavigation
{
    /// <summary>Set on the way back to the title, which clears it: no call is sent and no message shown meanwhile.</summary>
    public bool ResetRequestFlag { get; set; }

    /// <summary>The ordinary way to another scene: behind a fade with a tip. Windows that lie over this one stay behind.</summary>
    public void GoTo(SceneType scene, object? argument = null, float seconds = FadeController.UsualSeconds)
    {
        SceneObject[] over = ShellServices.AutoPlay is { ShowsResult: true } ? [] : [.. OverContentParent.Children];
        FadeController.FadeOut(seconds, isShowTips: true, () =>
        {
            foreach (var window in over) window.Get<UIBase>()?.Close();
            CloseMenu();
            SceneLoader.LoadScene(scene, argument);
        });
    }

    public void BackToTitle() => GoBack(SceneType.Title);

    public void BackToHome() => GoBack(SceneType.MainMenu);

    public void BackToPvpTop() => GoBack(SceneType.PvPMainMenu);

    public void BackToMonsterBox() => GoBack(SceneType.MonsterBox);

    public void BackToEventArenaTop() => GoBack(SceneType.EventArenaTop);

    // The cover lifts from the title, not from a scene that is about to go and may be half built.
    public void JumpToTitle() => FadeToTitle(0);

    public void FadeToTitle(float seconds) => FadeController.FadeOut(seconds, isShowTips: false, () => StartOverAt(SceneType.Title));

    public void FadeToHome(float seconds) => FadeController.FadeOut(seconds, isShowTips: true, () => StartOverAt(SceneType.MainMenu));

    void INavigation.FadeIn(float seconds, bool showTip) => FadeController.FadeIn(seconds, showTip: showTip);

    /// <summary>For the header and the side menu, which lead away from any page.</summary>
    public void Leave(Action goOn)
    {
        if (SceneLoader.Current?.AskBeforeLeaving is { } ask) ask(goOn);
        else goOn();
    }

    void Leave(SceneType scene) => Leave(() => GoTo(scene));

    void GoBack(SceneType top, [CallerMemberName] string way = "")
    {
        Log.Info(way);
        ResetRequestFlag |= top == SceneType.Title;
        GlobalCoroutine.Stop();
        FadeController.FadeOut(FadeController.UsualSeconds, isShowTips: false, () => StartOverAt(top));
    }

    void StartOverAt(SceneType top)
    {
        // Only the title clears the flag: anywhere else no call would ever be sent again.
        if (ResetRequestFlag) top = SceneType.Title;

        Connecting.Clear();
        OverConnecting.Clear();
        CloseChildContents();
        Header.Close();
        CloseMenu();
        SceneLoader.ForceStop();
        SceneLoader.LoadScene(top, passOnExit: false);
    }
}
