namespace Quillmoor.Tests;

public sealed class ThemeTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_games_theme_has_no_mistakes()
    {
        Assert.Empty(Theme.Current.Problems);
        Assert.NotEmpty(Theme.Current.StylesOf(StyleKind.Button));
    }

    [Fact]
    public void A_style_starts_from_another_wherever_that_stands()
    {
        Theme.Current.Read("""
            <Theme>
              <Box name="dusk" like="PAPER" edge="" fill="ink"/>
              <Box name="paper" fill="#FFFFFF #000000" edge="7 ink" corners="100"/>
              <Colors ink="#43304F80"/>
            </Theme>
            """);
        var expected = new Surface { Fill = new Color(0x43, 0x30, 0x4F, 0x80), Corners = new Corners(100, 37, 100, 37) };
        Assert.Equal(expected, Theme.Current.Style(StyleKind.Box, "Dusk").Surface);
    }

    [Theory]
    [InlineData("<Box name='a' font='20 500'/>", "a Box style has no such attribute")]
    [InlineData("<Box name='a' fill='mauve'/>", "there is no colour 'mauve'")]
    [InlineData("<Box name='a' edge='#FFFFFF'/>", "must be a width and a colour")]
    [InlineData("<Box name='a' like='a'/>", "leads back to itself")]
    [InlineData("<Button name='a' on='b'/>", "there is no Button style 'b'")]
    [InlineData("<Text name='a' font='20 400'/>", "the font has the weights")]
    [InlineData("<Box name='Good'/>", "there is already")]
    [InlineData("<Box/>", "needs a name")]
    [InlineData("<Panel name='a'/>", "a theme has no <Panel>")]
    public void A_mistake_is_told_with_its_line_and_the_rest_holds(string element, string told)
    {
        Theme.Current.Read($"<Theme>\n<Box name='good'/>\n{element}\n</Theme>");
        string problem = Assert.Single(stage.Errors);
        Assert.StartsWith("theme.xml(3): ", problem);
        Assert.Contains(told, problem);
        Assert.True(Theme.Current.TryFindStyle(StyleKind.Box, "good", out _));
    }

    [Fact]
    public void A_file_that_is_no_xml_leaves_the_looks_as_they_were()
    {
        Theme.Current.Read("<Theme>\n<Box name='a'>\n</Theme>");
        Assert.StartsWith("theme.xml(3): ", Assert.Single(stage.Errors));
        Assert.True(Theme.Current.TryFindStyle(StyleKind.Box, "paper", out _));
    }
}
