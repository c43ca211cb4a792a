using System.Text;

namespace Quillmoor.Tests;

public sealed class PreferencesTests
{
    const string Latest = """{"key": 3, "#saves": 3}""", Copy = """{"key": 2, "#saves": 2}""", Yesterday = """{"key": 1, "#saves": 1}""";
    const string Damaged = """{"key""";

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

    /// <summary>A game that went on with a copy, or anew, would later save over what may be the only copy of the player's key.</summary>
    /// <param name="obstacle">What another program holds, or what stands where a file has to be written.</param>
    [Theory]
    [InlineData(Latest, null, "", 3)]
    [InlineData(Latest, Copy, "", 3)]
    [InlineData(Damaged, Copy, "", 2)]
    [InlineData(Damaged, Copy, ".spare", 2)]
    [InlineData(null, Copy, ".spare", 2)]
    [InlineData(Damaged, Copy, ".new", 2)]
    [InlineData(Damaged, Copy, ".unreadable-1", 2)]
    [InlineData(Damaged, null, ".unreadable-1", 0)]
    [InlineData(Yesterday, Copy, ".new", 2)]
    [InlineData(null, Copy, ".new", 2)]
    public void No_game_starts_on_a_file_that_can_be_neither_read_nor_replaced(string? own, string? copy, string obstacle, int expected)
    {
        using var stage = new TestStage();
        string path = Path.Combine(stage.Folders.Data, Preferences.FileName);
        if (own is not null) SafeFile.Write(path, own);
        if (copy is not null) SafeFile.Write(path + ".spare", copy);
        var before = Contents();

        if (File.Exists(path + obstacle))
        {
            using var holder = new FileStream(path + obstacle, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
            Assert.Throws<IOException>(() => Preferences.GetInt("key"));
        }
        else
        {
            Directory.CreateDirectory(Path.Combine(path + obstacle, "x"));
            Assert.ThrowsAny<SystemException>(() => Preferences.GetInt("key"));
            Directory.Delete(path + obstacle, recursive: true);
        }
        stage.Restart();
        Assert.Equal(before, Contents());

        Assert.Equal(expected, Preferences.GetInt("key"));
        Preferences.SaveInt("volume", 4);
        stage.Restart();
        Assert.Equal((expected, 4), (Preferences.GetInt("key"), Preferences.GetInt("volume")));

        Dictionary<string, string> Contents() => Directory.GetFiles(stage.Folders.Data).ToDictionary(file => file, File.ReadAllText);
    }

    [Fact]
    public void What_the_disk_refuses_during_play_is_saved_once_it_takes_it()
    {
        using var stage = new TestStage();
        Preferences.SaveInt("key", 1);
        Directory.Delete(stage.Folders.Data, recursive: true);
        File.WriteAllText(stage.Folders.Data, "in the folder's place");
        Preferences.SaveInt("volume", 2);
        Assert.True(Repairs.Current.HasUnsavedSettings);

        File.Delete(stage.Folders.Data);
        stage.Restart();
        Assert.Equal((1, 2), (Preferences.GetInt("key"), Preferences.GetInt("volume")));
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
