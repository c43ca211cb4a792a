using System.Text.RegularExpressions;
using Quillmoor.Desktop;

namespace Quillmoor.Tests;

public class ContentCheckTests
{
    [Fact]
    public void The_games_own_views_and_content_have_no_mistakes()
    {
        string[] mistakes = [.. CheckCommand.Checks.SelectMany(CheckCommand.MistakesOf)];
        Assert.True(mistakes.Length == 0, string.Join('\n', mistakes.Prepend("'Quillmoor check' says:")));
    }

    [Fact]
    public void A_table_that_can_not_be_read_hides_no_other_mistake() =>
        Assert.Equal(["Buff.xml(3): a slip", "Skill.csv(7): 'x' is no number"], CheckCommand.MistakesOf(new UnreadableTable()));

    [Fact]
    public void A_text_or_picture_that_the_code_names_must_exist()
    {
        using var sandbox = new Sandbox();
        Assert.Contains(CodeContentCheck.Named, named => named is { Name: "headers/gacha", IsPicture: true });
        Assert.Collection(
            CodeContentCheck.MistakesIn([new("OK", false, "A.cs(1)"), new("OKK", false, "A.cs(2)"), new("headers/gatcha", true, "A.cs(3)")]),
            text => Assert.Equal("A.cs(2): content/texts.csv has no 'OKK'.", text),
            picture => Assert.Matches(@"^A\.cs\(3\): .*Did you mean 'gacha'", picture));
    }

    [Fact]
    public void What_nothing_uses_is_named()
    {
        using var sandbox = new Sandbox();
        using var folder = new TemporaryFolder();
        folder.CopyTablesWith("Season.csv", "#nameJP,#nameEN,startAt,endAt,", "nameJP,#nameEN,startAt,endAt,#");
        var unused = new UnusedContent(new ViewCheck());

        // The last key is put together by the code, from a beginning and a member of an enumeration. The one before only looks so.
        string texts = "key,ja,en\nOK,はい,OK\nNO_SUCH_WORDS,や,Hi\nSTARBOX_NO_MATCH_TEXT,や,Hi\nPASSIVE_EFFECT_ATTACK_UP,上,Up";
        Assert.Collection(
            unused.TextsIn(texts),
            text => Assert.StartsWith("texts.csv(3): nothing shows NO_SUCH_WORDS.", text),
            text => Assert.StartsWith("texts.csv(4): nothing shows STARBOX_NO_MATCH_TEXT.", text));
        Assert.Collection(
            unused.ColumnsIn(Path.Combine(folder.Path, "content", "tables")),
            column => Assert.StartsWith("Season.csv(1): nothing reads 'nameJP'", column),
            column => Assert.StartsWith("Season.csv(1): no row fills 'freeBattleStartAt'", column));
    }

    [Fact]
    public void A_component_that_repeats_an_attribute_is_refused() => Assert.StartsWith(
        "Shop(2): in place of UIItemBinder, write src=",
        Assert.Single(LongComponentCheck.MistakesIn("Shop", ["<Image><MonsterFace/>", "<UIItemBinder/></Image>"])));

    [Theory]
    [InlineData("<Step sound='fire'/><SE type='Fire'/><SEAsset assetName='Fire'/>", null)]
    [InlineData("<Step sound='Fier'/>", "There is no sound 'Fier'")]
    [InlineData("<SEAsset assetName='Fier'/>", "There is no sound 'Fier'")]
    [InlineData("<SEAsset/>", "There is no sound ''")]
    [InlineData("<SE type='7'/>", "'7' is none of")]
    public void A_mistake_in_a_timeline_is_found_with_its_line(string steps, string? problem)
    {
        using var sandbox = new Sandbox();
        using var folder = new TemporaryFolder();
        string file = Path.Combine(folder.Path, "Dance.xml");
        File.WriteAllText(file, $"<Timeline><Track name='Owner'/><Track name='BattlePlayable'>\n{steps}</Track></Timeline>");
        string? found = TimelineContentCheck.MistakesIn(file, Views.Load(nameof(MonsterView)).Object).SingleOrDefault();
        if (problem is null) Assert.Null(found);
        else Assert.StartsWith($"Dance.xml(2): {problem}", found);
    }

