namespace Quillmoor.Tests;

static class BattleLines
{
    /// <summary>The rows of a battle's log as the player reads them.</summary>
    public static string[] Lines(this IEnumerable<Context> log) =>
        [.. log.Select(row => row is LogContentActionContext action ? action.Text + action.ResultText : ((LogContentSystemContext)row).Text)];
}
