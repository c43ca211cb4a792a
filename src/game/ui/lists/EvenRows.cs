namespace Quillmoor.Screens;

/// <summary>Shares things out among rows, so that none stands alone in the last one.</summary>
static class EvenRows
{
    /// <returns>How many to put in a row: six things in rows of at most five make two rows of three.</returns>
    public static int Columns(int count, int most)
    {
        int rows = Math.Max(1, (count + most - 1) / most);
        return Math.Max(1, (count + rows - 1) / rows);
    }
}
