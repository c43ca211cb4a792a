namespace Quillmoor.Server.Tests;

public class ReplayUploadTests : ServerTest
{
    List<StoredReplay> Kept => Replays.In(Path.Combine(Folder.Path, "data"));

    [Fact]
    public void Only_a_players_latest_replays_are_kept_and_they_crowd_out_nobody_elses()
    {
        using var other = new PlainClient(Server.Address);
        other.Register("Bo");
        Upload(other, "quest", "", "Qm8=", referenceId: 3);
        for (int season = 1; season <= Replays.KeptPerPlayer + 2; season++) Upload(Client, "pvp", "season", "QW5u", season);

        Assert.Equal(Replays.KeptPerPlayer + 1, Kept.Count);
        Assert.Equal(["pvp season 22", "pvp season 3", "quest 3"], [Kept[0].Kind, Kept[^2].Kind, Kept[^1].Kind]);
        Assert.Equal("Qm8=", Kept[^1].Text);
    }

    [Fact]
    public void A_crowds_replays_do_not_swell_the_database()
    {
        string longest = Convert.ToBase64String(new byte[180_000]);
        for (int account = 0; account < 5; account++)
        {
            using var client = new PlainClient(Server.Address);
            client.Register($"Bo{account}");
            for (int quest = 1; quest <= Replays.KeptPerPlayer; quest++) Upload(client, "quest", "", longest, quest);
        }
        Assert.InRange(Kept.Sum(replay => replay.Text.Length), Replays.BytesOfAll - longest.Length, Replays.BytesOfAll);
        Assert.Equal("quest 20", Kept[0].Kind);
    }

    [Theory]
    [InlineData("diary", "", "QW5u")]
    [InlineData("pvp", "../season", "QW5u")]
    [InlineData("quest", "", "")]
    [InlineData("quest", "", "not a replay!")]
    public void What_no_client_sends_is_refused(string logType, string subType, string text)
    {
        Assert.Throws<RefusedException>(() => Upload(Client, logType, subType, text));
        Assert.Empty(Kept);
    }

    [Fact]
    public void Looking_for_replays_leaves_a_saved_game_to_the_build_that_wrote_it()
    {
        string file = Path.Combine(Folder.Path, DatabaseFile.Name);
        using var saved = Database.Connect(file);
        Schema.Build(saved, version: 1);
        Assert.Empty(Replays.In(Folder.Path));
        Assert.Equal(1, Database.ToRead(file).Number("PRAGMA user_version"));
    }

    static void Upload(PlainClient client, string logType, string subType, string text, int referenceId = 1) =>
        client.Post<SendBattleLogResponse>("/userData/addUserClientLog",
            new SendBattleLogRequest { logType = logType, subType = subType, logData = text, referenceId = referenceId });
}
