namespace Quillmoor.Shell;

/// <summary>
/// Gives back the memory of what a fade has taken away. It does so in the frame that begins to lift the cover:
/// the next screen has its pictures by then, and the player has not seen it yet. The home has so many that it must not meet those
/// of the scene before it: there it also does so before they come.
/// </summary>
sealed class Housekeeping : IFrameSystem
{
    // Collecting garbage takes longer than many a screen of a game that is played without a window.
    const int UnseenCoversBetweenCollections = 10;

    // For pages that load many pictures without ever changing the scene, such as a long book.
    const long PixelsWorthCollecting = 24 << 20;

    // By then the compiler has caught up with a new screen, and left pages behind, as have the downloads of the home.
    const float SecondsToSettle = 3;

    readonly Renderer renderer = Renderer.Current;
    Scene shown = Scenes.Active;
    bool wasCovered;
    int unseenCovers;
    int windows;
    long pixelsKept;
    double settledAt = double.MaxValue, windowsSettledAt = double.MaxValue;

    public Phase Phase => Phase.Draw;

    bool IsSeen => renderer.IsDrawing && renderer.IsSeen;

    /// <summary>Also on the way there.</summary>
    static bool IsHome => Hub.SceneLoader.LoadingScene == SceneType.MainMenu;

    public void Step()
    {
        bool isCovered = Hub.FadeController.IsOpaque;
        if (isCovered && shown != Scenes.Active && IsHome && IsSeen) MakeRoom();
        if (wasCovered && !isCovered) TidyUp();
        shown = Scenes.Active;
        wasCovered = isCovered;
        if (Time.UnscaledElapsed > settledAt)
        {
            settledAt = double.MaxValue;
            if (IsHome && IsSeen) MakeRoom();
            Task.Run(NativeHeap.Trim);
        }
        if (IsHome && IsSeen) TidyUpAfterWindows();

        pixelsKept = Math.Min(pixelsKept, PixelWeight.Held);
        if (PixelWeight.Held - pixelsKept < PixelsWorthCollecting) return;
        // What shows is drawn from copies; but for a battle, decoding again would be too slow.
        if (!IsSeen || !renderer.KeepsPictures) SparingPictures.FreePixels();
        pixelsKept = PixelWeight.Held;
        CollectInBackground();
    }

    /// <summary>The home greets the player with windows full of pictures, and no fade follows them.</summary>
    void TidyUpAfterWindows()
    {
        int count = Hub.OverContentParent.Children.Count + Hub.DialogContentParent.Children.Count;
        if (count != windows) windowsSettledAt = Time.UnscaledElapsed + SecondsToSettle;
        windows = count;
        if (Time.UnscaledElapsed <= windowsSettledAt) return;

        windowsSettledAt = double.MaxValue;
        renderer.Sweep();
        CollectInBackground();
        Task.Run(NativeHeap.Trim);
    }

    /// <summary>A play has memory enough, and no time to give back what the next scene would only take again.</summary>
    void TidyUpWithoutWindow()
    {
        SparingPictures.FreePixels();
        if (++unseenCovers % UnseenCoversBetweenCollections == 0) CollectInBackground();
    }

    void MakeRoom()
    {
        renderer.Sweep();
        Compact();
    }

    void TidyUp()
    {
        if (!renderer.IsDrawing)
        {
            TidyUpWithoutWindow();
            return;
        }
        settledAt = Time.UnscaledElapsed + SecondsToSettle;
        renderer.Sweep();
        if (!IsSeen)
        {
            SparingPictures.FreePixels();
            if (++unseenCovers % UnseenCoversBetweenCollections != 0) return;
        }

        // The collector doesn't see pixels, and would let those that were never drawn lie for many minutes.
        if (IsHome) Compact();
        else CollectInBackground();
        Task.Run(() =>
        {
            GC.WaitForPendingFinalizers();
            NativeHeap.Trim();
        });
    }

    static void CollectInBackground() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);

    /// <summary>
    /// Closes the holes that downloads and battles have left in the heap, and gives them back: a quarter of what the game held after an
    /// evening. It takes a whole frame, where a collection in the background stops the game for a millisecond or two. So only at home,
    /// where players come to rest.
    /// </summary>
    static void Compact() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
}
