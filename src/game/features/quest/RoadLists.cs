namespace Quillmoor.Screens;

/// <summary>What the lists of dungeons and of quests share.</summary>
static class RoadLists
{
    /// <summary>Scrolls down to the cell that the player has come to, counted from 1, and the locked one below it.</summary>
    public static void ScrollToReached(this SceneObject cells, int reached)
    {
        if (cells.Children.Take(reached + 1).LastOrDefault() is { } last) cells.GetInParents<ScrollView>()?.ScrollIntoView(last);
    }
}
