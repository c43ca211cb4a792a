namespace Quillmoor.Screens;

/// <summary>What the lists of dungeons and of quests share.</summary>
static class RoadLists
{
    /// <summary>Scrolls down to the cell that the player has come to, counted from 1, and the locked one below it.</summary>
    public static void ScrollToReached(this SceneObject cells, int reached)
    {
        if (cells.Children.Take(reached + 1).LastOrDefault() is { } last) cells.GetInParents<ScrollView>()?.ScrollIntoView(last);
    }

    /// <summary>Has the first cell in sight rise at once: nobody sees those above it, for which it would wait.</summary>
    public static void RiseInSight(this SceneObject list, IEnumerable<Context> cells)
    {
        float top = list.GetInParents<ScrollView>()?.Position.Y ?? 0;
        int above = list.Children.TakeWhile(cell => list.Rect.Y + cell.Rect.Bottom < top).Count();
        foreach (var (index, cell) in cells.Index()) (cell as QuestCellContext)?.StandAt(index - above);
    }
}
