/*
 * Feeds faulty markup to ViewCheck and compares the messages it gives. Mistakes reads the views
 * that Use and Save have put in place and returns one text for each finding, beginning with file
 * and line, and Unused lists values that no view reads. No page is shown and no view model is made
 * here, so findings come from markup, from the types of the view models and from the tables of
 * texts, styles and pictures.
 */
namespace Quillmoor.Tests;

public class ViewCheckTests : ViewTest
{
    /// <summary>
    /// Some rows rest on sums. Two boxes of 50 in a row of 90 need 10 more, and a column of 90 with
    /// 10 of padding on each side leaves 70, so a child of 90 needs 20 more. The dialog with three
    /// buttons has two of them while IsLocked is false but a single one when it is true, so the
    /// check has to weigh both values. Texts are measured even in a box that is never shown or in a
    /// recycled cell.
    /// </summary>
    [Theory]
    [InlineData("""<Txet/>""", "There is no element 'Txet'. Did you mean 'Text'?")]
    [InlineData("""<Text colour="ink"/>""", "Text has no attribute 'colour'. Did you mean 'color'?")]
    [InlineData("""<Text text="{Titel}"/>""", "PageModel has no value 'Titel'")]
    [InlineData("""<Text text="Gold: {Gold}"/>""", "words come from the text table")]
    [InlineData("""<Text text="{Title"/>""", "leaves a brace open")]
    [InlineData("""<Text text="{#NO_SUCH_KEY}"/>""", "texts.csv has no 'NO_SUCH_KEY'")]
    [InlineData("""<Text text="{Title:date}"/>""", "'date' is for a DateTime")]
    [InlineData("""<Text style="{IsLocked ? big : hug}"/>""", "no Text style 'hug'")]
    [InlineData("""<Text color="{Mood}"/>""", "no colour 'Calm'")]
    [InlineData("""<Text shown="{Gold}"/>""", "a number must be compared")]
    [InlineData("""<Text shown="{Mood=Calme}"/>""", "Did you mean 'Calm'?")]
    [InlineData("""<Text shown="!{IsLocked}"/>""", "'IsLocked' is yes or no, and can't be part of a text")]
    [InlineData("""<Text text="{Gold} {Mood=Calm}"/>""", "'Mood' is yes or no, and can't be part of a text")]
    [InlineData("""<Text alpha="0,5"/>""", "'0,5' is no number")]
    [InlineData("""<Grid columns="99999999999"/>""", "'99999999999' is no whole number")]
    [InlineData("""<Text at="middle 0 0"/>""", "is no place")]
    [InlineData("""<Image src="elements/{Mood}"/>""", "no picture 'elements/Calm'")]
    [InlineData("""<Image src="nowhere/{Title}"/>""", "no folder of pictures 'nowhere/'")]
    [InlineData("""<Box tap="Gold"/>""", "It has the value of that name")]
    [InlineData("""<Box size="99 99" tap="Pick"/>""", "'Pick' takes (RowModel), and 'tap' gives (PageModel)")]
    [InlineData("""<Box context="{Chosen}"><Box tap="Back"/></Box>""", "Did you mean '../Back'?")]
    [InlineData("""<Text text="{../Gold}"/>""", "looks outside PageModel")]
    [InlineData("""<Box items="{Rows}"/>""", "need a template")]
    [InlineData("""<Box items="{Rows}"><Text/></Box>""", "say which one this shows")]
    [InlineData("""<For a="1 2" b="1..3"><Box/></For>""", "a has 2, b has 3")]
    [InlineData("""<View name="Count" takes="now all"/><Count now="Gold"/>""", "'Count' takes 'all'")]
    [InlineData("""<View name="Loop"><Loop/></View><Loop/>""", "is made of itself")]
    [InlineData("""<Box motion="glwo"/>""", "no motion 'glwo'")]
    [InlineData("""<Motion name="a"><Step of="body" x="1"/></Motion>""", "No element of this view is named 'body'")]
    [InlineData("""<Motion name="a"><Step sound="Bang"/></Motion>""", "has no 'Bang'")]
    [InlineData("""<Box><ScaleBinder path="Gold"/></Box>""", "ScaleBinder needs (Single), and 'Gold' has (Int32)")]
    [InlineData("""<Box><ActivateBinder path="Mood"/><IntConditionConverter/></Box>""", "IntConditionConverter needs (Int32)")]
    [InlineData("""<Text><UITextString tag="NO_SUCH_KEY"/></Text>""", "texts.csv has no 'NO_SUCH_KEY'")]
    [InlineData("""<Box model="ShowModel" name="show"/>""", "ShowModel waits for 'Anchor'")]
    [InlineData("""<Box model="ShowModel" name="show"/>""", "ShowModel waits for 'End'")]
    [InlineData("""<Box model="ShowModel" name="show"/>""", "ShowModel waits for 'Cheer'")]
    [InlineData("""<Box shown="no"><Text text="{#CANCEL}" size="40"/></Box>""", "does not fit 40 units")]
    [InlineData("""<Button text="{#CANCEL}" size="80 64" tap="Back"/>""", "breaks inside a word at 80 units")]
    [InlineData("""<Row size="90"><Box size="50"/><Box size="50"/></Row>""", "need 10 units more")]
    [InlineData("""<Column size="90" pad="10"><Box size="90 20"/></Column>""", "widest child needs 20 units more")]
    [InlineData("""<Box items="{Rows}"><Box model="RowModel" size="99 40" tap="../Pick"/></Box>""", "99 × 40 is too small to touch")]
    [InlineData("""<Box items="{Rows}"><Box model="FussyModel" size="99 40" tap="../Back"/></Box>""", "99 × 40 is too small")]
    [InlineData("""<Scroll><Column items="{Rows}" recycle="yes"><Text model="RowModel" text="{#CANCEL}" size="40"/></Column></Scroll>""",
        "does not fit 40 units")]
    [InlineData("""<Scroll><Column items="{Rows}" recycle="yes" reverse="yes"><Box model="RowModel"/></Column></Scroll>""",
        "no 'align' or 'reverse'")]
    [InlineData("""<Box size="99 99" tap="Back"/>""", "can't answer the pointer")]
    [InlineData("""<Button text="{#CLOSE}" size="300 84" tap="Back"/>""", "Escape should press")]
    [InlineData("""<Button text="{#OK}" size="300 84" tap="Back"/>""", "Enter should press")]
    [InlineData("""<Box window="dialog" size="400 400"><Button text="{#YES}" size="300 84" tap="Back"/></Box>""", "only button")]
    [InlineData("""<Box window="dialog"><For of="Is !Is !Is"><Button shown="{[of]Locked}" size="99 99" tap="Back"/></For></Box>""",
        "only button")]
    [InlineData("""<Box""", "The '<' character")]
    public void A_mistake_is_found_at_its_line(string content, string expected)
    {
        Use($"<View model=\"PageModel\">\n{content}</View>");
        // One piece of markup may hold several mistakes, so it is enough that one fits. The
        // ShowModel rows use this: the same box is reported for Anchor, for End and for Cheer.
        Assert.Contains(new ViewCheck().Mistakes(), mistake => mistake.StartsWith("Page.view.xml(2): ") && mistake.Contains(expected));
    }

