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
    public void A_tap_elsewhere_ends_the_edit_and_keeps_what_was_being_composed()
    {
        keyboard.Compose("あん");
        stage.Tap(new Vector2(250, 400));

        Assert.Equal(["あん"], ends);
        Assert.Null(keyboard.Focus);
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
