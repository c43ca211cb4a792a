namespace Quillmoor.Tests;

public sealed class FontsTests
{
    [Theory]
    [InlineData("Łukasz Nguyễn Ünal Ñ", true)]
    [InlineData("Ωmega Иван", true)]
    [InlineData("髙橋﨑𠮷", true)]
    [InlineData("ﾊﾝｶｸ ｡ﾟ♪★（＾ｏ＾）", true)]
    [InlineData("❤☀✌👩👧👍🎉🐉🍓", true)]
    [InlineData("👍🏽", true)]
    [InlineData("1\u20E3", true)]
    [InlineData("🇯🇵", true)]
    [InlineData("한국어", false)]
    [InlineData("ไทย", false)]
    [InlineData("नमस्ते", false)]
    [InlineData("עברית", false)]
    [InlineData("عربي", false)]
    [InlineData("Հայ", false)]
    [InlineData("𝕬nn", false)]
    public void The_fonts_know_what_they_can_show(string words, bool canShow)
    {
        using var stage = new TestStage();
        Assert.Equal(canShow, Stage.Service<Fonts>().CanShow(words));
    }

    [Theory]
    [InlineData(7)]
    [InlineData(300_000)]
    public void A_font_that_is_cut_short_is_named_once_and_the_game_goes_on(int length)
    {
        using var stage = new TestStage(usual => usual with { Folders = usual.Folders with { ReadOnly = usual.Folders.Cache } });
        var fonts = Directory.CreateDirectory(Path.Combine(Stage.Current.Platform.Folders.ReadOnly, "content", "fonts"));
        byte[] whole = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "content", "fonts", "MPLUSRounded1c-500.ttf"));
        File.WriteAllBytes(Path.Combine(fonts.FullName, "MPLUSRounded1c-500.ttf"), whole[..length]);

        new SceneObject().Add(new Label { Text = "AV あ" });
        Renderer.Current.CaptureScreen();
        Assert.Single(stage.Errors, error => error.Contains("MPLUSRounded1c-500.ttf"));
    }
}
