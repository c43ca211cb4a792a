using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>Taps on in a probe, which has no <see cref="TestGame"/> around it.</summary>
static class ProbeHand
{
    public const int FramesBetweenTaps = 15;

    /// <summary>Taps what stands between the player and the home, if anything does.</summary>
    public static bool TapOnHome() => Tap("Greeting", "Start", "Splash");

    /// <summary>Taps the first of these that can be reached.</summary>
    public static bool Tap(params string[] names)
    {
        var things = names.SelectMany(name => Eyes.Candidates(new Target(TargetKind.Name, name)));
        if (things.Select(Hand.Reach).FirstOrDefault(point => point is not null) is not { } point) return false;
        Stage.Service<Pointer>().Press(point);
        Stage.Service<Pointer>().Release(point);
        return true;
    }
}
