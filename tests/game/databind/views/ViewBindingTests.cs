/*
 * Checks the view markup itself: what braces in attributes give, and how parameters, repetition,
 * slots, item templates, tabs, inputs and motions behave on a living page. Most tests show markup
 * on the shared PageModel, change a value and compare what Shown reads, the visible texts joined
 * by "|". Tests on files go through Save and ViewLibrary.Reload, and those on the moment of
 * binding through Use and Views.Load. Several also look at OnValueChangedEvent of a property,
 * which is null once nobody listens, to see that elements that are gone have let go of their view
 * models.
 */
namespace Quillmoor.Tests;

public class ViewBindingTests : ViewTest
{
    /// <summary>
    /// The expected texts rest on these values and on what the model starts with: Gold is 5 and
    /// IsLocked is false. Heading is what markup reads as Title.
    /// </summary>
    readonly PageModel model = new() { Heading = "Moor", Rate = 0.25f, Mood = Mood.Cross, EndsAt = new DateTime(2030, 1, 2, 10, 3, 4) };

    /// <summary>
    /// Braces nest, and what follows the first colon is the format. In the sixth row Gold is 5, so
    /// "!Gold=5" fails, Note counts as no, and the format "0:0" turns 5 into "0:5". A condition
    /// without a second branch gives nothing when it fails, and so do empty braces.
    /// </summary>
    [Theory]
    [InlineData("{Title}", "Moor")]
    [InlineData("{Gold:00} / {Rate:0.0%}", "05 / 25.0%")]
    [InlineData("{EndsAt:date} {EndsAt:time}", "2 Jan 2030 10:03")]
    [InlineData("{EndsAt:left}", "26:03:04")]
    [InlineData("{Mood=Cross ? {Title}! : {Gold}}", "Moor!")]
    [InlineData("{!Gold=5 ? 1 : {Note ? 2 : {Gold:0:0}}}", "0:5")]
    [InlineData("{IsLocked ? 1}{}", "")]
    [InlineData("{#ok}", "OK")]
    public void Braces_give(string text, string expected) => Assert.Equal(expected, Shown(Show(model, $"""<Text text="{text}"/>""")));

    /// <summary>
    /// "minutes" finds dates inside a longer text, drops their seconds and adds no time to a bare
    /// date. "odds" cuts zeros at the end, so 100.0500% becomes 100.05%. Beyond four decimals the
    /// rest is set small and faint: 0.0384615 keeps 0.0384 and shrinks 615.
    /// </summary>
    [Theory]
    [InlineData("minutes", "2029/12/31 09:00:00 – 2030-01-12 23:59:59 UTC", "31 Dec 2029 09:00 – 12 Jan 2030 23:59 UTC")]
    [InlineData("minutes", "until 2030/01/02 08:00", "until 2 Jan 2030 08:00")]
    [InlineData("minutes", "2030/01/02", "2 Jan 2030")]
    [InlineData("spaced", "Wave12 begins", "Wave 12 begins")]
    [InlineData("spaced", "BP:97", "BP 97")]
    [InlineData("spaced", null, "")]
    [InlineData("odds", "100.0500%", "100.05%")]
    [InlineData("odds", "10.0000%", "10%")]
    [InlineData("odds", "0.0384615%", "0.0384<size=75%><alpha=#66>615<alpha=#FF></size>%")]
    [InlineData("odds", "100%", "100%")]
    public void A_text_is_made_easier_to_read(string format, string? written, string expected)
    {
        model.Heading = written;
        // With two dollar signs a C# value needs double braces, so the single ones reach the view
        // as its own.
        Assert.Equal(expected, Shown(Show(model, $$"""<Text text="{Title:{{format}}}" tags="no"/>""")));
    }

    [Fact]
    public void Values_language_and_the_clock_show_as_they_change()
    {
        var page = Show(model, """
            <Text text="{#YES}"/><Text text="{EndsAt:left}"/><Text text="{Gold}" shown="{IsLocked}" style="{Gold=5 ? note : big}"/>
            """);
        (model.IsLocked, model.Gold) = (true, 6);
        Preferences.SetInt(PlayerLanguage.PreferenceKey, (int)LanguageType.Ja);
        // Text, countdown and language must all follow without a rebuild. The 2.5 seconds take the
        // countdown from 26:03:04 to 26:03:02.
        TestStage.Seconds(2.5f);
        Assert.Equal("はい|26:03:02|6", Shown(page));
        // Gold is now 6, so the condition in the style takes its second branch.
        Assert.Equal("big", page.Children[2].Get<Label>()!.Style.Name);
    }

