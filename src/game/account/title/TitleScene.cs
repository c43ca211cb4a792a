namespace Quillmoor.Screens;

/// <summary>The first scene, and the one that every fresh start returns to: it gets the game ready, then offers the start button.</summary>
[Scene(SceneType.Title)]
public sealed class TitleScene : SceneBase
{
    const int FrameRate = 30;
    const float NoteSeconds = 2.5f;
    const float MusicFadeSeconds = 0.5f;

    bool isLeaving;

    /// <summary>Whether the start button is there.</summary>
    public bool IsStarted { get; private set; }

    public override IEnumerator OnSceneEnter(object? argument)
    {
        Hub.ResetRequestFlag = false;
        Time.TargetFrameRate = FrameRate;
        if (Stage.Current.Platform.StartLink is { } link) Log.Info($"Started by {link}");
        StartUp.WakeServices();
        SettleLanguage();
        // With an expired token, each of the title's own calls would log in first, even for an account that is gone.
        NetworkManager.Instance.SetToken("");

        var stand = new SceneObject("Stand") { Width = Length.Rest(0), Height = Length.Rest(0) };
        stand.SetParent(Object);
        var title = new TitleContext { SelectStart = PushStart, SelectProfile = OnProfile, SelectLogout = DataDeletion.PushDeleteData };
        if (TitleSceneManager.Instance.IsShowedNote) stand.AddView(title);
        else StartCoroutine(ShowSplash(title, stand));
        TitleSceneManager.Instance.SetIsShowedNote(true);
        Hub.FadeController.FadeIn(showTip: false);

        yield return SaveData.Instance.Load();
        SoundManager.Instance.PlayBGM(BGMType.Title, MusicFadeSeconds, fadeinDuration: 0);
        yield return StartUp.Prepare();
        title.IsShowProfile = SaveData.Instance.UserData.UserName.Length > 0;
        title.IsInitialized = true;

        yield return RestoreNotice.Instance.Show();
        yield return TitleWarning.Show();
        yield return StartUp.WaitAttributionInitialize();
        title.ShowStartButton = true;
        IsStarted = true;
    }

    static void SettleLanguage()
    {
        // Until the login nobody is playing, so the device's choice holds, not that of the last player.
        Caches.User.UpdateUserLangType(0);
        if (!Preferences.HasKey(PlayerLanguage.PreferenceKey)) PlayerLanguage.Chosen = PlayerLanguage.OfDevice;
    }

    IEnumerator ShowSplash(TitleContext title, SceneObject stand)
    {
        title.IsUncovered = false;
        var splash = Object.OpenWindow(new SplashContext());
        var reading = new Sequence(Object).AppendInterval(NoteSeconds);
        yield return new WaitUntil(() => title.IsInitialized);
        stand.AddView(title);
        yield return new WaitUntil(() => reading.IsDone || !splash.IsNoteShown);
        splash.IsLeaving = true;
        yield return new WaitUntil(() => splash.Holder is not { IsDestroyed: false });
        title.IsUncovered = true;
    }

    void PushStart()
    {
        if (!IsStarted || isLeaving) return;
        isLeaving = true;
        Hub.FadeController.FadeOut(isShowTips: false, completeCallback: () => Hub.SceneLoader.LoadScene(SceneType.Login));
    }

    void OnProfile() => TitleProfile.Open(Object);
}
