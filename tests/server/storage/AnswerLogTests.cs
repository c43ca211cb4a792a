namespace Quillmoor.Server.Tests;

public sealed class AnswerLogTests
{
    [Fact]
    public void Players_who_write_in_turn_keep_only_their_latest_answers()
    {
        using var folder = new TemporaryFolder();
        using var database = new Database(Path.Combine(folder.Path, "server.db"));
        database.Run("INSERT INTO players VALUES (1), (2)");
        var log = new AnswerLog(database);

        for (int i = 0; i < 100; i++) log.Keep(player: 1 + i % 2, "/quest/endQuest", $"{i}", "{}");

        foreach (int player in new[] { 1, 2 })
        {
            Assert.Null(log.Find(player, "/quest/endQuest", $"{player - 1}"));
            Assert.NotNull(log.Find(player, "/quest/endQuest", $"{97 + player}"));
        }
    }
}
