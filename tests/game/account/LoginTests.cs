/*
 * Walks through the login scene with prepared replies, and checks what is on the disk after a
 * registration, an import or a deletion of the data. A test queues its replies before it presses
 * anything, since `Agree`, `AskForAnn` and `Dismiss` press and then let the game settle. `Page`
 * finds the page now on top, so it has to be asked again after each step.
 */
namespace Quillmoor.Tests;

/// <summary>The answers that the local server never gives, and presses that no play is quick enough for.</summary>
public sealed class LoginTests : HubTest
{
    /// <summary>
    /// The blanks belong to the test: an import has to save the key just as it was typed.
    /// </summary>
    const string Key = " 0x01 ";
    const string Address = "0x7e5f4552091a69125d5dfcb7b8c2659029395bdf";
    /// <summary>
    /// The id is 2^32 + 7 and so too large for 32 bits; the saved user id is expected to be 7.
    /// </summary>
    const string Ann = $$"""{"id":4294967303,"name":"Ann","mainWalletAddress":"{{Address}}"}""";

    public LoginTests() => StartAt(SceneType.Login);

    static UserData Saved => SaveData.Instance.UserData;

    [Fact]
    public void Two_presses_register_once_and_the_account_is_saved_before_the_notice()
    {
        Network.Next(Replies.Success($$"""{"user":{{Ann}},"token":"t","banRisemara":true}"""));
        Agree(isNewAccount: true);
        var page = Page<LoginNewAccountContext>();
        page.UserName = " Ann ";

        // No frame passes between these three, so the second press and the way back arrive while
        // the first is still at work.
        page.OnSelectNextEvent.SafeInvoke();
        page.OnSelectNextEvent.SafeInvoke();
        page.OnSelectBackEvent.SafeInvoke();
        Settle();

        Assert.Contains("\" Ann \"", Assert.Single(Network.Sent).Body);
        // Loads from the disk while the notice is still open, so what is compared must have been
        // saved before it.
        Game.Run(SaveData.Instance.Load());
        Assert.Equal((7, Saved.MainAddress), (Saved.UserId, Saved.GetWallet(0).GetPublicAddress()));
        Dismiss("SYSTEM_MESSAGE72");
        Assert.Equal(2, Page<LoginWelcomeContext>().SectionNumber);
    }

    [Theory]
    [InlineData("device.key")]
    [InlineData(Preferences.FileName)]
    public void A_key_that_the_disk_refuses_is_told_and_saved_at_the_next_try(string file)
    {
        // A directory of the same name makes every attempt to write the file fail.
        string obstacle = Path.Combine(Stage.Current.Platform.Folders.Data, file);
        Directory.CreateDirectory(obstacle);
        Network.Next(Replies.Success($$"""{"user":{{Ann}},"token":"t"}"""));
        Agree(isNewAccount: true);
        Page<LoginNewAccountContext>().OnSelectNextEvent.SafeInvoke();
        Settle();

        // Closing the dialog starts the next try, which fails again and opens the same dialog.
        // Only then does the obstacle go, so that closing the second one succeeds.
        Dismiss("LOGIN_NOT_SAVED");
        Directory.Delete(obstacle);
        Dismiss("LOGIN_NOT_SAVED");

        Assert.Equal(2, Page<LoginWelcomeContext>().SectionNumber);
        Assert.Contains(Saved.MainAddress, File.ReadAllText(Path.Combine(Stage.Current.Platform.Folders.Data, Preferences.FileName)));
    }

    [Fact]
    public void Deleting_the_data_makes_a_muted_game_heard_again()
    {
        VolumeSetting.Set(AudioType.BGM, VolumeSetting.MIN_VOLUME_VALUE);
        Assert.True(DataDeletion.DeleteCacheData());
        // Level 0 is the one at which the music is heard, not silence.
        Assert.Equal(0, Stage.Service<Mixer>().GetLevel(AudioType.BGM));
    }

    [Fact]
    public void The_next_account_of_this_device_finds_no_monsters_of_the_last()
    {
        Caches.User.SetUserMonsters([new() { id = 7 }]);
        Assert.True(DataDeletion.DeleteCacheData());
        // The flag matters as much as the list: left true, it would pass the empty list off as
        // complete.
        Assert.Equal((0, false), (Caches.User.GetUserMonsters().Length, Caches.User.KnowsAllMonsters));
    }

    [Fact]
    public void A_login_that_is_answered_after_the_data_were_deleted_saves_nothing()
    {
        Saved.PrivateKeys = ["01"];
        Saved.UserName = "Ann";
        Assert.True(SaveData.Instance.SaveNow());
        Network.Next(Replies.After(TimeSpan.FromSeconds(1), Replies.Success("""{"token":"late"}""")));
        var login = Game.Start(Relogin.Instance.Run(new UserLoginApi()));
        // Lets the request go out; its reply needs a second, so the deletion falls in between.
        Settle();

        DataDeletion.DeleteCacheData();
        Game.StepUntil(() => login.IsDone);
        // After a restart the data come from the disk, so a late save would show here.
        Game.Restart();

        Assert.Empty(Saved.UserName);
        Assert.False(Repairs.Current.HasLackedCopy);
    }

    [Fact]
    public void An_account_that_may_not_move_yet_leads_back_to_the_menu()
    {
        Network.Next(Replies.Success($$"""{"user":{{Ann}},"inheritableAt":""}"""));

        AskForAnn();

        Dismiss("SYSTEM_MESSAGE21");
        // `AskForAnn` had agreed on this menu, so the return must have taken that back.
        Assert.False(Page<LoginContext>().IsAgree);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_import_is_saved_only_once_the_server_has_handed_the_account_over(bool isHandedOver)
    {
        var found = Replies.Success($$"""{"user":{{Ann}}}""");
        // The first reply finds the account, the second hands it over. A success without a user
        // counts as a refusal.
        Network.Next(found, isHandedOver ? found : Replies.Success());
        AskForAnn();

        Page<LoginConfirmAccountImportContext>().OnSelectNextEvent.SafeInvoke();
        Settle();

        Assert.Equal(isHandedOver ? [Key] : [], Saved.PrivateKeys);
        Assert.Equal(!isHandedOver, FirstPlay.IsAhead);
    }

    static T Page<T>() => Topmost<T>(Assert.IsType<LoginScene>(SceneLoader.Current).Object);

    void Agree(bool isNewAccount)
    {
        var menu = Page<LoginContext>();
        (isNewAccount ? menu.OnSelectNewAccountEvent : menu.OnSelectImportEvent).SafeInvoke();
        menu.OnSelectYesEvent.SafeInvoke();
        Settle();
    }

    void AskForAnn()
    {
        Agree(isNewAccount: false);
        var page = Page<LoginAccountImportContext>();
        (page.PrivateKey, page.EnteredUserName) = (Key, "Ann");
        page.OnSelectNextEvent.SafeInvoke();
        Settle();
    }

    void Dismiss(string textKey)
    {
        var dialog = Topmost<CommonDialogContext>(Hub.DialogContentParent);
        // Compares the text before it presses, so an unexpected dialog fails here and is not
        // clicked away.
        Assert.Equal(Texts.Get(textKey), dialog.Text);
        dialog.OnSelectOK();
        Settle();
    }
}
