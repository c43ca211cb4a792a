namespace Quillmoor.Server.Tests;

public sealed class AnswerLogTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly Database database;
    readonly AnswerLog log;

    public AnswerLogTests()
    {
        database = new Database(Path.Combine(folder.Path, "server.db"));
        log = new AnswerLog(database);
    }

    public void Dispose()
    {
        database.Dispose();
        folder.Dispose();
    }

    /// <summary>A lost trade may be sent again after the player has gone on for a while on another device.</summary>
    [Theory]
    [InlineData(1_000, true)]
    [InlineData(10_000, false)]
    public void An_answer_outlasts_many_short_ones_of_its_player(int length, bool lasts)
    {
        Keep(players: 2, answers: 200, length);

        foreach (int player in new[] { 1, 2 })
        {
            Assert.Equal(lasts, log.Find(player, "/quest/endQuest", $"{player}") is not null);
            Assert.NotNull(log.Find(player, "/quest/endQuest", $"{player + 160}"));
        }
    }

    [Fact]
    public void An_answer_as_long_as_a_full_box_sweeps_no_other_away()
    {
        Keep(players: 1, answers: 100, length: 400_000);
        Assert.Null(log.Find(1, "/quest/endQuest", "80"));
        Assert.NotNull(log.Find(1, "/quest/endQuest", "81"));
    }

    [Fact]
    public void However_many_players_there_are_their_answers_fill_no_disk()
    {
        Keep(players: 300, answers: 300, length: 100_000);

        Assert.InRange(database.Number("SELECT sum(length(json)) FROM answers").GetValueOrDefault(), 15 << 20, 18 << 20);
    }

    /// <summary>The players take turns: the first has the answers 1, 1 + <paramref name="players"/> …</summary>
    void Keep(int players, int answers, int length) => database.InTransaction(() =>
    {
        for (int player = 1; player <= players; player++) database.Write("INSERT INTO players VALUES (?1)", player);
        string json = new('x', length);
        for (int i = 0; i < answers; i++) log.Keep(player: 1 + i % players, "/quest/endQuest", $"{1 + i}", json);
        return 0;
    });
}
