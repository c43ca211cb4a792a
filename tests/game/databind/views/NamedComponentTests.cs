/*
 * Checks binders, converters, triggers and commands that view markup names as elements, each
 * against a value or an event of a view model. A test puts markup on a model with Show, changes
 * the model or lets TestStage pass some time, and then reads texts, pictures or positions off the
 * page. The picture tests share ImageAfter, which builds the page before it sets the value, so
 * that a binder is judged by its answer to a change. The last test drives a TweenPlayerMove by
 * hand instead of through markup.
 */
namespace Quillmoor.Tests;

/// <summary>A value of each type that the small binders take.</summary>
public partial class CardModel : Context
{
    /// <summary>
    /// The start of 1 is part of the colour test: it picks the middle entry of a list of three,
    /// which is the colour expected again when a later value lies outside that list.
    /// </summary>
    [PropertyName] public partial int Number { get; set; } = 1;
    [PropertyName] public partial ElementType Element { get; set; } = ElementType.Water;
    [PropertyName] public partial SortType Sort { get; set; } = SortType.Get;
}

public class NamedComponentTests : ViewTest
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test and each data row, so changes to the
    /// model don't reach the next one.
    /// </summary>
    readonly CardModel model = new();

    /// <summary>
    /// Lists count from zero here: 2 picks "grass" out of "fire water grass". Outside the list the
    /// two binders differ. With 3 or -1 UIColorBinder shows water, the entry that the starting
    /// Number had picked, while UIElementColorBinder with a container of three turns white at 3.
    /// </summary>
    [Theory]
    [InlineData("""<UIColorBinder path="Number" color="fire water grass"/>""", 2, "grass")]
    [InlineData("""<UIColorBinder path="Number" color="fire water grass"/>""", 3, "water")]
    [InlineData("""<UIColorBinder path="Number" color="fire water grass"/>""", -1, "water")]
    [InlineData("""<UIElementColorBinder path="Element"/>""", 5, "dark")]
    [InlineData("""<UIElementColorBinder path="Element" container="ink sun dew"/>""", 2, "dew")]
    [InlineData("""<UIElementColorBinder path="Element" container="ink sun dew"/>""", 3, "white")]
    public void A_value_picks_a_colour(string binder, int value, string colour) =>
        Assert.Equal(Theme.Current.Colors[colour], ImageAfter(binder, value).Tint);

    /// <summary>
    /// The container of UIChainTypeBinder counts from one, unlike the colour lists: 2 picks the
    /// second entry, "toys/moon", and 3 is already past the end. A value without a picture must
    /// also pass without a warning.
    /// </summary>
    [Theory]
    [InlineData("""<UIRarityBinder path="Number"/>""", 6, "blooms/6")]
    [InlineData("""<UIRarityBinder path="Number"/>""", 0, "")]
    [InlineData("""<UIChainTypeBinder path="Number" container="toys/key toys/moon"/>""", 2, "toys/moon")]
    [InlineData("""<UIChainTypeBinder path="Number" container="toys/key toys/moon"/>""", 3, "")]
    [InlineData("""<UILimitOverIconBinder path="Element"/>""", 0, "medals/max")]
    [InlineData("""<UILimitOverArrowBinder path="Element"/>""", 2, "marks/arrow-fire")]
    public void A_value_picks_an_icon(string binder, int value, string icon)
    {
        Assert.Same(BuiltInPictures.Instance.Find(icon), ImageAfter(binder, value).Sprite);
        Assert.Empty(TestStage.Warnings);
    }

    [Fact]
    public void Marks_replace_those_of_the_value_before()
    {
        model.Number = 3;
        var page = Show(model, """<View name="Mark" as="Text" text="*"/><UIEnemyRarityBinder path="Number" rarityIcon="Mark"/>""");
        // Going down from 3 to 2 shows that old marks are taken away: if they stayed, there would
        // be five.
        model.Number = 2;
        Assert.Equal("*|*", Shown(page));
    }

    [Fact]
    public void A_converter_shows_an_element_for_one_member_only()
    {
        // Sort starts as Get, which isn't the compared HP, so the text is hidden at first.
        var page = Show(model, """<Text text="*"><ActivateBinder path="Sort"/><UISortTypeConditionConverter compareValue="HP"/></Text>""");
        Assert.Equal("", Shown(page));
        model.Sort = SortType.HP;
        Assert.Equal("*", Shown(page));
    }

    [Fact]
    public void A_context_binder_shows_a_value_of_the_view_model_around_it()
    {
        var outer = new PageModel { Chosen = new RowModel("a") };
        var page = Show(outer, """
            <View name="Line" model="RowModel" as="Text" text="{Name}"/>
            <Line name="chosen"><ContextBinder path="Chosen"/></Line>
            """);
        // The row is replaced after the page is built, so the line must follow Chosen itself and
        // not just the row it found first.
        outer.Chosen = new RowModel("b");
        Assert.Equal("b", Shown(page));
    }

    [Fact]
    public void A_motion_that_is_waited_for_ends_the_wait_before_it_and_then_its_own()
    {
        var show = new ShowModel();
        var page = Show(show, """
            <AnimatorTriggerWaitDataTrigger path="Cheer" trgName="Hop"/>
            <Motion name="Hop"><Step y="-10" time="200"/></Motion>
            """, attributes: """ ref="{Anchor}" tap="End" """);
        List<string> ended = [];
        show.Cheer(() => ended.Add("first"));
        show.Cheer(() => ended.Add("second"));
        // No time has passed yet: the second call itself ends the first wait, while its own
        // callback waits for the motion of 200 ms.
        Assert.Equal(["first"], ended);

        TestStage.Seconds(0.3f);
        // On a hidden page no motion can run out, so the callback must come at once or the caller
        // would wait for good.
        page.SetActive(false);
        show.Cheer(() => ended.Add("hidden"));
        Assert.Equal(["first", "second", "hidden"], ended);
    }

    [Fact]
    public void A_fixed_label_follows_the_language()
    {
        Preferences.SetInt(PlayerLanguage.PreferenceKey, (int)LanguageType.En);
        var page = Show(model, """<Text><UITextString tag="YES"/></Text>""");
        Assert.Equal("Yes", Shown(page));
        Preferences.SetInt(PlayerLanguage.PreferenceKey, (int)LanguageType.Ja);
        // The label takes up the new language as frames pass, so the check needs this step after
        // the preference is set.
        TestStage.Steps();
        Assert.Equal("はい", Shown(page));
    }

    [Fact]
    public void A_ring_needs_no_event_of_the_view_model_and_goes_when_its_button_is_hidden()
    {
        var page = Show(new PageModel(), """
            <Box name="button" size="* *"><ButtonLongPressEventCommand longPressProgressPath="Progress"/></Box>
            <Gauge name="ring"><UILongPressRing path="Progress"/></Gauge>
            """);
        Stage.Service<Pointer>().Press(new Vector2(100));
        TestStage.Steps(8);
        // A missing gauge counts as 0, which lies outside the range and fails the test. Eight
        // frames should fill the ring about half.
        Assert.InRange(Named(page, "ring").Get<Gauge>()?.Value ?? 0, 0.4f, 0.6f);

        Named(page, "button").SetActive(false);
        // No frame passes after the button is hidden, so the ring has to go in the same call.
        Assert.False(Named(page, "ring").IsActive);
        Assert.Empty(TestStage.Warnings);
    }

    [Fact]
    public void A_timeline_stands_while_it_is_paused_and_reports_the_pause_and_its_end()
    {
        var show = new PageModel();
        var page = Show(show, """
            <TimelineDirector/>
            <PlayableDirectorPauseDataTrigger/><PlayableDirectorResumeDataTrigger/><PlayableDirectorStopCommand path="Ended"/>
            """);
        var director = page.GetOrAdd<TimelineDirector>();
        // The timeline lasts 1 second. It runs for 0.5, stands through the 2 seconds of the pause,
        // and needs another 0.5 after Resume, which the 0.6 seconds below cover.
        director.Timeline = new Timeline("show", Seconds: 1, []);
        director.Play();
        TestStage.Seconds(0.5f);
        show.Invoke("Pause");
        TestStage.Seconds(2);
        Assert.Single(show.Heard);
        // Without the pause the 2 seconds would have carried the position far past 0.5. The
        // tolerance allows for time that passes in whole frames.
        Assert.Equal(0.5f, director.Position, tolerance: 0.05f);

        show.Invoke("Resume");
        TestStage.Seconds(0.6f);
        Assert.True(show.Heard.Count > 1);
    }

    [Fact]
    public void A_move_that_is_data_waits_for_its_delay_and_ends_at_its_point()
    {
        var element = new SceneObject("element", Show(model, "")) { Width = 10, Height = 10 };
        var (start, move) = (element.WorldPosition, new TweenAssetMove(new Vector2(300, 200), Duration: 0.2f, Delay: 0.5f));
        var player = new TweenPlayerMove();
        // With no elements to move, Play gives null instead of a coroutine, so a caller must check
        // before starting it.
        Assert.Null(player.Play(move, []));

        GlobalCoroutine.Instance.StartCoroutine(Assert.IsAssignableFrom<System.Collections.IEnumerator>(player.Play(move, [element])));
        // 0.4 seconds are still inside the delay of 0.5, so nothing may have moved. After 0.8
        // seconds in all, delay and duration (0.5 + 0.2) are over.
        TestStage.Seconds(0.4f);
        Assert.Equal(start, element.WorldPosition);
        TestStage.Seconds(0.4f);
        Assert.Equal(move.Position, Vector2.Round(element.WorldPosition));
    }

    /// <summary>
    /// Sets both Number and Element, so one helper serves binders on either path. An image without
    /// a name is found under the name of its tag.
    /// </summary>
    Image ImageAfter(string binder, int value)
    {
        var page = Show(model, $"""<Image>{binder}</Image>""");
        (model.Number, model.Element) = (value, (ElementType)value);
        return Named(page, "Image").GetOrAdd<Image>();
    }
}