    [Fact]
    public void A_mistake_in_a_shared_view_names_its_line_and_the_line_that_uses_it()
    {
        // The view names no model of its own, so its event can be judged only against the
        // PageModel of the view that uses it.
        Save("""<View tap="SelectBack"/>""", "Back");
        Use("<View model=\"PageModel\">\n\n<Back/></View>");
        // Single also rules out that the shared view is reported a second time by itself.
        Assert.Matches(@"^Back.view.xml\(1\): PageModel has no event 'SelectBack'.* Used at Page.view.xml\(3\)",
            Assert.Single(new ViewCheck().Mistakes()));
    }

    [Fact]
    public void A_view_that_forgets_its_model_does_not_pass_for_a_building_block()
    {
        // A view without a model is allowed when others use it, as Back is above. This one reads
        // Gold with nobody around it to supply a view model, and must give one clear message
        // instead of passing unread.
        Use("""<View><Text text="{Gold}"/></View>""");
        Assert.Contains("needs a view model", Assert.Single(new ViewCheck().Mistakes()));
    }

    [Fact]
    public void What_no_view_uses_is_listed()
    {
        // The view reads Name and leaves Index alone, so Index has to turn up in the list.
        Use("""<View model="RowModel" as="Text" text="{Name}"/>""");
        Assert.Contains("RowModel: Index", new ViewCheck().Unused());
    }
}
