using Quillmoor.Core;
using Quillmoor.DataBind;
using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>Takes a picture of one view, filled with invented values.</summary>
static class ShowCommand
{
    const int UsualItems = 6;

    public static int Run(CommandLine line)
    {
        string language = line.Choice("--language", Launch.Languages) ?? "en";
        string? file = line.Option("--picture");
        int items = line.Number("--items") ?? UsualItems;
        if (line.Rest() is not [var view, ..] words) throw new UsageException("Say which view to show.");
        var values = words.Skip(1).Select(NamedValue).ToDictionary();

        using var game = new TestGame(new PlaySetup { Page = Boot.EmptyPage, Languages = [language], AreValuesInvented = true });
        try
        {
            var preview = new ViewPreview(view, values, items);
            var showing = GlobalCoroutine.Instance.StartCoroutine(preview.Show());
            game.WaitUntil("the view", () => showing.IsDone);
            preview.RefuseWrongValues();
            game.Wait(TimeSpan.FromSeconds(1.5));
        }
        catch (Exception trouble) when (trouble is PlayFailure or ArgumentException)
        {
            Console.Error.WriteLine(trouble.Message);
            return 1;
        }

        file ??= $"{view}-{language}.png";
        File.WriteAllBytes(file, Renderer.Current.ScreenPng());
        foreach (var entry in game.Logged.Where(entry => entry.Level != LogLevel.Info).Distinct()) Console.WriteLine(entry);
        Console.WriteLine(file);
        return 0;
    }

    static (string, string) NamedValue(string word) =>
        word.Split('=', 2) is [var name, var value] ? (name, value) : throw new UsageException($"'{word}' should be a value: Name=value.");
}
