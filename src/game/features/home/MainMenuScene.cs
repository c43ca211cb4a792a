namespace Quillmoor.Screens;

/// <summary>Home: the egg field, the world tree, the party's monsters, and the ways into everything else.</summary>
[Scene(SceneType.MainMenu)]
public sealed class MainMenuScene : SceneBase
{
    MainMenuStateManager? home;

    public override IEnumerator OnSceneEnter(object? argument)
    {
        home = new MainMenuStateManager(this);
        home.Init(MainMenuStateType.Init);
        yield break;
    }

    public override IEnumerator OnSceneExit()
    {
        yield return home?.Report.Send(ReportOccasion.Leaving);

        // What the server has not taken even now was an egg that is not ready: it lies in its nest again.
        Caches.User.JustHatched = default;
        Hub.UpdatePurse();

        // The next screen would take lists that were never received for empty ones.
        yield return home?.Calls.Repeat();
    }
}
