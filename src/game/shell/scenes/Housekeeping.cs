namespace Quillmoor.Shell;

/// <summary>
/// Gives back the memory of what a fade has taken away. It does so in the frame that begins to lift the cover:
/// the next screen has its pictures by then, and the player has not seen it yet.
/// </summary>
sealed class Housekeeping : IFrameSystem
{
    readonly Renderer renderer = Renderer.Current;
    bool wasCovered;

    public Phase Phase => Phase.Draw;

    public void Step()
    {
        bool isCovered = Hub.FadeController.IsOpaque;
        if (wasCovered && !isCovered && renderer.IsDrawing) TidyUp();
        wasCovered = isCovered;
    }

    void TidyUp()
    {
        renderer.Sweep();
        // The collector doesn't see pixels, and would let those that were never drawn lie for many minutes.
        // In the background it stops the game for a millisecond; to compact the heap as well would cost a whole frame.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        Task.Run(NativeHeap.Trim);
    }
}
