namespace Quillmoor.Shell;

/// <summary>The one place where scenes change. It takes one request at a time and drops those that come meanwhile.</summary>
public sealed class SceneLoader : Component
{
    const float LongestWaitForPictures = 1;

    bool isProcessing;

    /// <summary>The scene that the latest request has led to, or is about to.</summary>
    public SceneType LoadingScene { get; private set; }

    /// <summary>The scene on top.</summary>
    public static SceneBase? Current =>
        Scenes.Active.Roots.Select(root => root.Get<SceneBase>()).FirstOrDefault(scene => scene is not null);

    internal SceneCatalog Catalog => field ??= new();

    /// <summary>The scene of this name has replaced the others and is about to be entered.</summary>
    public event Action<string>? Loaded;

    public static string GetSceneName(SceneType type) =>
        type == SceneType.None || !Enum.IsDefined(type)
            ? throw new ArgumentOutOfRangeException(nameof(type), $"未定義のシーンタイプです {type}")
        : type == SceneType.Pvp ? "PVP"
        : type.ToString();

    /// <summary>Ends when the page on top has its content and its pictures, for whoever is to lift the cover then.</summary>
    public static IEnumerator AwaitPage()
    {
        do
        {
            yield return new WaitWhile(() => Hub.Connecting.IsActive);

            // New cells ask for their pictures a frame later, and a page may lay another over itself, which makes calls of its own.
            yield return new WaitForFrames(2);
        }
        while (Hub.Connecting.IsActive);

        // One from the web may take long, and the page can be used without it.
        var patience = new WaitForSecondsRealtime(LongestWaitForPictures);
        yield return new WaitWhile(() =>
            patience.KeepWaiting && Current is { } scene && scene.Object.AllInChildren<PictureLoader>().Any(picture => picture.IsLoading));
    }

    /// <summary>Replaces all scenes. With <paramref name="passOnExit"/> the one on top does its exit work first.</summary>
    public void LoadScene(SceneType sceneType, object? argument = null, bool passOnExit = true) =>
        Begin(sceneType, LoadProcess(sceneType, argument, passOnExit));

    /// <summary>Lays a scene over the current one, which keeps its state.</summary>
    public void AddScene(SceneType sceneType, object? argument = null) => Begin(sceneType, AddProcess(sceneType, argument));

    /// <summary>Takes an added scene away. The one below is not entered again.</summary>
    public void UnloadActiveScene(SceneType nextActiveSceneType) => Begin(nextActiveSceneType, UnloadActiveProcess(nextActiveSceneType));

    /// <summary>Stops a change wherever it is, also inside an exit or an entry.</summary>
    public void ForceStop()
    {
        StopAllCoroutines();
        isProcessing = false;
    }

    void Begin(SceneType target, IEnumerator process)
    {
        if (isProcessing) return;
        if (!Catalog.Has(target)) throw new ArgumentException($"No …Scene is marked [Scene(SceneType.{target})].", nameof(target));
        isProcessing = true;
        StartCoroutine(process);
    }

    IEnumerator LoadProcess(SceneType type, object? argument, bool passOnExit)
    {
        if (passOnExit && Current is { } old) yield return old.StartCoroutine(old.OnSceneExit());

        // The exit's own call may have sent the player to the title, whose way stops this change once its fade has ended.
        if (Hub.ResetRequestFlag && type != SceneType.Title) yield break;

        yield return Approach(type);
        var scene = Build(type, onTop: false);
        Log.Info($"SceneLoaded [{type}]");
        Loaded.SafeInvoke(GetSceneName(type));
        AssetBundleManager.CancelLoad();
        yield return scene.StartCoroutine(scene.OnSceneEnter(argument));
    }

    IEnumerator AddProcess(SceneType type, object? argument)
    {
        yield return Approach(type);
        var scene = Build(type, onTop: true);
        Log.Info($"SceneAdded [{type}]");
        yield return scene.StartCoroutine(scene.OnSceneEnter(argument));
    }

    IEnumerator UnloadActiveProcess(SceneType next)
    {
        if (Current is { } added) yield return added.StartCoroutine(added.OnSceneExit());
        yield return Approach(next);
        if (Scenes.Loaded.Count > 1) Scenes.Unload(Scenes.Active);
        Log.Info("SceneUnloaded");
    }

    // A frame passes, so that whoever asked for the change finishes its step in a scene that still stands.
    IEnumerator Approach(SceneType type)
    {
        LoadingScene = type;
        yield return null;
        isProcessing = false;
    }

    SceneBase Build(SceneType type, bool onTop)
    {
        string name = GetSceneName(type);
        Scenes.Load(name, onTop);
        var root = new SceneObject(name);
        root.Add<CanvasSafeAreaAdjuster>();
        return root.Add(Catalog.Make(type));
    }
}
