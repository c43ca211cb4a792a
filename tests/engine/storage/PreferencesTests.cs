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

    [Theory]
    [InlineData("damaged")]
    [InlineData("of yesterday")]
    [InlineData("missing")]
    public void A_good_copy_takes_the_place_of_a_file_that_is(string trouble)
    {
        using var stage = new TestStage();
        string path = Path.Combine(stage.Folders.Data, Preferences.FileName);
        Preferences.SaveInt("volume", 1);
        string yesterday = File.ReadAllText(path);
        Preferences.SaveInt("volume", 2);
        Preferences.KeepCopy();
        stage.Restart();
        if (trouble == "missing") File.Delete(path);
        else File.WriteAllText(path, trouble == "damaged" ? yesterday[..9] : yesterday);

        Assert.Equal(2, Preferences.GetInt("volume"));
        Assert.True(Repairs.Current.HasUsedCopy);
        stage.Restart();
        Assert.Equal(2, Preferences.GetInt("volume"));
        Assert.False(Repairs.Current.HasUsedCopy);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_deleted_does_not_come_back_from_a_copy(bool deletesAll)
    {
        using var stage = new TestStage();
        string path = Path.Combine(stage.Folders.Data, Preferences.FileName);
        Preferences.SetString("session", "secret");
        Preferences.SetInt("volume", 2);
        Preferences.Save();
        Preferences.KeepCopy();
        stage.Clock.Advance(TimeSpan.FromDays(1));
        Preferences.SaveInt("volume", 3);
        Preferences.KeepCopy();

        if (deletesAll) Preferences.DeleteAll();
        else Preferences.DeleteKey("session");
        Assert.True(Preferences.Save());
        Assert.DoesNotContain(Directory.GetFiles(stage.Folders.Data), file => File.ReadAllText(file).Contains("secret"));

        stage.Restart();
        File.Delete(path);
        Assert.Equal(deletesAll ? 0 : 3, Preferences.GetInt("volume"));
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
