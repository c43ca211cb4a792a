using System.Collections.Concurrent;
using Quillmoor.Desktop;

namespace Quillmoor.Tests;

/// <summary>
/// Every play in tests/plays, in each of its languages. One game a process: they run side by side as programs of their own.
/// </summary>
public sealed class PlayTests
{
    static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "plays");
    static readonly SemaphoreSlim Cores = new(Environment.ProcessorCount);
    static readonly ConcurrentDictionary<(string, string), Task<(int Code, string Output)>> Runs = [];

    static IEnumerable<(string Name, string Language)> All =>
        from file in new DirectoryInfo(Folder).GetFiles("*.play")
        orderby file.Length descending, file.Name
        from language in Play.Read(file.FullName).Setup.Languages
        select (file.Name, language);

    public static TheoryData<string, string> Plays => [.. All];

    [Theory(SkipTestWithoutData = true), MemberData(nameof(Plays)), Trait("Pace", "Slow")]
    public async Task A_play_goes_as_written(string name, string language)
    {
        foreach (var play in All) _ = Runs.GetOrAdd(play, Run);
        var (code, output) = await Runs[(name, language)];
        Assert.True(code == 0, output);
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

    [Fact]
    public void A_thing_that_does_not_exist_fails_its_step()
    {
        using var game = TestGame.Start(Account.Veteran);
        foreach (var (step, mistake) in new[]
        {
            ("give \"Arena Tea 3\"", "is not like 'Gold 120'"),
            ("give \"Gold 99999999999\"", "too large"),
            ("give \"Star:118\"", "there is no row 118"),
            ("start the last quest of dungeon 99", "there is no row 99"),
            ("restart without \"divice.key\"", "There was no divice.key"),
        })
            Assert.Contains(mistake, Assert.Throws<PlayFailure>(() => game.Do(step)).Message);
    }

    [Theory, InlineData("text"), InlineData("picture")]
    public void What_is_missing_fails_a_play(string kind)
    {
        using var game = new TestGame(new PlaySetup { Page = Boot.EmptyPage });
        string name = $"no-such-{kind}";
        if (kind == "text") Texts.Get(name);
        else BuiltInPictures.Instance.Find(name);
        Assert.Contains(name, Assert.Throws<PlayFailure>(() => game.Steps()).Message);
    }

    static async Task<(int, string)> Run((string Name, string Language) play)
    {
        await Cores.WaitAsync();
        try
        {
            using var program = new ProgramProcess(["play", Path.Combine(Folder, play.Name), "--language", play.Language]);
            return await program.Outcome();
        }
        finally
        {
            Cores.Release();
        }
    }
}
