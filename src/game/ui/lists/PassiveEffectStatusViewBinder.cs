namespace Quillmoor.UI;

/// <summary>
/// The icons of a unit's passive effects. More than there is room for take turns, a page at a time. Items that have the same
/// <c>Place</c> need room for one.
/// </summary>
public sealed class PassiveEffectStatusViewBinder : CollectionPrefabCollectionBinder, IUpdate
{
    public const int PlacesOnPage = 8;

    const float FadeSeconds = 0.3f;
    static readonly TimeSpan PageTime = TimeSpan.FromSeconds(2);

    int page, shownPage = -1, turnedInFrame;
    DateTime turnedAt;

    int LastPage => Copies.Select(PageOf).DefaultIfEmpty().Max();

    public void Update()
    {
        if (Time.UtcNow - turnedAt <= PageTime) return;
        page = page < LastPage ? page + 1 : 0;
        turnedAt = Time.UtcNow;
        OnCopiesChanged();
    }

    protected override void Start() => turnedAt = Time.UtcNow;

    protected override void OnCopiesChanged()
    {
        if (Count == 0) return;
        page = Math.Min(page, LastPage);
        if (page != shownPage) (shownPage, turnedInFrame) = (page, Time.FrameCount);
        foreach (var (index, icon) in Copies.Index())
        {
            icon.Object.SetActive(PageOf(icon, index) == page);
            if (turnedInFrame != Time.FrameCount) continue;

            // The icon as a whole fades: the picture inside it has an entry of its own.
            icon.Object.KillTweens();
            icon.Object.Alpha = 0;
            icon.Object.TweenAlpha(1, FadeSeconds);
        }
    }

    static int PageOf(ContextBehaviour icon, int index) => (icon.Propertys["Place"]?.Value as int? ?? index) / PlacesOnPage;
}
