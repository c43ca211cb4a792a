/*
 * Makes sure that a folder's files are listed in order by their exact extension, without the
 * backup, swap and lock files of editors, and that a missing folder gives an empty list.
 */
namespace Quillmoor.Server.Tests;

public sealed class WrittenFilesTests
{
    [Fact]
    public void What_editors_leave_beside_a_file_does_not_count()
    {
        using var folder = new TemporaryFolder();
        foreach (string name in new[] { "Boss.score", "Boss.score~", ".Boss.score.swp", ".#Boss.score", "Battle.score" }) folder.Write(name, "");

        Assert.Equal([folder["Battle.score"], folder["Boss.score"]], WrittenFiles.In(folder.Path, ".score"));
        Assert.Empty(WrittenFiles.In(folder["missing"], ".score"));
    }
}
