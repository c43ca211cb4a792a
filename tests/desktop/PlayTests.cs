using Quillmoor.Desktop;

namespace Quillmoor.Tests;

/// <summary>
/// Every play in tests/plays, in each of its languages. One game a process: they run side by side in programs of their own, each of which
/// plays a few, because its start alone takes as long as a short play.
/// </summary>
[Collection("Plays")]
public sealed class PlayTests
{
    const int Programs = 24;

    static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "plays");
    static readonly SemaphoreSlim Cores = new(Environment.ProcessorCount);

    static readonly string[] Names =
        [.. from file in new DirectoryInfo(Folder).GetFiles("*.play") orderby file.Length descending, file.Name select file.Name];

    /// <summary>What each program has printed.</summary>
    static readonly Lazy<Task<string>[]> Runs = new(() => [.. Enumerable.Range(0, Programs).Select(Run)]);

    public static TheoryData<string> Plays => [.. Names];

    [Theory(SkipTestWithoutData = true), MemberData(nameof(Plays)), Trait("Pace", "Slow")]
    public async Task A_play_goes_as_written(string name)
    {
        string output = await Runs.Value[Array.IndexOf(Names, name) % Programs];
        Assert.True(HasEnded(name, output), output);
    }

    /// <summary>Otherwise nobody would notice if the value were no longer set, or the button did nothing.</summary>
    [Fact, Trait("Pace", "Slow")]
    public async Task Every_value_is_shown_in_some_play_each_yes_or_no_both_ways_and_every_command_is_given()
    {
        var seen = (await AllValues()).Select(value => value.Words).Where(words => words is not [_, "=", _])
            .Select(words => string.Join(' ', words)).ToHashSet();
        var wanted = from line in seen
                     let words = line.Split(' ')
                     from state in words[1] switch
                     {
                         "yes" or "no" => new[] { "yes", "no" },
                         "offered" or "done" => ["done"],
                         _ => ["shown"],
                     }
                     select $"{words[0]} {state}";
        string[] missing = [.. wanted.Except(seen).Order()];
        string[] known = [.. File.ReadLines(Path.Combine(Folder, "unseen.txt")).Where(line => !line.StartsWith('#'))];
        string[] unknown = [.. missing.Except(known)];
        Assert.True(unknown.Length == 0, $"Let a play show or do these, or add them to unseen.txt:\n{string.Join('\n', unknown)}");
        string[] untrue = [.. known.Except(missing)];
        Assert.True(untrue.Length == 0, $"Strike these from unseen.txt, for they are seen by now, or gone:\n{string.Join('\n', untrue)}");
    }

    /// <summary>Otherwise one could be given what belongs to the other, and nobody would notice.</summary>
    [Fact, Trait("Pace", "Slow")]
    public async Task No_two_numbers_or_texts_of_a_screen_say_the_same_in_all_plays()
    {
        var histories = from value in await AllValues()
                        where value.Words is [_, "=", _]
                        group $"{value.Program} {value.Words[2]}" by value.Words[0];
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
            where pair.Second.IsByChance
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

    /// <summary>The lines that the programs have noted.</summary>
    static async Task<List<(int Program, string[] Words)>> AllValues()
    {
        string output = string.Concat(await Task.WhenAll(Runs.Value));
        Assert.SkipUnless(Array.TrueForAll(Names, name => HasEnded(name, output)), "A play that has broken off has not seen all.");
        return
        [
            .. from program in Enumerable.Range(0, Programs)
               from line in File.ReadLines(ValuesOf(program))
               select (program, line.Split(' ')),
        ];
    }

    static string ValuesOf(int program) => Path.Combine(Folder, $"{program}.values");

    static bool HasEnded(string name, string output)
    {
        var play = Play.Read(Path.Combine(Folder, name));
        string[] lines = output.Split('\n', StringSplitOptions.TrimEntries);
        return Array.TrueForAll(play.Setup.Languages, language => lines.Contains($"{play.Name} ({language}): {play.Steps.Count} steps played"));
    }

    static async Task<string> Run(int program)
    {
        string[] plays = [.. Names.Where((_, index) => index % Programs == program).Select(name => Path.Combine(Folder, name))];
        await Cores.WaitAsync();
        try
        {
            using var process = new ProgramProcess(["play", .. plays, "--values", ValuesOf(program)], isOneOfMany: true);
            return (await process.Outcome()).Output;
        }
        finally
        {
            Cores.Release();
        }
    }
}
