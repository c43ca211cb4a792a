using Quillmoor.Desktop;
using Quillmoor.Server;

namespace Quillmoor.Tests;

/// <summary>
/// Whatever happens to the files of a saved game, the player is told, and goes on with all they owned or with what is minutes old.
/// </summary>
[Trait("Pace", "Slow")]
public sealed class SavedFilesTests(SavedFilesTests.TwoDays saved) : IClassFixture<SavedFilesTests.TwoDays>, IDisposable
{
    const string Preferences = "preferences.json", Database = "server/server.db";
    const string Settings = "RESTORED_SETTINGS", SettingsToo = "RESTORED_SETTINGS_TOO";
    const string Game = "RESTORED_SAVED_GAME", Part = "RESTORED_IN_PART";

    readonly TemporaryFolder home = new();

    public void Dispose() => home.Dispose();

    [Theory]
    [InlineData("without", Preferences, Settings)]
    [InlineData("half of", Preferences, Settings)]
    [InlineData("yesterday's", Preferences, Settings)]
    [InlineData("no keys in", Preferences, Settings)]
    [InlineData("half of", "device.key", Settings)]
    [InlineData("without", Database, Game)]
    [InlineData("half of", Database, Game)]
    [InlineData("yesterday's", Database, Game)]
    [InlineData("no wallets in", Database, Game)]
    [InlineData("without", Preferences + " device.key " + Database, Game, SettingsToo)]
    [InlineData("half of", Preferences + " " + Preferences + ".spare", Settings)]
    [InlineData("yesterday's", Database + " " + Preferences, Game, SettingsToo)]
    public void A_good_copy_stands_in(string damage, string files, params string[] notices)
    {
        using var game = Open(damage, files);
        GoHome(game, notices);
        Assert.Equal((TwoDays.Gold, TwoDays.Volume), (game.Server.Player.Count("Gold"), Engine.Preferences.GetInt("BGMVol")));
    }

    [Fact]
    public void Without_any_copy_an_older_game_goes_on_and_says_so()
    {
        using var game = Open("yesterday's", Database + " " + Database + ".spare*");
        GoHome(game, Part);
        Assert.Equal(TwoDays.GoldYesterday, game.Server.Player.Count("Gold"));
    }

    [Theory]
    [InlineData("preferences.json*", "#LOGIN_LOST")]
    [InlineData("device.key*", "#LOGIN_LOST")]
    [InlineData("server/server.db*", "#ACCOUNT_MISSING_TITLE")]
    [InlineData("device.key* server/server.db*", "#ACCOUNT_MISSING_TITLE")]
    public void A_login_or_an_account_that_no_copy_has_is_missed_at_each_start(string files, string notice)
    {
        using var game = Open("without", files);
        for (int start = 1; start <= 2; start++)
        {
            game.Do("tap Splash if there", $"wait for {notice}", "tap #OK", "wait for Start");
            game.RestartAfter(_ => { }, "none");
        }
    }

    [Fact]
    public void A_folder_that_is_deleted_during_play_is_there_again()
    {
        // There, files that are open can't be deleted.
        if (OperatingSystem.IsWindows()) return;
        using var game = Open("nothing with", "");
        game.GoHome();
        Directory.Delete(home["data"], recursive: true);
        game.Server.Player.Set("Gold 5");
        game.RestartAfter(_ => { }, "none");

        game.Do("tap Splash if there", $"wait for #{Game}", "tap #OK");
        game.GoHome();
        Assert.Equal(5, game.Server.Player.Count("Gold"));
    }

    [Fact]
    public void Deleted_data_are_not_missed()
    {
        using var game = Open("nothing with", "");
        game.Do("tap Splash if there", "tap TitleMenu", "tap #TITLE_TEXT4", "tap #TITLE_DELETE", "tap #OK");
        game.RestartAfter(_ => { }, "none");
        game.Do("tap Splash if there", "tap Start", "wait for NewAccount");
    }

