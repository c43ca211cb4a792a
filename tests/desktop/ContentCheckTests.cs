using Quillmoor.Desktop;

namespace Quillmoor.Tests;

public class ContentCheckTests
{
    [Fact]
    public void The_games_own_views_and_content_have_no_mistakes()
    {
        string[] mistakes = [.. CheckCommand.Checks.SelectMany(CheckCommand.MistakesOf)];
        Assert.True(mistakes.Length == 0, string.Join('\n', mistakes.Prepend("'Quillmoor check' says:")));
    }
}