    [Fact]
    public void What_has_a_bound_shown_is_hidden_until_there_is_a_view_model()
    {
        Use("""<View model="PageModel"><Text text="1" shown="{!IsLocked}"/><Text text="2"/></View>""");
        var page = Views.Load("Page");
        // A bound "shown" can't be answered without a view model, so the first text stays hidden,
        // while the second has no condition and shows.
        Assert.Equal("2", Shown(page.Object));
        page.Bind(model);
        Assert.Equal("1|2", Shown(page.Object));
    }

    [Fact]
    public void A_value_that_brings_an_element_in_can_start_a_motion_there()
    {
        model.IsLocked = true;
        // The condition of the outer box gives the text "Moor", which counts as yes. The motion
        // sits on a child of the box that the same value brings in, so it has to survive the
        // child's appearing.
        var page = Show(model, """
            <Box shown="{IsLocked ? {Title} : no}">
              <Box name="Moth" motion="{IsLocked ? Fly : }"><Motion name="Fly"><Step x="9" time="500"/></Motion></Box>
            </Box>
            """);
        Assert.True(Named(page, "Moth").Get<Animator>()!.IsPlaying);
    }

    [Fact]
    public void Parameters_repetition_and_slots_unfold_and_the_use_wins()
    {
        // "mark" falls back to "[n]!" and "when" to nothing. The loop runs over 1, 2 and 7 and
        // pairs each with a name from "when". The second line is hidden because IsLocked is false,
        // and the line with 9 because its condition comes out as empty braces.
        var page = Show(model, """
            <View name="Line" takes="n mark=[n]! when=" as="Text" text="[mark]" shown="{[when]}" alpha="0.5"/>
            <View name="Group" as="Column"><Text text="("/><Row name="row"><Slot/></Row><Text text=")"/></View>
            <Group><For n="1..2 7" when="Title IsLocked Title"><Line n="[n]" when="[when]" alpha="0.[n]"/></For></Group>
            <Line n="9"/>
            """);
        Assert.Equal("(|1!|7!|)", Shown(page));
        // The hidden second line is still a child, so three values are compared. The 0.5 written
        // in the view gives way to the alpha at the use.
        Assert.Equal([0.1f, 0.2f, 0.7f], Named(page, "row").Children.Select(line => line.Alpha));
    }

    [Fact]
    public void Each_attribute_speaks_to_the_view_model_of_the_place_where_it_is_written()
    {
        // Inside the view, Name belongs to the row and "../Gold" to the page around it. On the
        // Card tag, context and shown are read from the page, and tap raises the page's Pick with
        // the row, while the slot's content speaks to the row again.
        var page = Show(model, """
            <View name="Card" model="RowModel" size="100 100"><Text text="{Name}{../Gold}"/><Slot/></View>
            <Card context="{Chosen}" shown="{Title}" tap="Pick"><Text text="{Name}"/></Card>
            """);
        model.Chosen = new RowModel("a");
        // The second row replaces the first after binding, so both the texts and the argument of
        // the tap must move on to "b".
        model.Chosen = new RowModel("b");
        Press(page.Children[0]);
        Assert.Equal("b5|b", Shown(page));
        Assert.Equal(["Pick b"], model.Heard);
    }

    /// <summary>
    /// A template is chosen by the type of the item, or by the number that "pick" names. In the
    /// last row "a" and the gap take the first template and "b", with Index 1, the second. Recycled
    /// cells must show the same as plain ones.
    /// </summary>
    [Theory]
    [InlineData("", """<Text model="RowModel" text="{Name}{../Gold}"/><Text model="GapModel" text="-"/>""", "a6|-|b6")]
    [InlineData("""recycle="yes" """, """<Text model="RowModel" text="{Name}{../Gold}"/><Text model="GapModel" text="-"/>""", "a6|-|b6")]
    [InlineData("""pick="Index" """, """<Text model="RowModel" text="0"/><Text model="RowModel" text="{Name}"/>""", "0|0|b")]
    public void Items_get_their_templates(string attributes, string templates, string expected)
    {
        model.Rows.AddRange([new RowModel("a"), new GapModel(), new RowModel("b") { Index = 1 }]);
        var page = Show(model, $$"""<Scroll size="* *"><Column items="{Rows}" {{attributes}}>{{templates}}</Column></Scroll>""");
        // Gold changes after the cells are built, so the expected 6 shows that a cell also listens
        // to the view model outside its own.
        model.Gold++;
        Assert.Equal(expected, Shown(page));
    }

