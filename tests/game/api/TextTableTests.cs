namespace Quillmoor.Tests;

public class TextTableTests : NetworkTest
{
    const string Listing = """
        {"items":[{"name":"a","mediaLink":"http://store/undated"},
                  {"name":"b","updated":"2029-12-02T00:00:00Z","mediaLink":"http://store/newest"},
                  {"name":"c","updated":"2029-12-01T00:00:00Z","mediaLink":"http://store/older"}]}
        """;

    static TextStringManager Table => TextStringManager.Instance;

    [Theory]
    [InlineData("A,,now,1.0.0\nA,,future,1.2.0", "now")]
    [InlineData("A,,old,0.8\nA,,newer,0.9", "newer")]
    [InlineData("A,,newer,0.9\nA,,old,0.8\nA,,twin,0.9", "newer")]
    [InlineData("A,,any,soon\nA,,old,0.9", "any")]
    public void The_highest_version_that_the_app_may_show_wins(string rows, string text)
    {
        Load(rows);

        Assert.Equal(text, Texts.Get("A"));
        Assert.Equal("/newest", Network.Sent[^1].Path);
    }

    [Fact]
    public void Error_rows_name_their_codes_but_do_not_beat_the_built_in_ones()
    {
        Load("ERROR_MESSAGE12001,,a,\nERROR_MESSAGE500,,b,\nERROR_MESSAGE_X,,c,");

        Assert.Equal(
            ["SYSTEM_MESSAGE9", "ERROR_MESSAGE500", null],
            new[] { 12001, 500, 0 }.Select(ErrorMessageManager.Instance.getErrorMessageTag));
    }

    [Fact]
    public void Texts_follow_the_language_and_say_when_they_change()
    {
        int changes = 0;
        Table.Changed += () => changes++;
        Load("HELLO,やあ<Message>,Hi <Message>,");
        Preferences.SetInt(PlayerLanguage.PreferenceKey, (int)LanguageType.Ja);
        Game.Steps(3);

        Assert.Equal(2, changes);
        Assert.Equal(("やあアン", "Hi <Message>", "BYE"), (Texts.Get("HELLO", "アン"), Table.GetText("HELLO", language: 0), Texts.Get("BYE")));
        Assert.Equal(["TextStringManager: Key [BYE] not found."], Game.Errors);
    }

    [Theory]
    [InlineData("no listing")]
    [InlineData("garbled listing")]
    [InlineData("empty listing")]
    [InlineData("no file")]
    [InlineData("garbled file")]
    [InlineData("no connection")]
    public void A_failed_reload_keeps_the_texts_and_bothers_nobody(string fault)
    {
        Network.Next(fault switch
        {
            "no listing" => [Replies.Unreachable],
            "garbled listing" => [Replies.Text("<html>")],
            "empty listing" => [Replies.Text("{}")],
            "no file" => [Replies.Text(Listing), Replies.NotFound],
            "garbled file" => [Replies.Text(Listing), Replies.Text("<html>\n\n</html>")],
            _ => [Replies.Text(Listing), Replies.Unreachable],
        });
        Game.Run(Table.Load(() => Assert.Fail("There is no new table."), isReload: true));

        Assert.True(Table.IsLoaded);
        Assert.Equal("Yes", TextStringManager.GetYesText());
        Assert.Empty(Shell.Dialogs);
    }

    [Fact]
    public void At_the_title_a_time_out_is_tried_again_and_a_lost_connection_starts_over()
    {
        Network.Next(Replies.Text(Listing), Replies.Silence, Replies.Unreachable);
        GlobalCoroutine.Run(Table.Load());
        Answer("Connect timed out");
        Answer("A connection error has occurred");
        Game.Steps(2);

        Assert.Equal(["FadeToTitle"], Shell.Moves);
        Assert.False(Table.IsLoaded);
    }

    void Load(string rows)
    {
        Network.Next(Replies.Text(Listing), Replies.Text($"header\nheader\n{rows}\n"));
        Game.Run(Table.Load());
    }
}
