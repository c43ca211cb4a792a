using System.Text.RegularExpressions;

namespace Quillmoor.Tests;

public sealed class SaveDataTests : IDisposable
{
    const string Key = "Prod:UserData";
    const string ClearRecord = """{"_userName":"アン","_mainAddress":"0xAB","_privateKeys":["C0FFEE01","02"],"_token":"t.o.k","_userId":7}""";

    readonly TestStage game = new();

    static UserData Account => SaveData.Instance.UserData;

    string KeyFile => Path.Combine(game.Folders.Data, "device.key");

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_clear_record_is_read_and_saved_with_its_secrets_protected()
    {
        SaveAnn();

        Assert.Equal(
            """{"_userName":"アン","_mainAddress":"0xAB","_privateKeys":["?","?"],"_token":"?","_userId":7}""",
            Regex.Replace(Preferences.GetString(Key), "protected:v1:[A-Za-z0-9+/=]+", "?"));
        Assert.Equal(["C0FFEE01", "02"], Account.PrivateKeys);
        Assert.Equal("t.o.k", Account.Token);
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(KeyFile));
    }

    [Fact]
    public void What_a_newer_build_has_stored_with_the_account_stays_with_it()
    {
        Preferences.SetString(Key, ClearRecord.Replace("}", ",\"_ofTomorrow\":5}"));
        game.Run(SaveData.Instance.Save());
        Assert.EndsWith(",\"_ofTomorrow\":5}", Preferences.GetString(Key));

        Account.UserId = 8;
        game.Run(SaveData.Instance.Save());
        Assert.EndsWith("\"_userId\":8}", Preferences.GetString(Key));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(32)]
    public void Keys_that_cannot_be_opened_survive_a_new_account(int strangeKeySize)
    {
        SaveAnn();
        byte[] deviceKey = File.ReadAllBytes(KeyFile);
        File.WriteAllBytes(KeyFile, new byte[strangeKeySize]);
        File.Delete(KeyFile + ".spare");
        Assert.Empty(Account.PrivateKeys);
        Assert.True(Repairs.Current.HasLackedCopy);

        Account.PrivateKeys = ["03"];
        game.Run(SaveData.Instance.Save());
        game.Run(SaveData.Instance.Load());
        Assert.Equal(["03"], Account.PrivateKeys);

        File.WriteAllBytes(KeyFile, deviceKey);
        game.Restart();
        Assert.Equal(["C0FFEE01", "02"], Account.PrivateKeys);
    }

    [Fact]
    public void A_copy_stands_in_for_a_device_key_that_can_be_neither_read_nor_replaced()
    {
        SaveAnn(isAccepted: true);
        game.Restart();
        Directory.CreateDirectory(Path.Combine(KeyFile + ".new", "obstacle"));
        using (new FileStream(KeyFile, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Assert.Equal(["C0FFEE01", "02"], Account.PrivateKeys);
            Account.UserName = "Ann";
            Assert.True(SaveData.Instance.SaveNow());
        }

        game.Restart();
        Assert.Equal(("Ann", 2), (Account.UserName, Account.PrivateKeys.Length));
    }

    [Fact]
    public void A_record_that_cannot_be_read_is_kept_aside()
    {
        Preferences.SetString(Key, ClearRecord[..^9]);
        game.Run(SaveData.Instance.Save());
        game.Restart();

        Assert.Empty(Account.UserName);
        Assert.Equal(ClearRecord[..^9], Preferences.GetString(Key + ".unreadable-1"));
    }

    [Theory]
    [InlineData("\"_privateKeys\":[", "\"_privateKeys\"?[")]
    [InlineData("_privateKeys", "_privateKeyq")]
    [InlineData("protected:v1:", "protected:v1:AAAA")]
    public void A_login_that_is_damaged_in_a_sound_file_is_taken_from_a_copy(string whole, string damaged)
    {
        SaveAnn(isAccepted: true);
        Preferences.SetString(Key, Preferences.GetString(Key).Replace(whole, damaged));
        game.Restart();

        Assert.Equal(["C0FFEE01", "02"], Account.PrivateKeys);
        Assert.True(Repairs.Current.HasUsedCopy);
    }

    [Fact]
    public void No_copy_is_made_of_a_login_that_no_server_has_taken()
    {
        SaveAnn(isAccepted: true);
        Account.PrivateKeys = ["03"];
        SaveData.Instance.SaveNow();
        game.Restart();
        Preferences.SetString(Key, "damaged");
        game.Restart();

        Assert.Equal(["C0FFEE01", "02"], Account.PrivateKeys);
    }

    [Fact]
    public void A_deleted_account_is_gone_at_the_next_load()
    {
        SaveAnn(isAccepted: true);
        SaveData.Instance.Delete();
        game.Restart();

        Assert.Empty(Account.PrivateKeys);
        Assert.Throws<IndexOutOfRangeException>(() => Account.GetWallet(0));
    }

    [Fact]
    public void An_account_that_the_disk_refuses_is_known_until_it_is_deleted()
    {
        Directory.CreateDirectory(KeyFile);
        Account.PrivateKeys = ["03"];
        Assert.False(SaveData.Instance.SaveNow());

        game.Run(SaveData.Instance.Load());
        Assert.Equal(["03"], Account.PrivateKeys);

        SaveData.Instance.Delete();
        game.Run(SaveData.Instance.Load());
        Assert.Empty(Account.PrivateKeys);
    }

    [Fact]
    public void The_main_wallet_is_the_one_with_exactly_that_address()
    {
        var account = new UserData { PrivateKeys = ["01", "02"], MainAddress = new QuillmoorWallet("02").GetPublicAddress() };
        Assert.Equal("02", account.GetMainWallet()?.PrivateKey);

        account.MainAddress = account.MainAddress.ToUpperInvariant();
        Assert.Null(account.GetMainWallet());
    }

    void SaveAnn(bool isAccepted = false)
    {
        Preferences.SetString(Key, ClearRecord);
        SaveData.Instance.IsAccepted = isAccepted;
        game.Run(SaveData.Instance.Save());
        game.Restart();
    }
}
