namespace Quillmoor.Engine;

/// <summary>What a <see cref="RecyclingList"/> shows.</summary>
public interface IRecyclingSource
{
    int GetNumberOfCells();

    /// <summary>Rows with the same template share their cells.</summary>
    object GetCellTemplate(int index);

    SceneObject BuildCell(object template, SceneObject parent);
    void ShowInCell(SceneObject cell, int index);
}

/// <summary>
/// A column inside a <see cref="ScrollView"/> that has cells only for the rows in sight. A row that has not been seen yet is
/// taken to be as high as the first of its template; its cell tells the truth.
/// </summary>
public sealed class RecyclingList : Component
{
    // Cells are ready a little before they are seen, so that their pictures are there in time.
    const float Margin = 120;

    readonly RecyclingLayout rows = new();
    readonly Dictionary<object, Stack<SceneObject>> spareCells = [];

    // Never emptied: these are guesses, which the cells correct.
    readonly Dictionary<object, float> usualHeights = [];

    ScrollView? scroll;
    bool needsReload = true;

    public IRecyclingSource? Source { get; set; }
    public float Gap { get => rows.Gap; set => rows.Gap = value; }

    float CellWidth => Object.Size.X - (Object.Padding?.Horizontal ?? 0);

    /// <summary>Asks the source anew before the next drawing, and keeps the normalised scroll position.</summary>
    public void Reload() => needsReload = true;

    protected override void Awake()
    {
        if (Object.Layout is ColumnLayout column) Gap = column.Gap;
        Object.Layout = rows;
    }

    protected override void OnEnable()
    {
        scroll = Object.GetInParents<ScrollView>()
            ?? throw new InvalidOperationException($"'{Object}' recycles, but is in no scroll view.");
        scroll.Stepped += Follow;
    }

    protected override void OnDisable() => scroll?.Stepped -= Follow;

    void Follow()
    {
        if (Source is not { } source || scroll is not { } view) return;
        if (needsReload) ReadRows(source, view);

        // True heights move the rows below them, which may bring others into sight.
        do ShowRowsInSight(source, view);
        while (CorrectHeights(view));
    }

    void ReadRows(IRecyclingSource source, ScrollView view)
    {
        needsReload = false;
        var place = view.NormalizedPosition;
        RecycleOutside(0, 0);
        rows.Reset(Enumerable.Range(0, source.GetNumberOfCells()).Select(index => UsualHeight(source, index)));
        view.KeepNormalized(place);
    }

    float UsualHeight(IRecyclingSource source, int index)
    {
        object template = source.GetCellTemplate(index);
        if (usualHeights.TryGetValue(template, out float height)) return height;

        var sample = MakeCell(source, index);
        usualHeights[template] = height = rows.HeightOf(sample.View, CellWidth);
        Recycle(sample);
        return height;
    }

    void ShowRowsInSight(IRecyclingSource source, ScrollView view)
    {
        float top = TopInSight(view);
        int first = rows.RowAt(top - Margin), end = Math.Min(rows.Count, rows.RowAt(top + view.Object.Size.Y + Margin) + 1);
        RecycleOutside(first, end);
        for (int index = first; index < end; index++)
            if (!rows.HasCell(index)) rows.Add(MakeCell(source, index));
    }

    bool CorrectHeights(ScrollView view)
    {
        int firstInSight = rows.RowAt(TopInSight(view));
        float before = rows.TopOf(firstInSight);
        if (!rows.TakeHeightsFromCells(CellWidth)) return false;
        view.Shift(rows.TopOf(firstInSight) - before);
        return true;
    }

    float TopInSight(ScrollView view) => view.Position.Y - view.PlaceInContent(Object).Top;

    RecycledCell MakeCell(IRecyclingSource source, int index)
    {
        object template = source.GetCellTemplate(index);
        var cell = SparesOf(template).TryPop(out var spare) ? spare : source.BuildCell(template, Object);
        source.ShowInCell(cell, index);
        cell.SetActive(true);
        // A new cell is measured and drawn in this very frame, so it cannot wait for the next one to start.
        Stage.Service<Starts>().Step();
        return new RecycledCell(index, template, cell);
    }

    void RecycleOutside(int first, int end)
    {
        while (rows.TakeCellOutside(first, end) is { } cell) Recycle(cell);
    }

    void Recycle(RecycledCell cell)
    {
        cell.View.SetActive(false);
        SparesOf(cell.Template).Push(cell.View);
    }

    Stack<SceneObject> SparesOf(object template) => spareCells.TryGetValue(template, out var spares) ? spares : spareCells[template] = [];
}
