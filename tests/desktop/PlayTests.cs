using System.Collections.Concurrent;
using Quillmoor.Desktop;

namespace Quillmoor.Tests;

/// <summary>
/// Every play in tests/plays, in each of its languages. One game a process: they run side by side as programs of their own.
/// </summary>
[Collection("Plays")]
public sealed class PlayTests
{
    static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "plays");
    static readonly SemaphoreSlim Cores = new(Environment.ProcessorCount);
    static readonly ConcurrentDictionary<string, Task<(int Code, string Output)>> Runs = [];

    public static TheoryData<string> Plays => [.. Names];

    static IEnumerable<string> Names =>
        from file in new DirectoryInfo(Folder).GetFiles("*.play") orderby file.Length descending, file.Name select file.Name;

    [Theory(SkipTestWithoutData = true), MemberData(nameof(Plays)), Trait("Pace", "Slow")]
    public async Task A_play_goes_as_written(string name)
    {
        foreach (string play in Names) _ = Runs.GetOrAdd(play, Run);
        var (code, output) = await Runs[name];
        Assert.True(code == 0, output);
    }

    /// <summary>Otherwise nobody would notice if the value were no longer set.</summary>
    [Fact, Trait("Pace", "Slow")]
    public async Task Every_value_of_a_screen_is_shown_in_some_play_and_each_yes_or_no_both_ways()
    {
        var seen = (await AllValues()).Select(value => value.Words).Where(words => words is not [_, "=", _])
            .Select(words => string.Join(' ', words)).ToHashSet();
        var wanted = from line in seen
                     let words = line.Split(' ')
                     from state in words[1] is "yes" or "no" ? new[] { "yes", "no" } : ["shown"]
                     select $"{words[0]} {state}";
        string[] missing = [.. wanted.Except(seen).Except(File.ReadLines(Path.Combine(Folder, "unseen.txt"))).Order()];
        Assert.True(missing.Length == 0, $"Let a play show these, or add them to unseen.txt:\n{string.Join('\n', missing)}");
    }

    /// <summary>Otherwise one could be given what belongs to the other, and nobody would notice.</summary>
    [Fact, Trait("Pace", "Slow")]
    public async Task No_two_numbers_or_texts_of_a_screen_say_the_same_in_all_plays()
    {
        var histories = from value in await AllValues()
                        where value.Words is [_, "=", _]
                        group $"{value.Play} {value.Words[2]}" by value.Words[0];
        var alike = from history in histories
                    let name = history.Key.Split('.')
                    group name[1] by (Screen: name[0], string.Join(' ', history)) into names
                    where names.Count() > 1
                    select $"{names.Key.Screen}: {string.Join(' ', names)}";
        string[] unknown = [.. alike.Except(File.ReadLines(Path.Combine(Folder, "alike.txt"))).Order()];
        Assert.True(unknown.Length == 0, $"Let a play show how these differ, or add them to alike.txt:\n{string.Join('\n', unknown)}");
    }

    [Fact]
    public void Random_taps_start_from_every_scene()
    {
        var starts =
            from file in Directory.GetFiles(Folder, "*.play")
            let steps = Play.Read(file).Steps
            from pair in steps.Zip(steps.Skip(1))
            where pair.Second.Text.StartsWith("fidget", StringComparison.Ordinal)
            select pair.First.Text;
        string[] missing = [.. Itinerary.AllScenes.Select(scene => $"wait for scene {scene}").Except(starts)];
        Assert.True(missing.Length == 0, $"Some play needs this line right before a 'fidget': {string.Join(", ", missing)}");
    }

    [Theory]
    [InlineData("tap", "tap TARGET until TARGET")]
    [InlineData("wait 3 seconds", "wait TIME")]
    [InlineData("dance", "picture WORD")]
    public void A_line_that_cannot_be_read_is_answered_with_what_could(string line, string hint) =>
        Assert.Contains(hint, Assert.Throws<PlayFailure>(() => Play.ReadStep(line)).Message);

    /// <summary>The lines that the plays have noted.</summary>
    static async Task<List<(string Play, string[] Words)>> AllValues()
    {
        var runs = await Task.WhenAll(Names.Select(play => Runs.GetOrAdd(play, Run)));
        Assert.SkipWhen(runs.Any(run => run.Code != 0), "A play that has broken off has not seen all.");
        return [.. from play in Names from line in File.ReadLines(ValuesOf(play)) select (play, line.Split(' '))];
    }

    static string ValuesOf(string play) => Path.Combine(Folder, Path.ChangeExtension(play, ".values"));

    static async Task<(int, string)> Run(string play)
    {
        await Cores.WaitAsync();
        try
        {
            using var program = new ProgramProcess(["play", Path.Combine(Folder, play), "--values", ValuesOf(play)]);
            program.GiveWay();
            return await program.Outcome();
        }
        finally
        {
            Cores.Release();
        }
    }
}
