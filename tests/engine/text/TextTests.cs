using static Quillmoor.Tests.Sketch;

namespace Quillmoor.Tests;

public sealed class TextTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("<size=65%><color=\"black\"><alpha=#77>x</color> <alpha=#FF><size=100%>12", "x 12")]
    [InlineData("<b>a</b><br><align=\"right\"><link=\"help\"><color=#FF9147>b</link><sprite name=poison>", "a\nb")]
    [InlineData("1 < 2 <nope> <size=big> <color=#12> <", "1 < 2 <nope> <size=big> <color=#12> <")]
    public void Tags_vanish_and_what_only_looks_like_one_stays(string text, string plain) =>
        Assert.Equal(plain, RichText.WithoutTags(text));

    [Fact]
    public void A_link_may_have_a_long_address() =>
        Assert.Equal("here", RichText.WithoutTags($"<link=\"https://example.org/?from={new string('x', 900)}\">here</link>"));

    [Fact]
    public void Closing_a_tag_brings_back_what_held_before()
    {
        List<Letter> letters = [];
        RichText.Read("<size=40><size=50%><color=red><alpha=#77>a</color></size>b</size>c", 20, letters, allowTags: true);
        Markup[] expected = [new(10, Theme.Current.Colors["red"], 0x77), new(40), new(20)];
        Assert.Equal(expected, letters.Select(letter => letter.Markup));
    }

    // Kana are as wide as the font's size, 20.
    [Theory]
    [InlineData("あいうえお", 100, 1, 1, "あいうえお")]
    [InlineData("あいうえお", 80, 2, 0.8, "あいうえお")]
    [InlineData("あいうえおか", 80, 2, 1, "あいう|えおか")]
    [InlineData("あいうえおかきくけこ", 80, 2, 0.78, "あいうえお|かきくけこ")]
    [InlineData("あいうえおかきくけこさ", 80, 2, 0.78, "あいうえお|かきくけ…")]
    [InlineData("あいうえ。おか", 80, 0, 1, "あいう|え。おか")]
    [InlineData("あいう「え」", 80, 0, 1, "あいう|「え」")]
    [InlineData("Hatch the egg", 100, 0, 1, "Hatch |the egg")]
    [InlineData("Gather their rewards before they close.", 330, 0, 1, "Gather their rewards |before they close.")]
    [InlineData("It restores ten points. A little tart.", 260, 0, 1, "It restores ten points. |A little tart.")]
    [InlineData("A monster can soon evolve, let it do that first.", 350, 0, 1, "A monster can soon evolve, |let it do that first.")]
    [InlineData("Bring an element that is strong against all the others of it.", 540, 0, 1,
        "Bring an element that is strong |against all the others of it.")]
    [InlineData("Your monsters. You all grow up together.", 370, 0, 1, "Your monsters. |You all grow up together.")]
    [InlineData("Oh, what a beauty! Only level 1 for now, but take it on a few quests and watch it grow.", 382, 0, 1,
        "Oh, what a beauty! Only level 1 |for now, but take it on a few |quests and watch it grow.")]
    [InlineData("イベントアリーナは 01/06 00:00 に始まります。", 349, 0, 1, "イベントアリーナは |01/06 00:00 に始まります。")]
    [InlineData("おきび山などのクリアでもらえます", 200, 0, 1, "おきび山などの|クリアでもらえます")]
    [InlineData("あなたのコンピューターの中", 180, 0, 1, "あなたの|コンピューターの中")]
    [InlineData("あのコンピューターゲーム", 140, 2, 1, "あのコンピュー|ターゲーム")]
    [InlineData("割るとEXPが手に入ります", 190, 0, 1, "割るとEXPが|手に入ります")]
    [InlineData("ミッション画面で受け取ります", 220, 0, 1, "ミッション画面で|受け取ります")]
    [InlineData("自動でくり返せます", 130, 0, 1, "自動で|くり返せます")]
    [InlineData("レートをもう少し上げる", 180, 0, 1, "レートを|もう少し上げる")]
    [InlineData("失敗してもレベルは下がりません", 245, 0, 1, "失敗してもレベルは|下がりません")]
    [InlineData("ひだねのつぼみ", 100, 2, 1, "ひだねの|つぼみ")]
    [InlineData("味方を回復。3ターンの間、味方全体", 250, 0, 1, "味方を回復。|3ターンの間、味方全体")]
    [InlineData("こけの手入れに百年かける。急ぐという言葉を知らない。", 500, 0, 1, "こけの手入れに百年かける。|急ぐという言葉を知らない。")]
    [InlineData("ほえる練習をしているが、まだ「みゃ」としか言えない。", 478, 0, 1, "ほえる練習をしているが、|まだ「みゃ」としか言えない。")]
    [InlineData("これは「おまかせ交代」です", 200, 0, 1, "これは|「おまかせ交代」です")]
    [InlineData("これは「すぐに会いに行くから待っていて」", 250, 0, 1, "これは「すぐに会いに|行くから待っていて」")]
    [InlineData("保存先に書き込めるかご確認ください", 260, 0, 1, "保存先に書き込めるか|ご確認ください")]
    [InlineData("「ひなたの実」をこの端末に", 190, 0, 1, "「ひなたの実」を|この端末に")]
    [InlineData("タマゴを4個かえすごとに、中身の入ったタマゴが1個混ざります。モンスターやアイテム、ゴールドが入っています。", 480, 0, 1,
        "タマゴを4個かえすごとに、中身の入った|タマゴが1個混ざります。モンスターや|アイテム、ゴールドが入っています。")]
    [InlineData("毒 <nobr>まひ無効</nobr>", 80, 2, 1, "毒 |まひ無効")]
    [InlineData("It is full.<nobr>(CODE : 1)</nobr>", 150, 0, 1, "It is full.|(CODE : 1)")]
    [InlineData("Strengthen all", 90, 2, 0.78, "Strengthen |all")]
    [InlineData("0123456789abc", 90, 2, 1, "0123456|789abc")]
    [InlineData("あ\nい", 80, 1, 1, "あ\n|い")]
    [InlineData("あい", 0, 0, 1, "あ|い")]
    [InlineData("", 80, 1, 1, "")]
    public void A_text_shrinks_then_wraps_then_is_cut(string text, float width, int lines, double scale, string expected)
    {
        var paragraph = new Paragraph();
        paragraph.Set(text, Lettering.Plain, lines, allowTags: true);
        paragraph.Fit(width);
        var shown = paragraph.Lines.ToArray().Select(line => paragraph.PlainText[line.Start..line.End] + (line.EndsInEllipsis ? "…" : ""));
        Assert.Equal(expected, string.Join('|', shown));
        Assert.Equal(scale, paragraph.Scale, 0.001);
    }

    [Fact]
    public void Every_sign_that_the_game_or_a_player_writes_has_a_glyph_and_latin_letters_are_kerned()
    {
        Assert.DoesNotContain(GlyphsOf("□")[0], GlyphsOf("★－×›…龍饕😀"));
        Assert.True(Words(null, "AV").NaturalWidth < Words(null, "A").NaturalWidth + Words(null, "V").NaturalWidth - 0.5f);
    }

    [Fact]
    public void A_letter_that_no_font_has_shows_as_a_box() => Assert.Equal(GlyphsOf("□□"), GlyphsOf("한ก"));

    [Fact]
    public void A_link_is_found_on_each_line_that_it_runs_over()
    {
        var label = Words(null, "あい<link=terms>うえお</link>か", "80", lines: Label.AnyLines);
        Vector2[] points = [new(30, 10), new(50, 10), new(30, 40), new(50, 40)];
        Assert.Equal([null, "terms", "terms", null], points.Select(label.LinkAt));
    }

    [Fact]
    public void A_reveal_shows_the_first_characters_where_they_will_stay()
    {
        Stage.Provide<ISpriteSource>(new AnyName(Flat(8, 8, Color.Black)));
        var label = Words(null, "<color=red>あ</color><sprite name=egg>うえ", "200 30");
        Assert.Equal(4, label.CharacterCount);

        label.VisibleCharacters = 2;
        var revealed = Renderer.Current.Capture(label.Object);
        Assert.Equal(255, revealed.PixelAt(32, 15).A);
        var firstTwo = Words(null, "<color=red>あ</color><sprite name=egg>", "200 30");
        Assert.Equal(Renderer.Current.Capture(firstTwo.Object).ToPng(), revealed.ToPng());
    }

    [Fact]
    public void A_field_shows_tags_as_typed_and_keeps_its_caret_in_sight()
    {
        const string Typed = "<b>𠮷あいうえおかきくけこ";
        var field = Box(null, "200").Add(new FieldFace { Text = Typed, Caret = Typed.Length });
        Assert.InRange(field.CaretAt(Typed.Length).X, 150, 200);

        field.Caret = 5;
        Assert.InRange(field.CaretAt(5).X, 0, 50);
        Assert.Equal(5, field.IndexAt(field.CaretAt(5).Center + new Vector2(3, 0)));
    }

    static ushort[] GlyphsOf(string text)
    {
        var paragraph = new Paragraph();
        paragraph.Set(text, Lettering.Plain, 1, allowTags: true);
        return Array.ConvertAll(paragraph.Letters.ToArray(), letter => letter.Glyph);
    }
}
