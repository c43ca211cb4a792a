using Quillmoor.Protocol;

namespace Quillmoor.Desktop;

/// <summary>A play has not gone as it was written, or can't be read.</summary>
class PlayFailure(string message) : Exception(message);

/// <summary>One line of a play, and where it was written.</summary>
sealed record PlayStep(string File, int Line, string Text, Action<TestGame> Do)
{
    public string Place => PlaceOf(File, Line);

    /// <summary>What random taps lead to, and leave behind, may be something else after the next change of the game.</summary>
    public bool IsByChance => Text.StartsWith("fidget", StringComparison.Ordinal);

    public static string PlaceOf(string file, int line) => $"{file}({line})";
}

/// <summary>A script of what a player does and sees; docs/plays.md has the language.</summary>
sealed class Play
{
    readonly List<PlayStep> steps = [];

    Play(string name) => Name = name;

    public string Name { get; }
    public PlaySetup Setup { get; private set; } = new();
    public IReadOnlyList<PlayStep> Steps => steps;

    /// <summary>Reads all of it first, so that a slip in the last line costs no wait.</summary>
    public static Play Read(string path)
    {
        var play = new Play(Path.GetFileNameWithoutExtension(path));
        play.Include(path, []);
        return play;
    }

    public static Action<TestGame> ReadStep(string text)
    {
        foreach (var (pattern, action) in Verbs.Steps)
            if (Sentence.Match(text, pattern) is { } sentence) return game => Do(game, action, sentence);

        string[] all = [.. Verbs.Settings.Select(verb => verb.Pattern), .. Verbs.Steps.Select(verb => verb.Pattern), "include WORD"];
        string[] alike = [.. all.Where(pattern => pattern.Split(' ')[0] == text.Split(' ')[0])];
        throw new PlayFailure($"Can't read '{text}'. A line can say: {string.Join("; ", alike.Length > 0 ? alike : all)}.");
    }

    /// <summary>What a line names is looked up only now, and may not exist.</summary>
    static void Do(TestGame game, Action<TestGame, Sentence> action, Sentence sentence)
    {
        try
        {
            action(game, sentence);
        }
        catch (Exception mistake) when (mistake is FormatException or OverflowException or TableException)
        {
            throw new PlayFailure(mistake.Message);
        }
    }

    void Include(string path, string[] outerFiles)
    {
        if (!File.Exists(path)) throw new PlayFailure($"There is no file {path}.");
        if (outerFiles.Contains(Path.GetFullPath(path))) throw new PlayFailure($"{path} includes itself.");
        foreach (var (index, line) in File.ReadLines(path).Select(line => line.Trim()).Index())
        {
            try
            {
                if (Sentence.Match(line, "include WORD") is { } included)
                    Include(Path.Combine(Path.GetDirectoryName(path) ?? "", included.Word()), [.. outerFiles, Path.GetFullPath(path)]);
                else if (line is not ("" or ['#', ..]) && !TrySetting(line))
                    steps.Add(new PlayStep(path, index + 1, line, ReadStep(line)));
            }
            catch (PlayFailure mistake)
            {
                throw new PlayFailure($"{PlayStep.PlaceOf(path, index + 1)}: {mistake.Message}");
            }
        }
    }

    bool TrySetting(string line)
    {
        foreach (var (pattern, apply) in Verbs.Settings)
        {
            if (Sentence.Match(line, pattern) is not { } sentence) continue;
            Setup = steps.Count == 0 ? apply(Setup, sentence) : throw new PlayFailure($"'{line}' must stand before the first step.");
            return true;
        }

        return false;
    }
}
