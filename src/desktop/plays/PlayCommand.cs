using Quillmoor.Engine;

namespace Quillmoor.Desktop;

/// <summary>Plays scripts, one after another. One that fails names its step, says what was on the screen, and leaves a picture.</summary>
sealed class PlayCommand(CommandLine line)
{
    readonly string? pictures = line.Option("--pictures");
    readonly string? language = line.Choice("--language", Launch.Languages);
    readonly string? home = line.Option("--data");
    readonly string? otherServer = line.WebAddress("--server");
    readonly int? seed = line.Number("--seed");
    readonly string? recording = line.Option("--record");
    readonly string? valuesFile = line.Option("--values");
    readonly bool rereads = line.Flag("--reread");
    readonly bool showsLog = line.Flag("--log");
    readonly ScreenValues values = new();

    readonly Showing showing = (line.Flag("--window"), line.Flag("--hurry")) switch
    {
        (true, true) => Showing.InWindowAtFullSpeed,
        (true, false) => Showing.InWindow,
        (false, true) => throw new UsageException("--hurry is for a --window."),
        _ => Showing.Unseen,
    };

    public static int Run(CommandLine line)
    {
        NativeHeap.KeepLargeBlocks();
        var command = new PlayCommand(line);
        if (line.Rest() is not [_, ..] files) throw new UsageException("Name a file to play.");
        if (command.recording is not null && (files.Count > 1 || command.showing != Showing.Unseen))
            throw new UsageException("One play can be recorded at a time, without a window, whose sound goes to the sound card.");
        bool isAllPlayed = files.Count(file => !command.PlayFile(file)) == 0;
        if (command.valuesFile is not null) command.values.Save(command.valuesFile);
        return isAllPlayed ? 0 : 1;
    }

    bool PlayFile(string path)
    {
        try
        {
            var play = Play.Read(path);
            string[] languages = language is null ? play.Setup.Languages : [language];
            // They sound the same, and in a folder that stays, the second would find the first one's player.
            if (recording is not null || home is not null) languages = languages[..1];
            return languages.Count(each => !PlayIn(play, each)) == 0;
        }
        catch (PlayFailure mistake)
        {
            Console.WriteLine(mistake.Message);
            return false;
        }
    }

    bool PlayIn(Play play, string tongue)
    {
        var setup = play.Setup with { Languages = [tongue], Seed = seed ?? play.Setup.Seed, Home = home, OtherServer = otherServer };

        // What outlasts a play, or runs beside it, lives in the present.
        if (home is not null || otherServer is not null) setup = setup with { Date = TimeProvider.System.GetUtcNow() };
        using var recorder = recording is null ? null : new SoundRecorder(recording);
        using var game = new TestGame(setup with { Recorder = recorder }, showing) { IsWatched = true };
        game.Camera.Folder = pictures;
        bool isNoted = valuesFile is not null;
        if (isNoted) values.Commands.Follow(game);
        foreach (var (index, step) in play.Steps.Index())
        {
            recorder?.Note(step.Text);
            try
            {
                isNoted &= !step.IsByChance;
                values.Commands.Expect(isNoted ? play.Steps.Skip(index) : []);
                step.Do(game);
                if (isNoted) values.Note();
            }
            catch (Misreading slip) when (rereads)
            {
                slip.Correct(step);
            }
            catch (PlayFailure failure)
            {
                Console.WriteLine(
                    $"{step.Place}: {step.Text}\n  {failure.Message}\n  {tongue}, seed {setup.Seed}, frame {Time.FrameCount}");
                Report(play, game);
                return false;
            }
        }

        Console.WriteLine($"{play.Name} ({tongue}): {play.Steps.Count} steps played");
        if (recorder is not null) Console.WriteLine($"  {recording}: {recorder.Loudness}");
        ShowLog(game);
        return true;
    }

    void ShowLog(TestGame game)
    {
        var entries = showsLog ? game.Logged : game.Logged.Where(entry => entry is { Level: > LogLevel.Info, Exception: null }).Distinct();
        foreach (var entry in entries) Console.WriteLine($"  {entry}");
    }

    void Report(Play play, TestGame game)
    {
        Console.WriteLine(Eyes.Describe());
        ShowLog(game);
        string folder = pictures ?? Path.Combine(AppContext.BaseDirectory, "failed-plays");
        Console.WriteLine($"  picture: {game.Camera.Save(folder, $"{play.Name}-failed", Renderer.Current.CaptureScreen())}");
    }
}