    [Fact]
    public void Data_that_cannot_be_deleted_yet_go_as_the_game_ends()
    {
        using var game = Open("nothing with", "");
        string file = home["data/" + Preferences], aside = home["aside"];
        game.Do("tap Splash if there", "tap TitleMenu", "tap #TITLE_TEXT4", "see #TITLE_DELETE");
        File.Move(file, aside);
        Directory.CreateDirectory(file);
        game.Do("tap #TITLE_DELETE", "see #TITLE_DELETE_FAILED", "tap #OK", "wait 5s", "don't see #SETTINGS_UNSAVED");
        Directory.Delete(file);
        File.Move(aside, file);

        game.RestartAfter(_ => { }, "none");
        game.Do("tap Splash if there", "tap Start", "wait for NewAccount");
    }

    static void GoHome(TestGame game, params string[] notices)
    {
        game.Do("tap Splash if there");
        foreach (string notice in notices) game.Do($"wait for #{notice}", "tap #OK", $"wait until #{notice} is gone");
        game.GoHome();
    }

    TestGame Open(string damage, string files)
    {
        TwoDays.Copy(saved.Today, home.Path);
        foreach (string pattern in files.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            foreach (string file in Directory.GetFiles(home["data"], pattern))
                Harm(file, damage);
        return new TestGame(new PlaySetup { Home = home.Path, Date = TwoDays.End });
    }

    void Harm(string file, string damage)
    {
        string yesterday = Path.Combine(saved.Yesterday, Path.GetRelativePath(home.Path, file));
        if (damage == "half of") File.WriteAllBytes(file, File.ReadAllBytes(file)[..(int)(new FileInfo(file).Length / 2)]);
        else if (damage == "no keys in") File.WriteAllText(file, File.ReadAllText(file).Replace("_privateKeys", "_privateKeyq"));
        else if (damage == "no wallets in") DeleteWallets(file);
        else if (damage == "yesterday's" && File.Exists(yesterday)) File.Copy(yesterday, file, overwrite: true);
        else File.Delete(file);
    }

    static void DeleteWallets(string database)
    {
        using var connection = new Microsoft.Data.Sqlite.SqliteConnection($"Data Source={database};Pooling=false");
        connection.Open();
        using var command = connection.CreateCommand();
        command.CommandText = "DELETE FROM wallets";
        command.ExecuteNonQuery();
    }

    /// <summary>The files of a player who began yesterday and has gone on today.</summary>
    public sealed class TwoDays : IDisposable
    {
        public const int GoldYesterday = 1111, Gold = 2222, Volume = 3;

        readonly TemporaryFolder folder = new();

        public TwoDays()
        {
            Play(Sandbox.UsualStart, GoldYesterday);
            Copy(Today, Yesterday);
            Play(Sandbox.UsualStart + TimeSpan.FromDays(1), Gold);
        }

        public static DateTimeOffset End => Sandbox.UsualStart + TimeSpan.FromDays(2);

        public string Yesterday => folder["yesterday"];

        public string Today => folder["today"];

        public void Dispose() => folder.Dispose();

        public static void Copy(string from, string to)
        {
            foreach (string file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
            {
                var copy = new FileInfo(Path.Combine(to, Path.GetRelativePath(from, file)));
                copy.Directory?.Create();
                File.Copy(file, copy.FullName);
            }
        }

        void Play(DateTimeOffset date, int gold)
        {
            using var game = new TestGame(new PlaySetup { Home = Today, Date = date });
            if (SaveData.Instance.UserData.PrivateKeys.Length == 0) Register(game.Server);
            if (gold == Gold) Engine.Preferences.SaveInt("BGMVol", Volume);
            game.GoHome();
            game.Server.Player.Set($"Gold {gold}");
        }

        static void Register(LocalServer server)
        {
            server.Open();
            using var client = new PlainClient(server.Address);
            string key = client.Register("Ann");
            var account = SaveData.Instance.UserData;
            account.UserName = "Ann";
            account.MainAddress = new QuillmoorWallet(key).GetPublicAddress();
            account.PrivateKeys = [key];
            SaveData.Instance.SaveNow();
            FirstPlay.PutBehind();
        }
    }
}