    [Fact]
    public void A_removed_cell_leaves_no_listener_on_either_view_model()
    {
        var row = new RowModel("a");
        model.Rows.Add(row);
        Show(model, """<Column items="{Rows}"><Text model="RowModel" text="{Name}{../Gold}"/></Column>""");
        model.Rows.Clear();
        // The cell was bound to the page's Gold and the row's Name. Both view models outlive it,
        // so a listener left behind would keep the dead cell in memory and go on writing to it.
        Assert.Null(model.GetProperty("Gold")!.OnValueChangedEvent);
        Assert.Null(row.GetProperty("Name")!.OnValueChangedEvent);
    }

    [Fact]
    public void Tabs_remember_their_choice_unless_a_value_says_it()
    {
        var page = Show(model, """
            <Tabs style="folder" size="600 300"><Tab text="1"><Text text="10"/></Tab><Tab text="2"><Text text="20"/></Tab></Tabs>
            <Tabs at="0 400" size="600 300"><Tab text="3" on="{IsLocked}"><Text text="30"/></Tab><Tab text="4" on="{!IsLocked}"/></Tabs>
            """);
        Assert.Equal("1|2|10|3|4", Shown(page));
        // Tabs are counted over both sets: index 1 is the second tab of the first set, and index 2
        // the first tab of the other. The latter is bound to IsLocked, which the press leaves as
        // it is, so that set doesn't turn.
        Press(Named(page, "Tab", 1));
        Press(Named(page, "Tab", 2));
        Assert.Equal("1|2|20|3|4", Shown(page));
    }

    [Fact]
    public void The_pebble_slides_from_where_it_is_to_the_tab_that_comes_on()
    {
        var page = Show(model, """<Tabs size="606 66"><Tab text="1" on="{IsLocked}"/><Tab text="2" on="{!IsLocked}"/></Tabs>""");
        var faces = page.AllInChildren<ButtonFace>().ToList();
        TestStage.Steps();
        model.IsLocked = true;
        // The shift is measured from a tab's own place, and 306 is the way between the two. The
        // first face therefore starts where the second one stands, before a frame has passed.
        Assert.Equal(306, faces[0].SurfaceShift);

        TestStage.Steps(2);
        float place = faces[0].SurfaceShift;
        Assert.InRange(place, 1, 305);
        model.IsLocked = false;
        // Turning back halfway must not jump. If the pebble stands 200 from the first tab, that
        // same spot is 200 - 306 = -106 seen from the second.
        Assert.Equal(place - 306, faces[1].SurfaceShift, 0.01f);

        TestStage.Seconds(0.2f);
        Assert.All(faces, face => Assert.Equal(0, face.SurfaceShift));
    }

    /// <summary>
    /// Typing adds to what is there, so "2" after 5 gives 52, and full-width digits and spaces are
    /// understood too. A text that is no number leaves Gold alone. The slider is pressed at its
    /// middle, and halfway from -4 to 0 is -2.
    /// </summary>
    [Theory]
    [InlineData("""<Input text="{Title}"/>""", "x", "Moorx", 5)]
    [InlineData("""<Input text="{Gold}"/>""", "2", "Moor", 52)]
    [InlineData("""<Input text="{Gold}"/>""", "２　", "Moor", 52)]
    [InlineData("""<Input text="{Gold}"/>""", "x", "Moor", 5)]
    [InlineData("""<Slider value="{Gold}" min="-4" max="0" whole="yes"/>""", "", "Moor", -2)]
    public void What_the_player_enters_is_written_back(string field, string typed, string title, int gold)
    {
        var page = Show(model, field);
        Press(page.Children[0]);
        Stage.Service<Keyboard>().Type(typed);
        Stage.Service<Keyboard>().Press(Key.Enter);
        TestStage.Steps();
        Assert.Equal((title, gold), (model.Heading, model.Gold));
        Assert.Contains(Shown(page), new[] { "", title, $"{gold}" });
    }

