namespace Quillmoor.Tests;

public sealed class NavigationTests : HubTest
{
    [Fact]
    public void Going_somewhere_covers_the_screen_then_leaves_then_enters()
    {
        StartAt(SceneType.MainMenu);
        Hub.GoTo(SceneType.Quest, 7);
        Hub.GoTo(SceneType.Party);
        Game.Steps(10);
        Assert.Empty(Notes);

        Settle();
        Assert.Equal(["exit MainMenu", "enter Quest 7", "ready Quest"], Notes);
        Assert.True(Hub.FadeController.IsCovering);
    }

    [Fact]
    public void An_added_scene_leaves_the_one_below_as_it_is()
    {
        StartAt(SceneType.Quest);
        var quest = SceneLoader.Current;
        Hub.SceneLoader.AddScene(SceneType.Party, SceneType.Quest);
        Settle();
        Hub.SceneLoader.UnloadActiveScene(SceneType.Quest);
        Settle();

        Assert.Equal(["enter Party Quest", "ready Party", "exit Party"], Notes);
        Assert.Same(quest, SceneLoader.Current);
    }

    [Theory]
    [InlineData(0, new string[0])]
    [InlineData(3, new[] { "enter Quest" })]
    public void A_forced_stop_ends_the_load_and_the_entry(int frames, string[] expected)
    {
        Hub.SceneLoader.LoadScene(SceneType.Quest);
        Game.Steps(frames);
        Hub.SceneLoader.ForceStop();
        Settle();
        Assert.Equal(expected, Notes);
    }

    [Fact]
    public void A_scene_that_is_replaced_does_not_go_on_entering()
    {
        Hub.SceneLoader.LoadScene(SceneType.Quest);
        Game.StepUntil(() => Notes.Count > 0);
        Hub.SceneLoader.LoadScene(SceneType.MainMenu, passOnExit: false);
        Settle();
        Assert.Equal(["enter Quest", "enter MainMenu", "ready MainMenu"], Notes);
    }

    [Fact]
    public void A_scene_without_a_class_is_a_mistake_that_leaves_the_loader_free()
    {
        StartAt(SceneType.MainMenu);
        Assert.Contains("SceneType.Egg", Assert.Throws<ArgumentException>(() => Hub.SceneLoader.LoadScene(SceneType.Egg)).Message);

        Hub.SceneLoader.LoadScene(SceneType.Quest);
        Settle();
        Assert.Equal(SceneType.Quest, SceneLoader.Current?.SceneType);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_title_wins_over_any_other_way_back(bool titleFirst)
    {
        StartAt(SceneType.Quest);
        if (titleFirst) Hub.BackToTitle();
        Hub.BackToHome();
        if (!titleFirst) Hub.BackToTitle();
        Settle();
        Assert.Equal(["enter Title", "ready Title"], Notes);
    }

    [Fact]
    public void A_jump_to_the_title_is_not_overtaken_by_the_fade_that_it_interrupts()
    {
        StartAt(SceneType.MainMenu);
        Hub.GoTo(SceneType.Quest);
        Game.Steps(3);
        Hub.JumpToTitle();
        Settle();
        Assert.Equal(SceneType.Title, CurrentScene);
    }

    [Fact]
    public void Going_back_clears_away_all_that_the_hub_shows()
    {
        StartAt(SceneType.Quest);
        var question = new YesNoDialogParameter { selectNo = () => Notes.Add("no") };
        Hub.OpenYesNoDialog(question);
        Hub.CreateItemBoxContext();
        Hub.OnSelectEvolutionItemBox();
        Hub.Header.Open();
        Hub.OnSelectHumberger();
        _ = new ConnectingScope();

        Hub.BackToHome();
        Settle();

        Assert.Equal(["enter MainMenu", "ready MainMenu"], Notes);
        Assert.Empty(Hub.DialogContentParent.Children.Concat(Hub.OverContentParent.Children));
        Assert.False(question.isClosed || Hub.Header.IsOpen || Hub.Header.IsHumberger || Hub.Connecting.IsActive);
    }

    [Fact]
    public void A_download_that_waits_at_a_dialog_ends_on_the_way_to_the_title()
    {
        Network.Usually = Replies.Unreachable;
        GlobalCoroutine.Instance.StartCoroutine(CommonApiDataHelper.Instance.GetAllMasterData());
        Game.StepUntil(() => Hub.DialogContentParent.Children.Count > 0);

        Hub.BackToTitle();
        Settle();
        Assert.True(Hub.InitialMasterDataDownloadCompleted);
    }
}
