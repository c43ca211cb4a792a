using System.Collections;
using Quillmoor.Engine;
using Quillmoor.Shell;

namespace Quillmoor.Desktop;

/// <summary>
/// Gives back the memory of a scene that has been left, and of building the new one. The collector doesn't see pixels, and would let
/// them lie for many minutes. This stops the whole process for a moment, so only the player's game does it, and no play or test.
/// </summary>
sealed class Housekeeping : Component
{
    const float SettlingSeconds = 4;

    public static void Begin()
    {
        var keeper = SystemManager.Instance.Object.Add(new Housekeeping());
        SystemManager.Instance.SceneLoader.Loaded += _ =>
        {
            keeper.StopAllCoroutines();
            keeper.StartCoroutine(TidyUp());
        };
    }

    static IEnumerator TidyUp()
    {
        Renderer.Current.Sweep();

        // The first of these takes the old scene's pictures, the second those that only greeted the player in the new one.
        for (int sweep = 0; sweep < 2; sweep++)
        {
            yield return new WaitForSecondsRealtime(SettlingSeconds);
            Renderer.Current.Sweep();
        }

        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        yield return Job.Run(() =>
        {
            GC.WaitForPendingFinalizers();
            NativeHeap.Trim();
        });
    }
}