    [Fact]
    public void Components_take_values_names_of_elements_and_views()
    {
        model.Rows.Add(new RowModel("a"));
        // The switch names "zero" and "one" before they appear in the markup, so names can be
        // resolved only when the whole view is built. Gold is an index into that list, and at 1 it
        // shows "one", where 0.25 is scaled by 100 for the format.
        var page = Show(model, """
            <View name="Cell" model="RowModel" as="Text" text="{Name}{../Gold}"/>
            <Box><ActivateSwitchBinder path="Gold" gameObjectList="zero one"/></Box>
            <Box><CollectionPrefabCollectionBinder path="Rows" prefab="Cell"/></Box>
            <Text name="zero" text="0"/>
            <Text name="one"><RichTextBinder path="Rate" format="{0:0}%"/><FloatScaleConverter scale="100"/></Text>
            """);
        model.Gold = 1;
        TestStage.Steps();
        Assert.Equal("a1|25%", Shown(page));
    }

    [Fact]
    public void A_saved_file_shows_in_place_and_a_broken_one_changes_nothing()
    {
        var page = Show(model, """<Text text="{Gold}"/>""");
        Save("<View");
        // A file that can't be read must leave the old page standing, bindings included.
        ViewLibrary.Current.Reload(_ => true);
        Assert.Equal("5", Shown(page));

        Save("""<View model="PageModel"><Text text="{Title}"/></View>""");
        ViewLibrary.Current.Reload(file => file == "Page.view.xml");
        model.Heading = "Fen";
        Assert.Equal("Fen", Shown(page));
        // The old text listened to Gold and the new one doesn't, so a listener here would mean
        // that the replaced elements are still bound.
        Assert.Null(model.GetProperty("Gold")!.OnValueChangedEvent);
    }

    [Fact]
    public void A_page_gets_a_shared_view_back_when_its_broken_file_is_mended()
    {
        Save("""<View as="Text" text="{Gold}"/>""", "Purse");
        var page = Show(model, "<Purse/>");
        // The broken text comes first on purpose of the check: the page must still know that it
        // uses Purse after a failed reload, or the mended file would not reach it.
        foreach (string saved in new[] { "<View", """<View as="Text" text="{Gold:00}"/>""" })
        {
            Save(saved, "Purse");
            ViewLibrary.Current.Reload(file => file == "Purse.view.xml");
        }
        Assert.Equal("05", Shown(page));
    }

    [Fact]
    public void A_view_may_deny_a_parameter_that_is_a_denial_itself()
    {
        model.IsLocked = true;
        // Put in place, the parameter gives "!!IsLocked", and the two denials have to cancel out.
        var page = Show(model, """<View name="Unless" takes="it" as="Text" text="{![it] ? 1 : 2}"/><Unless it="!IsLocked"/>""");
        Assert.Equal("1", Shown(page));
    }

    [Fact]
    public void A_motion_given_at_the_use_takes_the_place_of_the_views_own_and_plays_to_its_end()
    {
        var show = new ShowModel();
        Show(show, """
            <View name="Flag"><Motion name="Cheer"><Step x="1" time="10"/></Motion></View>
            <Flag ref="{Anchor}"><Motion name="Cheer" done="End"><Step x="9" time="500"/></Motion></Flag>
            """);
        show.Cheer(() => show.Heard.Add("done"));
        TestStage.Steps(5);
        // The view's own motion of 10 ms would have ended within these five frames, so silence
        // shows that the one of 500 ms is playing.
        Assert.Empty(show.Heard);
        TestStage.Steps(15);
        // The two may come in either order, so they are sorted. By ordinal rules the capital puts
        // "End" before "done".
        Assert.Equal(["End", "done"], show.Heard.Order(StringComparer.Ordinal));
    }

    [Fact]
    public void A_view_with_mistakes_is_logged_and_built_without_them()
    {
        Use("""<View model="PageModel"><Text text="{Gold}" style="nope"/><Nope/></View>""");
        Assert.Equal("5", Shown(Views.Load("Page", model).Object));
        // One error is for the unknown style and one for the unknown element. The text itself is
        // still built.
        Assert.Equal(2, TestStage.Errors.Count());
    }
}