    [Theory]
    [InlineData("LEFT,あと{1}日と{0}時間,\"{0:00}h, {1}d\"", null)]
    [InlineData("LEFT,あと{0}日と{1}時間,{0}d", "its Japanese fills in [0 1], its English [0]")]
    [InlineData("WHY,理由：<Message>,Sorry.", "fills in [<Message>]")]
    [InlineData("LEFT,あと{0}日,{0d", "a brace")]
    [InlineData("YES,はい,Yes", "has a row already")]
    [InlineData("HELLO,やあ,Well, hello", "4 cells")]
    [InlineData("HELLO,やあ,\"Say \"\"well, hello\"\"\"", "straight quotes")]
    [InlineData("HELLO,やあ,", "missing in one language")]
    [InlineData("HELLO,やあ,やあ", "Japanese in its English")]
    public void A_mistake_in_a_text_is_found_with_its_line(string row, string? problem)
    {
        string? found = TextCheck.MistakesIn($"key,ja,en\nYES,はい,Yes\n{row}").SingleOrDefault();
        if (problem is null) Assert.Null(found);
        else Assert.Matches($@"^texts\.csv\(3\): .*{Regex.Escape(problem)}", found);
    }

    [Theory]
    [InlineData("<sprite name=elements/fire> <sprite name=status/{0}> {store}pages/contact.html?os=", null)]
    [InlineData("<sprite name=elements/fier>", "There is no picture 'elements/fier'. Did you mean 'fire'")]
    [InlineData("{store}pages/abuot.html", "there is no pages/abuot.html")]
    public void A_picture_or_page_that_a_text_mentions_must_exist(string text, string? problem)
    {
        using var sandbox = new Sandbox();
        string? found = MentionCheck.MistakesIn("News.csv", $"id,body\n1,{text}").SingleOrDefault();
        if (problem is null) Assert.Null(found);
        else Assert.StartsWith($"News.csv(2): {problem}", found);
    }

    [Theory]
    [InlineData("<b>a</b><NewLine><Message> 1 < 2 <color=#FF0000>b", null)]
    [InlineData("one<Newline>two", "<Newline> is no tag")]
    [InlineData("\uFFFD\uFFFD", "the file isn't UTF-8")]
    public void What_would_show_as_gibberish_is_found(string text, string? problem)
    {
        using var sandbox = new Sandbox();
        string? found = WritingCheck.MistakesIn("News.csv", $"id,body\n1,{text}").SingleOrDefault();
        if (problem is null) Assert.Null(found);
        else Assert.StartsWith($"News.csv(2): {problem}", found);
    }

    [Theory]
    [InlineData("EnableTokenMonsterSearch,True", "EnableTokenMonsterSearch,on", "must be True or False")]
    [InlineData("Road_Evolve", "Road_Evolv", "no text Tutorial_Road_Evolv.")]
    [InlineData("Road_Evolve", "Road_Evolv", "no picture 'tutorial/Road_Evolv_en'")]
    public void A_mistake_in_a_setting_is_found(string before, string after, string problem)
    {
        using var sandbox = new Sandbox();
        using var folder = new TemporaryFolder();
        folder.CopyTablesWith("OperationConfig.csv", before, after);
        Assert.Contains(SettingCheck.MistakesIn(folder["content/tables"]), mistake => mistake.Contains(problem));
    }

    [Theory]
    [InlineData("A page of a few words.", false)]
    [InlineData("A page of so many words that they fill line after line of it, until in the end there are five of them, though it has room for no more "
        + "than four at the size in which all the other pages are written.", true)]
    public void A_tip_that_would_show_in_small_letters_is_found(string text, bool isTooLong)
    {
        using var sandbox = new Sandbox();
        Assert.Equal(isTooLong, TipCheck.IsTooLong(new TutorialElement("Intro_en", text)));
    }

    sealed class UnreadableTable : IContentCheck
    {
        public string Name => "unreadable";

        public IEnumerable<string> Mistakes()
        {
            yield return "Buff.xml(3): a slip";
            throw new TableException("Skill.csv", 7, "'x' is no number");
        }
    }
}
