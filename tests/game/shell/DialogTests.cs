namespace Quillmoor.Tests;

public sealed class DialogTests : HubTest
{
    CommonDialogContext Dialog => Topmost<CommonDialogContext>(Hub.DialogContentParent);

    [Theory]
    [InlineData(true, true, null, "Yes", "No")]
    [InlineData(true, true, "", "Yes", "No")]
    [InlineData(true, true, "Buy", "Buy", "No")]
    [InlineData(true, false, null, "OK", "")]
    [InlineData(false, true, null, "", "Back")]
    public void Labels_follow_from_the_buttons(bool ok, bool cancel, string? given, string yes, string no)
    {
        Hub.OpenInfoDialog(new InfoDialogParameter { isOKEnable = ok, isCancelEnable = cancel, yes = given });
        Assert.Equal((yes, no), (Dialog.YES, Dialog.NO));
    }

    [Fact]
    public void Only_the_first_press_counts_and_only_its_dialog_closes()
    {
        var lower = new CommonDialogParameter();
        var upper = new YesNoDialogParameter { selectNo = () => Notes.Add("no") };
        upper.selectYes = () => Notes.Add($"yes, closed: {upper.isClosed}");
        Hub.OpenCommonDialog(lower);
        Hub.OpenYesNoDialog(upper);

        Dialog.OnSelectOK();
        Dialog.OnSelectCancel();
        Settle();

        Assert.Equal(["yes, closed: False"], Notes);
        Assert.Equal((false, true), (lower.isClosed, upper.isClosed));
        Assert.Single(Hub.DialogContentParent.Children);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_routine_waits_for_a_question_and_reads_its_answer(bool yes)
    {
        Game.Start(Ask());
        Settle();
        Assert.Empty(Notes);

        Dialog.Invoke(yes ? "SelectOK" : "SelectCancel");
        Settle();
        Assert.Equal([$"{yes}"], Notes);

        IEnumerator Ask()
        {
            var question = Hub.OpenYesNoDialog(new());
            yield return question;
            Notes.Add($"{question.IsYes}");
        }
    }

    [Fact]
    public void A_question_is_taken_back_unanswered_once_nothing_is_left_to_say_yes_to()
    {
        bool isOver = false;
        var question = Hub.OpenYesNoDialog(new()
        {
            selectYes = () => Notes.Add("yes"),
            selectNo = () => Notes.Add("no"),
            isOver = () => isOver,
            whenOver = () => Notes.Add("over"),
        });
        Game.Steps(60);
        Assert.True(question.IsOpen);

        isOver = true;
        Game.Steps(60);
        Assert.Equal((false, false), (question.IsOpen, question.IsYes));
        Assert.Equal(["over"], Notes);
    }

    [Fact]
    public void An_answer_to_a_question_that_has_just_been_taken_back_is_none_to_the_next()
    {
        bool isOver = false;
        DialogParameter? next = null;
        Hub.OpenYesNoDialog(new() { isOver = () => isOver, whenOver = () => next = Hub.OpenYesNoDialog(new()) });
        isOver = true;
        Game.StepUntil(() => next is not null);
        Assert.False(Hub.DialogContentParent.IsInteractable);
        Game.Steps(30);
        Assert.True(Hub.DialogContentParent.IsInteractable);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_window_opens_on_the_layer_of_the_one_that_opens_it(bool onDialogLayer)
    {
        var opener = (onDialogLayer ? Hub.DialogContentParent : Hub.ContentParent).OpenWindow(new SelectItemListContext());
        var window = opener.OpenOver(new SelectItemListContext());
        Assert.Same(onDialogLayer ? Hub.DialogContentParent : Hub.OverContentParent, window.Holder?.Object.Parent);
    }

    [Fact]
    public void On_the_way_to_the_title_no_message_is_shown()
    {
        Hub.ResetRequestFlag = true;
        Hub.OverConnecting.Show();
        var error = new ErrorDialogParameter { selectOk = () => Notes.Add("ok") };
        Hub.OpenErrorDialog(error);

        Assert.True(error.isClosed);
        Assert.Empty(Notes);
        Assert.Empty(Hub.DialogContentParent.Children);
        Assert.False(Hub.OverConnecting.IsActive);
    }

    [Fact]
    public void The_indicator_over_the_dialogs_is_back_when_the_last_has_been_answered()
    {
        using var call = new ConnectingScope(Hub.OverConnecting);
        Hub.OpenErrorDialog(new());
        using var later = new ConnectingScope(Hub.OverConnecting);
        Assert.False(Hub.OverConnecting.IsActive);

        Dialog.OnSelectOK();
        Assert.True(Hub.OverConnecting.IsActive);
    }

    [Fact]
    public void Who_waits_for_a_dialog_of_a_scene_that_is_left_ends_there_and_gives_back_what_it_holds()
    {
        var waiting = Game.Start(Wait());
        Hub.CloseChildContents();
        Settle();

        Assert.True(waiting.IsDone);
        Assert.Equal(["gave back"], Notes);

        IEnumerator Wait()
        {
            try
            {
                yield return Hub.OpenErrorDialog(new());
                Notes.Add("went on");
            }
            finally
            {
                Notes.Add("gave back");
            }
        }
    }

    [Fact]
    public void A_picture_that_cannot_be_saved_is_not_called_saved()
    {
        Directory.CreateDirectory(SnsShareManager.ImageFile);
        SnsShareManager.Instance.Share();
        Assert.Equal(Texts.Get("SHARE_FAILED"), Dialog.Text);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Only_a_token_monster_is_shared_as_one(bool isToken)
    {
        SnsShareManager.Instance.ShareGetMonster(new() { isToken = isToken });
        Assert.Equal(isToken, Topmost<ShareContext>(Hub.DialogContentParent).Post.Contains("#NFT"));
    }
}
