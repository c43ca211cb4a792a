using Quillmoor.Desktop;
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

/// <summary>What a play can't see of profile and wallets: what the device keeps, and what it forgets.</summary>
[Trait("Pace", "Slow")]
public sealed class ProfileTests : IDisposable
{
    readonly TestGame game = TestGame.Start(Account.Veteran);

    public ProfileTests() => game.GoHome();

    static string[] SavedKeys => SaveData.Instance.UserData.PrivateKeys;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Only_a_key_that_the_server_has_taken_is_saved_and_none_is_logged()
    {
        string key = game.Server.Player.MakeWalletWith(118);
        OpenProfile();
        game.Do("tap Wallets", "tap AddWallet", "tap Key", $"type \"{key}\"", "fail /user/addWallet with notify", "tap Add", "tap #CLOSE");
        Assert.Single(SavedKeys);

        game.Do("tap AddWallet", "tap Key", $"type \"{key}\"", "fail /user/addWallet with cut", "tap Add");
        game.Do("wait for 2nd Wallet", "restart");
        Assert.Equal([game.Server.Veteran().PrivateKey, key], SavedKeys);
        Assert.DoesNotContain(game.Logged, entry => SavedKeys.Any(entry.Message.Contains));
    }

    [Fact]
    public void A_wallets_key_that_the_disk_refuses_is_saved_at_the_next_try()
    {
        string key = game.Server.Player.MakeWalletWith(118);
        OpenProfile();
        string file = Path.Combine(Stage.Current.Platform.Folders.Data, Preferences.FileName);
        File.Delete(file);
        Directory.CreateDirectory(file);
        game.Do("tap Wallets", "tap AddWallet", "tap Key", $"type \"{key}\"", "tap Add", "wait for #WALLET_NOT_SAVED");

        Directory.Delete(file);
        game.Do("tap #YES", "wait for 2nd Wallet", "restart");
        Assert.Contains(key, SavedKeys);
    }

    [Fact]
    public void A_key_is_forgotten_however_its_page_is_closed()
    {
        var page = new ProfilePrivateKeyContext();
        SystemManager.Instance.OverContentParent.OpenWindow(page);
        game.Do("tap #PROFILE_TEXT7");
        Assert.Equal(SavedKeys[0], Clipboard.Text);
        page.Close();
        Assert.True(page is { PrivateKey: "", IsOnFilter: true });
    }

    [Fact]
    public void A_key_that_is_copied_twice_can_be_covered_and_copied_again()
    {
        SystemManager.Instance.OverContentParent.OpenWindow(new ProfilePrivateKeyContext());
        game.Do("tap #PROFILE_TEXT7", "wait 2s", "tap #PROFILE_TEXT8", "tap #PROFILE_TEXT9", "wait 2s", "tap #PROFILE_TEXT7");
    }

    [Fact]
    public void A_deletion_takes_every_preference_with_it_and_a_failed_one_none()
    {
        OpenProfile();
        game.Do("tap Delete", "tap Word", "type \"DELETE\"", "fail /user/delete with notdisplay", "tap Yes", "tap #BACK");
        Assert.True(Preferences.HasKey("PasswordTips"));

        game.Do("tap Delete", "tap Word", "type \"DELETE\"", "tap Yes", "wait for #PROFILE_TEXT21");
        Assert.Empty(SavedKeys);

        game.Do("wait 2m", "restart");
        Assert.Empty(SavedKeys);
        Assert.False(Preferences.HasKey("PasswordTips"));
        Assert.True(FirstPlay.IsAhead);
    }

    [Fact]
    public void The_box_may_be_filled_exactly_and_a_choice_that_overfills_it_is_kept()
    {
        ulong[] ids = [.. Enumerable.Range(0, 2).Select(_ => game.Server.Player.GiveMonster(118, level: 1).id)];
        game.Do("tap Menu", "tap #HUMBERGER_TEXT10", "tap Move", "tap 3rd Token", "tap 4th Token", "tap Done", "wait for Move");
        game.Server.Player.FillBox(roomLeft: 1);
        game.Restart();
        game.GoHome();

        game.Do("tap Menu", "tap #HUMBERGER_TEXT10", "tap Move", "tap 3rd Token", "tap 4th Token", "tap Done", "wait for Expand", "tap No");
        game.Do("tap 3rd Token", "tap Done", "wait for Move", "wait 1s");
        Assert.Equal([false, true], ids.Select(id => User.GetUserMonster(id)?.isInMonsterBox ?? false));
        Assert.Equal(User.MonsterBox.GetMonsterBoxCount(), User.User.monsterCountInMonsterBox);
    }

    [Fact]
    public void The_search_stands_alone_too_and_remembers_its_order()
    {
        Preferences.SetInt("TokenMonsterSortType", 20);
        SystemManager.Instance.OpenTokenMonsterSearch();
        game.Do("wait for Token", "see #SORT_NEW", "tap Sort", "tap #SORT_KIZUNA_LV", "tap Reverse");
        game.Do("tap Back", "wait until Token is gone");
        Assert.Equal((13, 1), (Preferences.GetInt("TokenMonsterSortType"), Preferences.GetInt("TokenMonsterSortReverse")));
    }

    void OpenProfile() => game.Do("tap Menu", "tap Profile", "wait for NextPage", "tap NextPage until it is gone");
}
