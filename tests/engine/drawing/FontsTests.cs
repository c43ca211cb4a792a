/*
 * Puts a file that is no font in a font's place, draws Latin and Japanese text, and expects the
 * drawing to finish with exactly one error that names the file.
 */
namespace Quillmoor.Tests;

public sealed class FontsTests
{
    [Fact]
    public void A_broken_font_is_named_once_and_the_game_goes_on()
    {
        using var stage = new TestStage(usual => usual with { Folders = usual.Folders with { ReadOnly = usual.Folders.Cache } });
        var fonts = Directory.CreateDirectory(Path.Combine(Stage.Current.Platform.Folders.ReadOnly, "content", "fonts"));
        File.WriteAllText(Path.Combine(fonts.FullName, "MPLUSRounded1c-500.ttf"), "no font");

        new SceneObject().Add(new Label { Text = "AV あ" });
        Renderer.Current.CaptureScreen();
        Assert.Single(stage.Errors, error => error.Contains("MPLUSRounded1c-500.ttf"));
    }
}
