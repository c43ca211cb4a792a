namespace Quillmoor.Desktop;

/// <summary>The two starting accounts: a first play, and one that owns something of everything.</summary>
enum Account { New, Veteran }

/// <summary>How the game is started on a stage, the same in a window and in a play.</summary>
static class Launch
{
    public const string Title = "Quillmoor";

    public static void Game(string? page)
    {
        if (page is not null && !Boot.Pages.ContainsKey(page))
            throw new UsageException($"There is no page '{page}'. There are: {string.Join(", ", Boot.Pages.Keys)}.");
        Boot.Start(page);
    }
}
