using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

public sealed class MenuTests : HubTest
{
    const string Help = """
        {"helpCategories":[{"id":1,"categoryText":"Eggs","priority":1},{"id":2,"categoryText":"Battles","priority":5}],
         "helpTitles":[{"categoryId":1,"title":"Late","priority":1},{"categoryId":1,"title":"Early","priority":2},{"categoryId":9}]}
        """;

    [Fact]
    public void The_help_is_sorted_and_gives_the_header_back()
    {
        Hub.Header.ShowTitle("Quests", "quest");
        Network.Next(Replies.Success(Help));
        Hub.OnSelectHelp();
        Hub.OnSelectHelp();
        Settle();

        var help = Topmost<HelpContext>(Hub.ContentParent);
        Assert.Single(Network.Sent);
        Assert.Equal(["Battles", "Eggs"], help.HelpContent.Select(category => category.Category));
        Assert.Equal(["Early", "Late"], help.HelpContent[1].Titles.Select(title => title.Title));
        Assert.Equal("help", Hub.Header.IconAssetName);

        help.SelectBack?.Invoke();
        Assert.Equal(("Quests", "quest", true), (Hub.Header.Title, Hub.Header.IconAssetName, Hub.Header.IsOpen));
    }

    [Fact]
    public void A_disk_that_refuses_the_settings_is_told_once()
    {
        // A folder of that name stands in for a full disk.
        string file = Path.Combine(Stage.Current.Platform.Folders.Data, Preferences.FileName);
        Directory.CreateDirectory(file);
        for (int i = 0; i < 2; i++)
        {
            PlayerLanguage.Chosen = LanguageType.Ja;
            Settle();
            Assert.Equal(1 - i, Hub.DialogContentParent.Children.Count);
            Hub.CloseChildContents();
        }
    }

    [Fact]
    public void The_help_can_be_asked_for_again_after_a_refusal_and_does_not_outlive_its_scene()
    {
        Network.Next(Replies.Error(ErrorType.NotDisplay), Replies.Success(Help));
        Hub.OnSelectHelp();
        Settle();
        Assert.Empty(Hub.ContentParent.Children);

        Hub.OnSelectHelp();
        Settle();
        Assert.Single(Hub.ContentParent.Children);

        StartAt(SceneType.Quest);
        Assert.Empty(Hub.ContentParent.Children);
    }

    [Theory]
    [InlineData(true, LanguageType.Ja)]
    [InlineData(false, LanguageType.En)]
    public void The_language_changes_only_if_the_server_agrees(bool agrees, LanguageType language)
    {
        StartAt(SceneType.Quest);
        Network.Next(agrees ? Replies.Success("""{"user":{"langType":2}}""") : Replies.Error(ErrorType.NotDisplay));
        LanguageSelectionContext.Ask(LanguageType.Ja);
        Topmost<LanguageSelectionContext>(Hub.OverContentParent).Invoke("SelectOK");
        Settle();
        Assert.Equal((language, SceneType.MainMenu), (PlayerLanguage.Current, CurrentScene));
    }

    [Fact]
    public void The_item_box_lists_what_is_held_first()
    {
        Master.SetItems([new() { id = 1, displayOrder = 2 }, new() { id = 2, displayOrder = 3 }, new() { id = 3, displayOrder = 1 }]);
        User.UpdateUserItems([new() { id = 70, itemId = 2, amount = 1 }]);
        Hub.OnSelectItemBox();
        Assert.Equal([2, 3, 1], Topmost<ItemBoxDialogContext>(Hub.OverContentParent).Items.Select(item => item.ItemId));
    }

    [Fact]
    public void The_contact_link_tells_about_the_device()
    {
        Master.SetOperationConfigs([new() { key = "contact_url_en", value = "https://help.example/form" }]);
        SaveData.Instance.UserData.MainAddress = "0xAB";
        Hub.OnSelectContact();
        Assert.Equal(
            "https://help.example/form?device=Desk%20%26%20Co&os=Tux%206&language=English&userid=0xab&appversion=1.2.3",
            Assert.Single(OpenedLinks).AbsoluteUri);
    }
}
