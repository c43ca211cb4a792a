namespace Quillmoor.Server.Tests;

public sealed class ServerTextsTests
{
    /// <summary>On Windows, a spreadsheet that shows the file keeps it to itself.</summary>
    [Fact]
    public void A_table_that_could_not_be_read_once_is_read_the_next_time()
    {
        using var folder = new TemporaryFolder();
        var texts = new ServerTexts(new ServerSettings(folder.Path, folder.Path, TimeProvider.System, Seed: null));
        Assert.ThrowsAny<IOException>(() => texts.Get("OK"));

        folder.Write("content/texts.csv", "key,ja,en\nOK,はい,Yes\n");
        Assert.Equal(new Bilingual("はい", "Yes"), texts.Get("OK"));
    }
}
