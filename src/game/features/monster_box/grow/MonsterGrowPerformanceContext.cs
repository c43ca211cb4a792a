namespace Quillmoor.Screens;

/// <summary>The stage on which a monster is fed, and on which it then stays while its results are shown.</summary>
public sealed partial class MonsterGrowPerformanceContext : PortraitContext
{
    // More than these would only hide each other, and the monster.
    const int MostShown = 16;

    [PropertyName] public partial Collection<FlyingMaterialContext> Materials { get; }
    [PropertyName] public partial bool IsPlaying { get; set; }

    /// <summary>From its first bite on, and at good news.</summary>
    [PropertyName] public partial bool IsGlad { get; set; }

    [ViewEvent] public partial void Play();

    /// <summary>Cuts to the last moment of <see cref="Play"/>.</summary>
    [ViewEvent] public partial void Skip();

    /// <summary>A jump for joy.</summary>
    [ViewEvent] public partial void Cheer();

    public void TakeGoodNews()
    {
        IsGlad = true;
        Cheer();
    }

    public IWait Feed(IReadOnlyList<OwnedFacts> materials)
    {
        int shown = Math.Min(materials.Count, MostShown);
        Materials.Refill(materials.Take(shown).Select((material, i) => new FlyingMaterialContext(material.AssetName, (i + 0.5f) / shown)));
        IsPlaying = true;
        IsGlad = true;
        Play();
        return new WaitWhile(() => IsPlaying);
    }

    [EventMethod("SelectSkip")]
    void OnSkip()
    {
        if (Materials.Count == 0) return;
        Materials.Clear();
        Skip();
    }

    [EventMethod("End", Owed = true)]
    void OnEnd()
    {
        Materials.Clear();
        IsPlaying = false;
    }
}

/// <summary>A material on its way to the monster.</summary>
/// <param name="assetName">Its face.</param>
/// <param name="share">Where it starts on the circle around the monster, from 0 to 1.</param>
public sealed partial class FlyingMaterialContext(string assetName, float share) : Context
{
    [PropertyName] public partial string AssetName { get; set; } = assetName;
    [PropertyName] public partial float Angle { get; set; } = 180 + 360 * share;

    /// <summary>Turns the face back.</summary>
    [PropertyName] public partial float CounterAngle { get; set; } = -180 - 360 * share;
}
