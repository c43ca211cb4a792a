using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>What there is only in a game that was started with <c>--dev</c>: the debug panel, and the tools' pages.</summary>
public static class DeveloperTools
{
    /// <summary>What <c>--open</c> shows in place of the game.</summary>
    public static readonly IReadOnlyDictionary<string, Action> Pages = new Dictionary<string, Action>
    {
        ["battle-power"] = Open<BPSimulation>,
        ["quests"] = Open<QuestSimulation>,
        ["enemy-levels"] = Open<QuestAdjustment>,
        ["endpoints"] = Open<ApiTest>,
        ["register"] = Open<ApiCollectionComponent>,
        ["timeline"] = Open<MotionTest>,
        ["sound"] = Open<SoundTest>,
        ["incubate"] = () => GlobalCoroutine.Run(EnterIncubateScene()),
    };

    public static bool HasAccount => SaveData.Instance.UserData.PrivateKeys.Length > 0;

    public static void Start()
    {
        DebugOptions.OnStartup();
        OriginalDebugOptions.OnStartup();
        SystemManager.NewSafeLayer(Depth.DebugPanel).AddView(DebugPanelContext.Current);
    }

    /// <summary>Loads what the title and the login would have loaded. The first call opens a session, with the saved wallet.</summary>
    public static IEnumerator SkipTitle()
    {
        yield return StartUp.Prepare();
        yield return new WaitUntil(() => Hub.InitialMasterDataDownloadCompleted);
        if (!HasAccount) yield break;
        yield return new UserGetInfoApi().SendRequest();
        yield return new GetAllUserMonsterApi { Request = { userId = User.User.id } }.SendRequest();
        // The server has to know it too, for any answer may bring the player's record.
        yield return UserChangeProfileApi.To(PlayerLanguage.Chosen).SendRequest();
    }

    static void Open<T>() where T : Component, new() =>
        new SceneObject(typeof(T).Name) { Width = Length.Rest(0), Height = Length.Rest(0) }.Add(new T());

    static IEnumerator EnterIncubateScene()
    {
        yield return SkipTitle();
        Hub.GoTo(SceneType.Incubate);
    }
}
