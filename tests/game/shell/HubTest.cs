namespace Quillmoor.Tests;

/// <summary>The ground for tests of the shell: the real hub, a scripted network, and scenes that only take notes.</summary>
public abstract class HubTest : IDisposable
{
    protected HubTest()
    {
        Game = new TestStage(platform => platform with
        {
            Http = Network,
            StartLink = "quillmoor://home/",
            OpenLink = OpenedLinks.Add,
            Device = new Device("id", "Desk & Co", "Tux 6", "en", "1.2.3"),
        });
        Stage.Provide<ISpriteSource>(BuiltInPictures.Instance);
        Hub = SystemManager.Create();
        foreach (var type in new[] { SceneType.Title, SceneType.MainMenu, SceneType.Quest, SceneType.Party })
            Hub.SceneLoader.Catalog.Replace(type, () => new NotingScene(Notes));
    }

    protected ScriptedNetwork Network { get; } = new();
    protected TestStage Game { get; }
    protected SystemManager Hub { get; }
    protected List<Uri> OpenedLinks { get; } = [];
    protected List<string> Notes { get; } = [];

    protected static SceneType? CurrentScene => SceneLoader.Current?.SceneType;

    public void Dispose() => Game.Dispose();

    protected static T Topmost<T>(SceneObject layer) => Assert.IsType<T>(layer.Children[^1].Get<ContextBehaviour>()?.BindContext);

    /// <summary>Long enough for a fade and the load behind it.</summary>
    protected void Settle() => Game.Steps(30);

    protected void StartAt(SceneType scene)
    {
        Hub.SceneLoader.LoadScene(scene);
        Settle();
        Notes.Clear();
    }

    sealed class NotingScene(List<string> notes) : SceneBase
    {
        public override IEnumerator OnSceneEnter(object? argument)
        {
            notes.Add($"enter {SceneType} {argument}".Trim());
            yield return new WaitForFrames(5);
            notes.Add($"ready {SceneType}");
        }

        public override IEnumerator OnSceneExit()
        {
            yield return null;
            notes.Add($"exit {SceneType}");
        }
    }
}
