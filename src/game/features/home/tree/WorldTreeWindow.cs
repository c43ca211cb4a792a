namespace Quillmoor.Screens;

/// <summary>Opens the world tree's page over the home, and fetches what its eggs can hold.</summary>
static class WorldTreeWindow
{
    static readonly TutorialContent[] EggPages =
    [
        TutorialContent.WorldTree, TutorialContent.KindOfEggs, TutorialContent.NonTokenEgg, TutorialContent.TokenEgg,
        TutorialContent.ExpEgg,
    ];

    /// <param name="closed">Runs when the player is back at home.</param>
    public static void Open(SceneBase scene, WorldTree tree, Action closed)
    {
        var guide = IHomeGuide.Current;
        if (tree.Window is not null || guide is { AllowsWorldTree: false }) return;

        var window = tree.Window = scene.Object.OpenWindow(new WorldTreeEggDataContext { IsNotificationOn = TreeEggReminder.IsOn });
        window.SelectAboutEgg = () => Hub.OpenTutorialDialog(EggPages);
        window.SelectNotificationSetting = () =>
        {
            TreeEggReminder.Switch();
            window.IsNotificationOn = TreeEggReminder.IsOn;
        };
        window.SelectBack = () =>
        {
            tree.Window = null;
            window.Close();
            Hub.Header.Open();
            guide?.WorldTreeClosed();
            closed();
        };
        tree.ShowCountdown();
        Hub.Header.Close();
        guide?.WorldTreeOpened();
        scene.StartCoroutine(new WorldTreeGetMonsterSupplyDatasApi().SendConnecting(window.List));
    }
}
