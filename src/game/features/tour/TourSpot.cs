namespace Quillmoor.Screens;

/// <summary>From where the tour's finger points. At the foot of the screen it always comes from above.</summary>
public enum FingerWay
{
    FromBelow,
    FromAbove,

    /// <summary>It lies on a wide button, whose words stand in the middle.</summary>
    OnFreeEnd,
}

/// <summary>Something that the tour points at, known by its name in a view file: so it is found in any window and language.</summary>
public sealed class TourSpot
{
    readonly string[] names;
    readonly Func<object?, bool> isOwner;
    readonly int most;

    TourSpot(string[] names, Func<object?, bool> isOwner, int most)
    {
        this.names = names;
        this.isOwner = isOwner;
        this.most = most;
    }

    /// <summary>From where the finger points at it.</summary>
    public FingerWay Way { get; private init; }

    /// <summary>It is no more than a part of a scenery. A line would cut through what stands around it.</summary>
    public bool IsInTheOpen { get; private init; }

    /// <summary>It has at least so many elements, once all are on the screen.</summary>
    public int PartCount => names.Length;

    /// <summary>Its elements, as far as they are on the screen.</summary>
    public SceneObject[] Find() =>
    [
        .. Canvas.Current.Layers.SelectMany(layer => layer.SelfAndDescendants())
            .Where(element => element.IsActive && names.Contains(element.Name) && IsOwned(element))
            .Take(most),
    ];

    /// <summary>The first element of this name within the view of such a view model.</summary>
    public static TourSpot Of<T>(string name, Func<T, bool>? fits = null) =>
        new([name], model => model is T owner && fits?.Invoke(owner) != false, most: 1);

    public static TourSpot Of<T>(string name, FingerWay way) => new([name], model => model is T, most: 1) { Way = way };

    public static TourSpot AllOf<T>(params string[] names) => new(names, model => model is T, int.MaxValue);

    /// <summary>All elements of this name, without a line around them.</summary>
    public static TourSpot InTheOpen<T>(string name) => new([name], model => model is T, int.MaxValue) { IsInTheOpen = true };

    /// <summary>All elements of this name, whatever screen they belong to.</summary>
    public static TourSpot Anywhere(string name) => new([name], _ => true, int.MaxValue);

    bool IsOwned(SceneObject? element) =>
        element is not null && (isOwner(element.Get<ContextBehaviour>()?.BindContext) || IsOwned(element.Parent));
}
