using System.Collections;
using Quillmoor.Core;
using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>What it costs to have many routines running.</summary>
sealed class RoutineMeasure : IMeasure
{
    public string Name => "routines";

    public IEnumerable<Figure> Take()
    {
        using var sandbox = new Sandbox();
        for (int i = 0; i < 1000; i++) GlobalCoroutine.Instance.StartCoroutine(Outer());

        double share = Timing.Seconds(() => sandbox.Steps()) * Time.UsualFrameRate;
        yield return new Figure("1,000 nested routines, share of a frame", 100 * share, "%", AtMost: 1);
        yield return new Figure("what they allocate in a frame", Timing.Bytes(() => sandbox.Steps()), "bytes", AtMost: 0);
    }

    static IEnumerator Outer()
    {
        yield return Idle();
    }

    static IEnumerator Idle()
    {
        while (true) yield return null;
    }
}
