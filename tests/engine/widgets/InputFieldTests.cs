namespace Quillmoor.Tests;

public sealed class InputFieldTests : IDisposable
{
    readonly TestStage stage = new();
    readonly Keyboard keyboard = Stage.Service<Keyboard>();
    readonly InputField name = new SceneObject("screen").Box("name", 0, 0, 500, 80).Add<InputField>();
    readonly List<string> changes = [], ends = [];

    public InputFieldTests()
    {
        name.Changed += changes.Add;
        name.EditEnded += ends.Add;
        stage.Tap(new Vector2(250, 40));
    }

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("Ann Left Left x", "Axnn")]
    [InlineData("a𠮷 Backspace", "a")]
    [InlineData("𠮷a Home Delete", "a")]
    [InlineData("abc Home Backspace End Delete", "abc")]
    [InlineData("abc +Left +Left x", "ax")]
    [InlineData("abc SelectAll Left x", "xabc")]
    [InlineData("ab SelectAll Cut Paste Paste", "abab")]
    [InlineData("a\r\nb", "ab")]
    [InlineData("abcd Home 𠮷𠮷𠮷", "𠮷abcd")]
    [InlineData("abcde SelectAll xyz", "xyz")]
    public void Keys_edit_as_in_any_other_field(string typing, string text)
    {
        name.MaxLength = 5;
        foreach (string word in typing.Split(' '))
        {
            if (Enum.TryParse(word.TrimStart('+'), out Key key)) keyboard.Press(key, extendsSelection: word[0] == '+');
            else keyboard.Type(word);
        }
        stage.Steps();

        Assert.Equal((text, text), (name.Text, changes[^1]));
    }

    [Theory]
    [InlineData("🇯🇵")]
    [InlineData("👍🏽")]
    [InlineData("か\u3099")]
    public void A_click_never_parts_a_character(string whole)
    {
        keyboard.Type(whole);
        stage.Steps();
        stage.Tap(new Vector2(name.CaretX / 2 + 6, 40));
        keyboard.Type("x");
        stage.Steps();

        Assert.Contains(whole, name.Text);
    }

    [Fact]
    public void A_composition_shows_but_counts_only_when_it_is_finished()
    {
        keyboard.Compose("りゅう");
        keyboard.Press(Key.Enter);
        stage.Steps();
        Assert.Equal(("りゅう", ""), (name.Object.Get<FieldFace>()?.Text, name.Text));

        keyboard.Type("龍");
        keyboard.Press(Key.Enter);
        keyboard.Type("late");
        stage.Steps();
        Assert.Equal(["龍"], changes);
        Assert.Equal(["龍"], ends);
    }

    [Fact]
    public void Enter_leaves_the_field_of_a_page_only_for_a_button()
    {
        var next = new SceneObject("page").Box("next", 0, 200, 500, 80).Add(new Button { Key = ButtonKey.Next });
        next.Object.Interactable = false;
        name.TakesFocus = true;
        keyboard.Press(Key.Enter);
        keyboard.Type("Ann");
        stage.Steps();
        Assert.Equal((name, "Ann"), (keyboard.Focus, name.Text));

        next.Object.Interactable = true;
        keyboard.Press(Key.Enter);
        stage.Steps();
        Assert.Null(keyboard.Focus);
    }

    [Fact]
    public void The_Enter_that_ends_a_composition_presses_no_button_and_the_next_one_does()
    {
        int clicks = 0;
        new SceneObject("page").Box("next", 0, 200, 500, 80).Add(new Button { Key = ButtonKey.Next }).Clicked += () => clicks++;
        name.TakesFocus = true;
        keyboard.Compose("りゅう");
        keyboard.Press(Key.Enter);
        keyboard.Type("龍");
        stage.Steps();
        Assert.Equal((0, name, "龍"), (clicks, keyboard.Focus, name.Text));

        keyboard.Press(Key.Enter);
        stage.Steps();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Of_the_fields_of_a_page_the_first_has_the_focus_and_each_hands_Enter_on()
    {
        int clicks = 0;
        var page = new SceneObject("page");
        page.Box("next", 0, 400, 500, 80).Add(new Button { Key = ButtonKey.Next }).Clicked += () => clicks++;
        var first = page.Box("first", 0, 200, 500, 80).Add(new InputField { TakesFocus = true });
        var second = page.Box("second", 0, 300, 500, 80).Add(new InputField { TakesFocus = true });
        stage.Steps();
        Assert.Equal(first, keyboard.Focus);

        stage.Tap(new Vector2(250, 340));
        Assert.Equal(second, keyboard.Focus);
        keyboard.Press(Key.Enter);
        stage.Steps();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void What_is_typed_takes_the_place_of_an_amount()
    {
        name.Text = "10";
        name.SelectsAll = true;
        stage.Tap(new Vector2(250, 400));
        stage.Tap(new Vector2(250, 40));
        keyboard.Type("5");
        stage.Steps();
        Assert.Equal("5", name.Text);
    }

    [Fact]
    public void A_tap_elsewhere_ends_the_edit_and_keeps_what_was_being_composed()
    {
        keyboard.Compose("あん");
        stage.Tap(new Vector2(250, 400));

        Assert.Equal(["あん"], ends);
        Assert.Null(keyboard.Focus);
        Assert.True(name.Object.Get<FieldFace>() is { Caret: null });
    }

    [Fact]
    public void A_field_that_is_hidden_by_the_end_of_another_edit_does_not_take_the_keys()
    {
        var other = new SceneObject("dialog").Box("other", 0, 200, 500, 80).Add<InputField>();
        name.EditEnded += _ => other.Object.SetActive(false);

        stage.Tap(new Vector2(250, 240));

        Assert.Null(keyboard.Focus);
    }

    [Fact]
    public void A_field_that_is_hidden_ends_its_edit()
    {
        keyboard.Type("Ann");
        stage.Steps();
        name.Object.SetActive(false);

        Assert.Null(keyboard.Focus);
        Assert.Equal(["Ann"], ends);
    }

    [Fact]
    public void A_field_under_a_dialog_takes_no_words_until_that_has_gone()
    {
        var dialog = new SceneObject("dialog").Box("dim", 0, 0, 750, 1334).Add<Cover>();
        keyboard.Type("a");
        keyboard.Press(Key.Space);
        keyboard.Press(Key.Enter);
        stage.Steps();
        dialog.Object.Destroy();
        keyboard.Type("b");
        stage.Steps();

        Assert.Equal("b", name.Text);
    }

    [Fact]
    public void A_long_text_ends_before_the_button_in_the_field()
    {
        var clear = name.Object.Box("clear", 400, 0, 100, 80);
        keyboard.Type(new string('あ', 40));
        stage.Steps();
        Assert.InRange(name.CaretX, 300, clear.At.Offset.X);
    }

    [Fact]
    public void The_candidates_of_an_input_method_stay_beside_the_caret_while_it_blinks()
    {
        keyboard.Type("あいう");
        keyboard.Press(Key.Home);
        stage.Steps();
        float x = name.CaretX;
        stage.Seconds(0.7f);

        Assert.Equal((null, x), (name.Object.Get<FieldFace>()?.Caret, name.CaretX));
    }

    [Fact]
    public void A_text_that_is_handed_back_leaves_the_caret_alone()
    {
        name.Changed += text => name.Text = text;
        keyboard.Type("c");
        keyboard.Press(Key.Home);
        keyboard.Type("a");
        keyboard.Type("b");
        stage.Steps();

        Assert.Equal("abc", name.Text);
    }
}
