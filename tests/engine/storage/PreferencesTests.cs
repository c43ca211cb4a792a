using System.Text;

namespace Quillmoor.Tests;

public sealed class PreferencesTests
{
    [Fact]
    public void Values_outlast_the_game_and_keep_their_kind()
    {
        using var stage = new TestStage();
        Preferences.SetInt("volume", -2);
        Preferences.SetString("name", "りゅう");
        stage.Restart();
        Assert.Equal((-2, "りゅう", 5), (Preferences.GetInt("volume"), Preferences.GetString("name"), Preferences.GetInt("name", 5)));
    }

    [Theory]
    [InlineData("{\"key\": \"precio")]
    [InlineData("[1]")]
    [InlineData("{\"key\": 1, \"key\": 2}")]
    [InlineData("")]
    [InlineData("{\"key\": \"\u00FF\"}")]
    [InlineData("{\"\u00FF\": 1}")]
    [InlineData("{\"key\": \"\\uD800\"}")]
    public void A_file_that_cannot_be_read_is_kept_aside(string broken)
    {
        using var stage = new TestStage();
        string path = Path.Combine(stage.Folders.Data, Preferences.FileName);
        SafeFile.Write(path, Encoding.Latin1.GetBytes(broken));

        Preferences.SetInt("volume", 1);
        Assert.True(Preferences.Save());
        Assert.Equal(broken, File.ReadAllText($"{path}.unreadable-1", Encoding.Latin1));
        Assert.Contains(path, Assert.Single(stage.Errors));
    }

    [Fact]
    public void A_file_that_cannot_be_written_leaves_no_draft_behind()
    {
        using var stage = new TestStage();
        string path = Directory.CreateDirectory(Path.Combine(stage.Folders.Data, "picture.png")).FullName;
        Assert.ThrowsAny<Exception>(() => SafeFile.Write(path, "words"));
        Assert.Equal([path], Directory.GetFileSystemEntries(stage.Folders.Data));
    }
}
