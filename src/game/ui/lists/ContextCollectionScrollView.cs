namespace Quillmoor.UI;

/// <summary>A reel of cells that snaps to one of them, which then stands in the middle. Code hands it its items.</summary>
public sealed class ContextCollectionScrollView : Component
{
    readonly List<ContextBehaviour> cells = [];
    IReadOnlyList<IContext> items = [];

    public ViewTemplate? CellPrefab { get; set; }

    /// <summary>The distance between two cells, as a share of the reel's height.</summary>
    public float CellInterval { get; set; } = 0.2f;

    /// <summary>On a taller screen the cells stay as far apart as they were designed.</summary>
    public bool IsFlexible { get; set; }

    public PositionScroller Scroller => Object.GetOrAdd<PositionScroller>();

    float Interval => CellInterval * (IsFlexible ? Canvas.ReferenceSize.Y / Canvas.Current.Size.Y : 1);

    public void UpdateData(IReadOnlyList<IContext> newItems)
    {
        items = newItems;
        Scroller.TotalCount = items.Count;
        Scroller.CellSize = Math.Max(1, Interval * Object.Size.Y);
        while (CellPrefab is not null && cells.Count < 1 / Interval + 2) cells.Add(CellPrefab.Instantiate(Object));
        Arrange(Scroller.Position);
    }

    protected override void Awake()
    {
        Object.Clips = true;
        Scroller.PositionChanged += Arrange;
    }

    void Arrange(float position)
    {
        int first = Math.Max(0, (int)MathF.Ceiling(position - cells.Count / 2f));
        for (int index = first; index < first + cells.Count; index++)
        {
            var cell = cells[index % cells.Count];
            cell.Object.SetActive(index < items.Count);
            if (index >= items.Count) continue;
            if (cell.BindContext != items[index]) cell.Bind(items[index]);
            cell.Object.At = new Place(0, (index - position) * Scroller.CellSize, Align.Center, Align.Center);
        }
    }
}
